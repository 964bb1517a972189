using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Loads whole folders step by step, those of the sounds by lists of names.</summary>
public sealed class FolderLoader
{
    static readonly char[] lineEnds = ['\r', '\n'];

    readonly Dictionary<string, List<string>> names = new()
    {
        ["sound/common/fx"] = [], ["sound/common/bgm"] = [], ["sound/ingame/fx"] = [], ["sound/ingame/bgm"] = [],
    };

    System.Collections.IList returned = Array.Empty<object>();

    /// <summary>What the last loading brought.</summary>
    public List<T> GetReturnedAssets<T>() => [.. returned.OfType<T>()];

    public IEnumerator<Wait> LoadAllAsync<T>(string folder) where T : class
    {
        var assets = new List<T>();
        returned = assets;
        if (!ZNBuildHelper.b_UsingLocalAsset)
            assets.AddRange(ResourceManager.instance.GetAllAsset<T>(folder + ".ab"));
        else if (names.GetValueOrDefault(folder) is not { Count: > 0 } list)
            assets.AddRange(ResourceManager.instance.LoadAll<T>("AssetBundle/" + folder));
        else
        {
            foreach (var name in list)
            {
                if (ResourceManager.instance.LoadBuiltin<T>($"AssetBundle/{folder}/{name}") is { } asset)
                    assets.Add(asset);
                yield return Wait.NextFrame;
            }
        }
    }

    /// <summary>Fills the list of a folder, when it is empty, from the text that is named like it without its slashes.</summary>
    public void LoadNameFile(string path)
    {
        if (names.GetValueOrDefault(path) is { Count: 0 } list && ResourceManager.instance.LoadBuiltin<string>(path.Replace("/", "")) is { } text)
            list.AddRange(text.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries));
    }
}
