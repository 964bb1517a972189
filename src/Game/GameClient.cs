using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Puts the game into a world: its components, its scenes, its managers.</summary>
public static class GameClient
{
    const string SceneLayouts = "layouts/scene/";

    /// <param name="gateway">The address that the first request goes to.</param>
    /// <param name="scene">The first scene; null leaves the world empty.</param>
    public static void Start(World world, string gateway, string? scene = "Title")
    {
        var scenes = world.Resources.FilesIn(SceneLayouts);
        if (scenes.Count == 0)
        {
            world.Services.ShowAlert(BuiltinTexts.Incomplete.Now);
            world.RequestQuit();
            return;
        }
        _ = PopupManager.instance;
        foreach (var file in scenes)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            world.Scenes.Add(name, () => world.Layouts.Load("scene/" + name)!.Instantiate(null));
        }
        var effects = world.State<EffectSurroundings>();
        effects.Translate = text => MasterData.instance.getString(text) ?? text;
        effects.FontFor = text => Localizer.instance.FontFor(Localizer.instance.getCurrentLocale(), text);
        ZNBuildHelper.gatewayUrl = gateway;
        world.Quit += MasterData.instance.DestroySqlite;
        _ = SoundManager.instance;
        _ = Notificator.instance;
        world.State<Analytics>().Begin();
        NetworkManager.instance.onRequestError += RequestErrorDisplay.Show;
        Log.Received += world.State<LoggedErrors>().HandleLog;
        Logger.initLogger();
        if (scene != null)
            world.Scenes.Load(scene);
    }

    /// <summary>What a player hears who starts the program without all that belongs to it.</summary>
    public static string StillPacked => BuiltinTexts.StillPacked.All;

    /// <summary>Tells in a window of the system why this copy of the game ends at once.</summary>
    public static void TellThatItRuns(World world) => world.Services.ShowAlert(BuiltinTexts.AlreadyRuns.Now);

    /// <summary>The same when this machine has no graphics that the game could use, as on many remote screens.</summary>
    public static void TellThatNothingDraws(World world) => world.Services.ShowAlert(BuiltinTexts.NothingDraws.Now);

    /// <summary>Lets layouts use the components of the game.</summary>
    internal static void AddTo(LayoutLoader layouts)
    {
        layouts.AddClasses(typeof(GameClient).Assembly);
        layouts.AddElement<ZNLabel>("label");
        layouts.AddElement<ZNButton>("button");
        layouts.AddElement<UITableView>("table");
    }
}
