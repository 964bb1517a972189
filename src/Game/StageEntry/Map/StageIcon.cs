using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A stage on a map: its number on a plate, its stars, and what it gives. The maps of events have icons that are built on this one.
/// Operations that take <c>lastStageNum</c> need the number of stages after which a finale comes; 0 for none.</summary>
public class StageIcon : Component
{
    const float OpeningSeconds = 0.18f, StarSeconds = 0.1f;

    static readonly Color cleared = new(0.066f, 0.341f, 0.33f), locked = new(0.1882f, 0.2353f, 0.2784f), finale = new(0.2706f, 0.2196f, 0.4353f);

    public SpriteView img_BG;
    public ZNLabel txt_StageNum;
    public SceneObject img_StarBG, stageRing, obj_FinaleEffect, obj_ClearEvent;
    public List<SceneObject> list_Star;
    public StageReward obj_ClearReward;

    /// <summary>Counted from 0.</summary>
    public int index { get; protected set; }

    public int stageStar { get; protected set; }

    Animator Animator => this.Get<Animator>()!;

    public void Set_StageIcon(StageData stageInfo)
    {
        Object.Active = true;
        Object.Name = $"OBJ_Stage{stageInfo.stage}";
        (index, stageStar) = (stageInfo.stage - 1, stageInfo.star);
        obj_ClearReward.Object.Active = obj_ClearEvent.Active = false;
        Set_StageType();
        Set_Star(stageStar);
    }

    /// <summary>The look that the player's progress gives it.</summary>
    public void Set_StageType()
    {
        var lastStageNum = UIManager.instance.maxStageInEpisode;
        if (stageStar > 0)
            Style_AlreadyOpenStage(lastStageNum, isStarBgActive: true);
        else if (index == GlobalDataManager.UserData.userMaxStage)
            Style_OpenStage(lastStageNum, animate: false);
        else
            Style_CloseStage(lastStageNum);
    }

    public void Set_Star(int starCount)
    {
        for (var i = 0; i < list_Star.Count; i++)
            list_Star[i].Active = i < starCount;
    }

    public void Set_StageClearEvent(bool enable) => obj_ClearEvent.Active = enable;

    public void Set_StagePosition(Vector2 pos) => Object.Position = pos;

    public void Style_AlreadyOpenStage(int lastStageNum, bool isStarBgActive)
    {
        var isFinale = IsFinale(lastStageNum);
        Show(isFinale ? "stage_finale_clear" : "stage_clear", isFinale, isStarBgActive);
        ShowNumber(isFinale ? finale : cleared, isFinale);
    }

    /// <summary>The stage to play next. Its plate carries no number.</summary>
    /// <param name="animate">Keeps the animation of its opening running.</param>
    public void Style_OpenStage(int lastStageNum, bool animate)
    {
        var isFinale = IsFinale(lastStageNum);
        Show(isFinale ? "stage_finale_on" : "stage_on", isFinale, hasStars: stageStar > 0);
        Animator.Enabled = animate;
        stageRing.Active = true;
        txt_StageNum.Object.Active = false;
    }

    public void Style_CloseStage(int lastStageNum)
    {
        var isFinale = IsFinale(lastStageNum);
        Show(isFinale ? "stage_finale_clear" : "stage_off", isFinale, hasStars: false);
        ShowNumber(isFinale ? finale : locked, isFinale);
    }

    /// <summary>A stage that the player has just reached opens.</summary>
    /// <param name="hidesReward">On the map of the lobby nothing floats above the stage to play next; maps of events may go on showing it.</param>
    public void Play_StageOpen(int lastStageNum, bool hidesReward = true)
    {
        SoundManager.instance.PlaySound("main_nextstage_light");
        Play("OBJ_Stage_on");
        StartRoutine(Open());

        IEnumerator<Wait> Open()
        {
            yield return Wait.Seconds(OpeningSeconds);
            if (hidesReward)
                obj_ClearReward.Object.Active = false;
            Style_OpenStage(lastStageNum, animate: true);
        }
    }

    /// <summary>The stars light up one after the other.</summary>
    public void Play_StageStar(int pre, int cur)
    {
        for (var i = 0; i < cur - pre; i++)
            SoundManager.instance.PlaySound("main_star", delay: i * StarSeconds);
        Play("StageStar" + (pre == 0 ? "" : $"_{pre}") + $"_{cur}");
    }

    public void Clicked_StageIcon()
    {
        if (index <= GlobalDataManager.UserData.userMaxStage)
            PopupGameStart.sendStagePopup(index);
    }

    bool IsFinale(int lastStageNum) => lastStageNum > 0 && index % lastStageNum + 1 == lastStageNum;

    void Play(string state)
    {
        Animator.Enabled = true;
        Animator.Play(state);
    }

    void Show(string plate, bool isFinale, bool hasStars)
    {
        Animator.Enabled = false;
        img_BG.SpriteName = plate;
        img_StarBG.Active = hasStars;
        stageRing.Active = false;
        obj_FinaleEffect.Active = isFinale;
    }

    void ShowNumber(Color outline, bool isFinale)
    {
        txt_StageNum.Object.Active = true;
        txt_StageNum.Object.Position = new(0, isFinale ? 13 : 9);
        txt_StageNum.Outline = outline;
        txt_StageNum.SetLiteral($"{index + 1}");
    }
}
