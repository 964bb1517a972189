using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The game with all its tables and texts and stages, before its first scene.</summary>
public sealed class OpenGame : IDisposable
{
    public OpenGame(Localizer.Locale language = Localizer.Locale.EN)
    {
        var builtin = BuiltinResources.FindFolder();
        GameClient.Start(Host.World, "http://localhost:1/", scene: null);
        var downloads = Path.Combine(builtin, "..", "server");
        PlainTables.Load(downloads);
        Directory.CreateDirectory(StoredFiles.Folder);
        foreach (var episode in Directory.GetFiles(downloads, "Episode*.ep"))
            File.Copy(episode, StoredFiles.PathOf(Path.GetFileName(episode)));
        Localizer.instance.setLocale(language);
    }

    public HeadlessHost Host { get; } = new();

    public World World => Host.World;

    public static PopupManager Popups => PopupManager.instance;

    public void Dispose() => Host.Dispose();
}
