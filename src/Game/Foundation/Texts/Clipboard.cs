using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Texts for other programs.</summary>
public static class Clipboard
{
    public static void copyTextToClipboard(string text) => World.Current.Services.Clipboard = text;
}
