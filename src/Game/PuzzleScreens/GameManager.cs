using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The running stage in its scene: it sets the rules up, gives them time, and hands on what happens to all that shows it.</summary>
public sealed class GameManager : Component
{
    const float MissionSeconds = 2.5f;

    /// <summary>The rules, with everything that they count and hold. There once the scene has started.</summary>
    public Stage stage { get; private set; } = null!;

    /// <summary>The parent of all in-play screens.</summary>
    public SceneObject uiRoot { get; private set; } = null!;

    /// <summary>Darkens the stage and lifts single objects above that.</summary>
    public DimmedLayers dimmed { get; private set; } = null!;

    /// <summary>The running stage; null outside its scene.</summary>
    public static GameManager? instance =>
        World.Exists && World.Current.State<Running>().Manager is { } manager && manager.Alive() ? manager : null;

    public EN_CND goal => stage.goal;

    public GameState gameState => stage.gameState;

    public void ChangeGameStatus(GameState state)
    {
        stage.ChangeGameStatus(state);
        Logger.Log("game state : " + state);
    }

    public void revertGameStatus() => ChangeGameStatus(stage.prevState);

    protected override void OnCreated() => World.State<Running>().Manager = this;

    protected override void OnStarted()
    {
        uiRoot = World.FindActive("UI Root")!;
        dimmed = World.FindActive<DimmedLayers>()!;
        EffectHelper.effectRoot = World.FindActive("EffectPresets");
        EffectHelper.setupEffectPresets();
        StartRoutine(Cor_Start());
    }

    protected override void OnFrame() => stage?.Clock.Pass(World.Time.Step);

    protected override void OnDestroyed()
    {
        stage?.Clock.Stop();
        EffectHelper.cleanUp();
    }

    /// <summary>From the loaded tables to the first turn.</summary>
    IEnumerator<Wait> Cor_Start()
    {
        Logger.initLogger();
        Logger.Log($"FileName = {GlobalDataManager.episodeFilename}, MapIndex = {GlobalDataManager.mapIndex}");
        yield return Wait.Until(static () => MasterData.instance.isLoaded);
        stage = new Stage(StageEntry.Read(), StageViews.Create());
        StageViews.SetUp(stage, World.Roots);
        SceneManager.instance.closeLoadingPopup();
        yield return Wait.Run(showMissionPopup());
        stage.startOrder.Start();
    }

    IEnumerator<Wait> showMissionPopup()
    {
        var popup = uiRoot.Find("MissionPopup")!;
        popup.Active = true;
        yield return Wait.Seconds(MissionSeconds);
        popup.Active = false;
    }

    sealed class Running
    {
        public GameManager? Manager { get; set; }
    }
}
