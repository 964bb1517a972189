using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The running stage in its scene: it sets the rules up, gives them time, and hands on what happens to all that shows it.</summary>
public sealed class GameManager : Component, IStagePart
{
    const string PausePopup = "PauseUI";

    /// <summary>The player does, and a stage against the clock hasn't paused for that yet.</summary>
    bool looksElsewhere;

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

    public void ChangeGameStatus(GameState state) => stage.ChangeGameStatus(state);

    public void revertGameStatus() => ChangeGameStatus(stage.prevState);

    /// <summary>Asks whether the current piece shall go into the pocket, which has room for one.</summary>
    public void onHoldProcess()
    {
        if (stage.items.MayChangePiece && !stage.shapeManager.isPocketEnable)
            ChangeGameStatus(GameState.GS_POCKET_USE);
    }

    /// <summary>Opens or closes the pause screen. Clock, timed steps and touches stop; a running cascade goes on. Nothing happens when the stage can't be paused now.</summary>
    /// <param name="closeCallBack">Runs when the screen has closed.</param>
    public void setPause(bool isPause, Action? closeCallBack = null)
    {
        if (!stage.pausing.setPause(isPause))
            return;
        if (isPause)
            PopupManager.instance.Open(PausePopup);
        else
            PopupManager.instance.Close(PausePopup, callback: closeCallBack, ignoreCloseMsg: true);
    }

    public void StateChanged(GameState state) => Logged("game state : " + state);

    public void Logged(string text) => Logger.Log(text);

    /// <summary>Timed stages are played faster than real time.</summary>
    public void GameSpeedChanged(float speed) => World.Time.Scale = speed;

    protected override void OnCreated()
    {
        World.State<Running>().Manager = this;
        GuidedTour.Arrive(TourStep.Stage);
        PopupManager.instance.onEscapeAction = BackKey;
        World.Input.FocusChanged += FocusChanged;
        FocusChanged(World.Input.HasWindowFocus);
    }

    protected override void OnStarted()
    {
        uiRoot = World.FindActive("UI Root")!;
        dimmed = World.FindActive<DimmedLayers>()!;
        EffectHelper.effectRoot = World.FindActive("EffectPresets");
        EffectHelper.setupEffectPresets();
        StartRoutine(Cor_Start());
    }

    protected override void OnFrame()
    {
        // The stage may still have been beginning, or an item at work.
        if (looksElsewhere && stage is { timer.IsUsed: true, gameState: GameState.GS_PLAY or GameState.GS_BURST })
        {
            // An item that waits for its cell keeps the stage from pausing, but not the clock from running.
            TakeBackItem();
            setPause(true);
            looksElsewhere = !stage.pausing.IsPaused;
        }
        stage?.Clock.Pass(World.Time.Step);
    }

    protected override void OnDestroyed()
    {
        World.Input.FocusChanged -= FocusChanged;
        stage?.Clock.Stop();
        EffectHelper.cleanUp();
    }

    /// <summary>From the loaded tables to the first turn.</summary>
    IEnumerator<Wait> Cor_Start()
    {
        Logger.initLogger();
        Logged($"FileName = {GlobalDataManager.episodeFilename}, StageIndex = {GlobalDataManager.UserData.userCurStage}, "
            + $"MapIndex = {GlobalDataManager.mapIndex}");
        // After a failure, which the player reads, the way leads to the title.
        yield return Wait.Run(MasterData.instance.loadMasterdata(null));
        if (!MasterData.instance.isLoaded)
            yield break;
        StageStart? start = null;
        yield return Wait.Run(StageFileRepair.Ensure(() => start = StageBriefing.Read(), static () => StageExits.Leave()));
        if (start == null)
            yield break;
        stage = new Stage(start, StageViews.Create());
        StageViews.SetUp(stage, World.Roots);
        SceneManager.instance.closeLoadingPopup();
        if (!TutorialManager.IsPrologue)
            yield return Wait.Run(uiRoot.Find("MissionPopup")!.Get<MissionPopup>()!.Show());
        World.FindActive<BlockSounds>()!.PlayStartBombSound();
        if (TutorialManager.showTutorialPopup(Type2AppearType.BEFORE_START, this.highlightObj) is { } lesson)
            yield return lesson.waitForTutorEnd();
        if (stage.start.IsCheerUpStage && PopupCheerUpTuto.ExplainStage() is { } tour)
            yield return tour;
        if (TutorialManager.IsPrologue)
            PrologueUI.Begin(this);
        stage.opening.Start();
        yield return Wait.Run(ItemLesson.Teach(this));
    }

    /// <summary>It pauses, or takes back an item that was chosen.</summary>
    void BackKey()
    {
        if (TutorialManager.IsPrologue)
            return;
        if (!TakeBackItem() && stage?.gameState is GameState.GS_READY or GameState.GS_PLAY or GameState.GS_BURST)
            setPause(!stage.pausing.IsPaused);
    }

    /// <summary>False when none was chosen.</summary>
    bool TakeBackItem()
    {
        if (World.FindActive<BottomItemTipUI>() is not { btn_Close.ActiveInHierarchy: true } tip)
            return false;
        tip.Clicked_Close();
        return true;
    }

    void FocusChanged(bool focused) => looksElsewhere = !focused;

    sealed class Running
    {
        public GameManager? Manager { get; set; }
    }
}
