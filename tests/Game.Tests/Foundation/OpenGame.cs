using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The game with all its tables and texts, before its first scene.</summary>
public sealed class OpenGame : IDisposable
{
    public OpenGame(Localizer.Locale language = Localizer.Locale.EN)
    {
        var builtin = BuiltinResources.FindFolder();
        GameClient.Start(Host.World, "http://localhost:1/", scene: null);
        PlainTables.Load(Path.Combine(builtin, "..", "server"));
        Localizer.instance.setLocale(language);
    }

    public HeadlessHost Host { get; } = new();

    public World World => Host.World;

    public static PopupManager Popups => PopupManager.instance;

    public void Dispose() => Host.Dispose();
}
