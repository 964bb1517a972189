using Zuno.Engine;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Covers every scene change and shows a tip that fits what comes next.</summary>
public sealed class PopupLoading : Component
{
    /// <summary>A short load is a calm blink: what there is to read and to watch comes only when it takes longer.</summary>
    const float CalmSeconds = 0.35f, FadeSeconds = 0.2f;

    /// <summary>A frame in which the scene was loaded doesn't tell that more is to come.</summary>
    const float LongestStepSeconds = 0.03f;

    public SceneObject obj_Content;
    public ZNLabel word;
    public FigureView friend;
    public LoadingStroke line;
    public SceneObject obj_Tip;
    public SpriteView tipUITexture;
    public ZNLabel tipSubLabel;
    public SceneObject m_eventLoadingObj;
    public ZNLabel eventComment;
    public SceneObject obj_Wave;
    public ZNLabel waveComment0;
    public ZNLabel waveComment1;

    float shown;

    public void Init()
    {
        var scene = GlobalDataManager.loadSceneName;
        var toStage = scene == "Ingame";
        var mode = toStage ? StageMode.Now : Array.Find(GameEvents.Current.StageModes, mode => mode.Scene == scene);
        ShowFriend();
        obj_Tip.Active = m_eventLoadingObj.Active = obj_Wave.Active = false;
        if (toStage && mode!.IsRun)
            ShowWave();
        else if (scene == "Snake" || !toStage && SceneManager.instance.GetRunningSceneName() == "Snake")
            ShowEventTip("MG_POP_TIP_{0}");
        else if (mode?.LoadingTips is { } tips)
            ShowEventTip(tips);
        else if (scene != "Room")
            ShowTip(scene);
    }

    /// <summary>Shows the child that has the name of the tip, and hides the others.</summary>
    public static SceneObject? setChildActive(SceneObject parent, TipData tip)
    {
        foreach (var child in parent.Children)
            child.Active = child.Name == tip.tipcode;
        return parent.Find(tip.tipcode);
    }

    protected override void OnAnimate(float seconds)
    {
        if (obj_Content.Alpha >= 1)
            return;
        shown += Math.Min(World.Time.RealStep, LongestStepSeconds);
        obj_Content.Alpha = Math.Clamp((shown - CalmSeconds) / FadeSeconds, 0, 1);
    }

    void ShowFriend()
    {
        // The first change of all may come before the texts.
        word.Object.Active = MasterData.instance.isLoaded;
        friend.Character = Friends.Any();
        friend.Play("JOY", loop: true);
        line.head.SpriteName = "block_" + friend.Character;
    }

    void ShowWave()
    {
        obj_Wave.Active = true;
        waveComment0.Format("WE_LOADING_DESC_01", (RunState.Now.waveStage?.index ?? 0) + 1);
        waveComment1.Format("WE_LOADING_DESC_02", RunState.Now.waveStageCount);
    }

    void ShowEventTip(string keyPattern)
    {
        var count = 0;
        while (MasterData.instance.getString(Key(count + 1)) != null)
            count++;
        m_eventLoadingObj.Active = true;
        eventComment.text = Key(World.LooksRandom.Next(Math.Max(1, count)) + 1);

        string Key(int number) => string.Format(keyPattern, number.ToString("D2"));
    }

    void ShowTip(string scene)
    {
        var unlocked = MasterData.instance.getTipData(GlobalDataManager.UserData.userMaxEpisode + 1);
        var fitting = LoadingTips.For(scene, scene == "Ingame" ? ReadStage() : null, unlocked);
        if (fitting.Count == 0)
            return;
        obj_Tip.Active = true;
        var tip = fitting[World.LooksRandom.Next(fitting.Count)];
        tipUITexture.Sprite = World.Resources.FindSprite("ForLoadingPopup", tip.tipcode);
        tipSubLabel.text = tip.tipcode;
    }

    static Level? ReadStage()
    {
        try
        {
            return ThemeFile.loadFromFile(StoredFiles.PathOf(GlobalDataManager.episodeFilename)).GetLevel(GlobalDataManager.mapIndex);
        }
        catch (Exception error) when (error is StageFileException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
