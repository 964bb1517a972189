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
        world.Layouts.AddClasses(typeof(GameClient).Assembly);
        world.Layouts.AddElement<ZNLabel>("label");
        world.Layouts.AddElement<ZNButton>("button");
        world.Layouts.AddElement<UITableView>("table");
        foreach (var file in world.Resources.FilesIn(SceneLayouts))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            world.Scenes.Add(name, () => world.Layouts.Load("scene/" + name)!.Instantiate(null));
        }
        var effects = world.State<EffectSurroundings>();
        effects.Translate = text => MasterData.instance.getString(text) ?? text;
        effects.FontFor = text => Localizer.instance.FontFor(Localizer.instance.getCurrentLocale(), text);
        ZNBuildHelper.gatewayUrl = gateway;
        world.State<SceneCleanup>().Add(SceneCleanup.Step.Bundles, AssetBundleData.instance.destroyAssetBundle);
        world.Quit += MasterData.instance.DestroySqlite;
        _ = PopupManager.instance;
        _ = SoundManager.instance;
        NetworkManager.instance.onRequestError += RequestErrorDisplay.Show;
        Log.Received += world.State<LoggedErrors>().HandleLog;
        if (scene != null)
            world.Scenes.Load(scene);
    }
}
