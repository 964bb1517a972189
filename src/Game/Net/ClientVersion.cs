using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The version of this build, which every request tells and the settings show.</summary>
public static class ClientVersion
{
    const string File = "BuildVersion.txt";
    const float LongestReadSeconds = 3;

    /// <summary>Reads it from the file beside the program; "unknown" when that can't be read.</summary>
    public static IEnumerator<Wait> getClientVersion(Action<string>? onComplete)
    {
        var address = new Uri(Path.Combine(AppContext.BaseDirectory, File)).AbsoluteUri;
        return TinyWWW.getText(address, LongestReadSeconds, (_, text) => onComplete?.Invoke(text?.Trim() ?? "unknown"));
    }
}
