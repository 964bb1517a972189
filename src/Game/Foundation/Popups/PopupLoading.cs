using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Covers every scene change and shows a tip that fits what comes next.</summary>
public sealed class PopupLoading : Component
{
    public SceneObject obj_Tip;
    public SpriteView tipPicture;
    public ZNLabel tipSubLabel;
    public SceneObject m_eventLoadingObj;
    public SceneObject eventBox;
    public ZNLabel eventComment;
    public SceneObject obj_Wave;
    public ZNLabel waveComment0;
    public ZNLabel waveComment1;

    public void Init()
    {
        var scene = GlobalDataManager.loadSceneName;
        var toStage = scene == "Ingame";
        var mode = GlobalDataManager.ingameEventType;
        m_eventLoadingObj.Active = obj_Wave.Active = false;
        if (toStage && mode is INGAME_EVENT_TYPE.WAVE or INGAME_EVENT_TYPE.WAVE2 or INGAME_EVENT_TYPE.WAVEDECO)
            ShowWave();
        else if (scene == "Snake" || !toStage && SceneManager.instance.prevSceneName == "Snake")
            ShowEventTip("MG_POP_TIP_{0}");
        else if (scene == "CheerUp" || toStage && mode == INGAME_EVENT_TYPE.CHEERUP)
            ShowEventTip("CU_POP_TIP_{0}");
        else if (scene == "Room")
            ShowEvent(withText: false);
        else
            ShowTip(scene);
    }

    void ShowWave()
    {
        obj_Tip.Active = false;
        obj_Wave.Active = true;
        waveComment0.Format("WE_LOADING_DESC_01", (GlobalDataManager.waveStage?.index ?? 0) + 1);
        waveComment1.Format("WE_LOADING_DESC_02", GlobalDataManager.waveStageCount);
    }

    void ShowEventTip(string keyPattern)
    {
        var count = 0;
        while (MasterData.instance.getString(Key(count + 1)) != null)
            count++;
        ShowEvent(withText: true);
        eventComment.text = Key(World.LooksRandom.Next(Math.Max(1, count)) + 1);

        string Key(int number) => string.Format(keyPattern, number.ToString("D2"));
    }

    void ShowEvent(bool withText)
    {
        obj_Tip.Active = false;
        m_eventLoadingObj.Active = true;
        eventBox.Active = eventComment.Object.Active = withText;
    }

    void ShowTip(string scene)
    {
        var unlocked = MasterData.instance.getTipData(GlobalDataManager.UserData.userMaxEpisode + 1);
        var fitting = LoadingTips.For(scene, null, unlocked);
        obj_Tip.Active = fitting.Count > 0;
        if (fitting.Count == 0)
            return;
        var tip = fitting[World.LooksRandom.Next(fitting.Count)];
        tipPicture.Sprite = World.Resources.FindSprite("tips", tip.tipcode);
        tipSubLabel.text = tip.tipcode;
    }
}
