using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The lower edge of the lobby: the next stage, or what is left to collect once all are cleared.</summary>
public sealed class PanelUIBottom : Component, ILobbyPart
{
    /// <summary>The button that leads on reminds of itself now and then.</summary>
    const float BreathPauseSeconds = 4;

    /// <summary>The loading screen has cleared by then.</summary>
    const float ArrivalSeconds = 0.4f;
    const float GrowSeconds = 0.35f, PopSeconds = 0.35f, PopSize = 1.9f;
    const float CountSeconds = 0.8f;

    public ZNButton obj_StageStart, obj_CommingSoon;
    public ZNLabel txt_Stage, txt_RewardCount, m_decoLabel;
    public SceneObject obj_StageStartFinger, obj_StageLight, testMapBtn;
    public ScaleTween ts_StageStart;
    public DecoOffer obj_Deco;

    bool m_isCompleteStageStar, m_isCompleteStageDeco;
    bool isOpen;

    SeenProgress Seen => World.State<SeenProgress>();

    static int NextStage => GlobalDataManager.UserData.userMaxStage + 1;

    /// <summary>Shows the next stage, and how far it is to the next reward box.</summary>
    public void SetStageStartBtn()
    {
        var allCleared = UIManager.instance.isMaxStageClear;
        obj_StageStart.Object.Active = !allCleared;
        obj_CommingSoon.Object.Active = allCleared;
        ShowStageStartFinger(false);
        txt_Stage.Format("COM_STAGENUM", NextStage);
        txt_RewardCount.SetLiteral(WayToReward());
        SetDecoNum();
    }

    public void SetCommingSoon(bool starsComplete, bool decosComplete) => (m_isCompleteStageStar, m_isCompleteStageDeco) = (starsComplete, decosComplete);

    public void InitDecoList(List<RoomData>? rooms)
    {
        GlobalDataManager.roomList = rooms == null ? null : [.. rooms];
        obj_Deco.Hide();
    }

    /// <param name="roomPage">The index of the room on show.</param>
    public void SetDecoIcon(int roomPage) => obj_Deco.Show(roomPage);

    /// <summary>What a play has brought is counted when the player is back.</summary>
    public void SetDecoNum()
    {
        var now = GlobalDataManager.UserData.userDeco;
        if (isOpen || Seen.Stage == null)
            Seen.DecoPoints = now;
        ShowDeco(Math.Min(now, Seen.DecoPoints));
    }

    /// <summary>Coming home with a new stage and new deco points is an event.</summary>
    public void Opened()
    {
        CancelInvoke();
        Invoke(nameof(Arrive), ArrivalSeconds);
        Invoke(nameof(Breathe), BreathPauseSeconds);
    }

    public void Arrive()
    {
        var (stage, points) = (Seen.Stage ?? NextStage, Seen.DecoPoints);
        Seen.Stage = NextStage;
        if (NextStage > stage && obj_StageStart.Object.Active)
            CelebrateStage();
        isOpen = true;
        SetDecoNum();
        if (Seen.DecoPoints > points)
            m_decoLabel.Object.Count(points, Seen.DecoPoints, CountSeconds, value => ShowDeco((int)value));
    }

    public void Breathe()
    {
        ts_StageStart.Restart();
        Invoke(nameof(Breathe), BreathPauseSeconds);
    }

    public void ShowStageStartFinger(bool show) => obj_StageStartFinger.Active = show;

    public void SetPanelDepth(int depth) => GOHelper.setPanelDepth(Object, depth);

    public void Clicked_StageStart() => PopupGameStart.sendStagePopup();

    public void Clicked_CommingSoon()
    {
        if (m_isCompleteStageStar && m_isCompleteStageDeco)
            Message.Tell(PopupStageSelect.Ask, "ALERT_STAGE_COMPLETE");
        else
            Message.Ask(Clicked_StageSelect, m_isCompleteStageStar ? "CONFIRM_STAGE_DECO" : "CONFIRM_STAGE_STAR");
    }

    /// <summary>Goes to the first stage that still has stars or a decoration to give.</summary>
    public void Clicked_StageSelect() => this.Ask<ToC_stagelist>(new ToS_stagelist(), reply =>
    {
        if (Unfinished(reply) is { } row)
            PopupGameStart.sendStagePopup(row.stage - 1, isDecoFlag: true);
        else
            Message.Tell(() => (obj_StageStart.Object.Active ? obj_StageStart : obj_CommingSoon).Clicks.ForEach(static click => click()), "ALERT_DECO_GET_ALL");
    });

    public void Clicked_TestMap() => PopupManager.instance.Open<PopupTestMap>();

    protected override void OnCreated()
    {
        ZNBuildHelper.setupTestmapBtn(testMapBtn);
        GlobalDataManager.UserData.Changed += Follow;
    }

    protected override void OnDestroyed() => GlobalDataManager.UserData.Changed -= Follow;

    void CelebrateStage()
    {
        SoundManager.instance.PlaySound("main_nextstage_light");
        obj_StageLight.ShowAnew();
        txt_Stage.Object.ScaleTo(PopSize, GrowSeconds).OnEnd(() => txt_Stage.Object.ScaleTo(1, PopSeconds).With(Ease.OutBack));
    }

    void ShowDeco(int points) => m_decoLabel.SetLiteral(StringHelper.toMonetaryString(points));

    void Follow(bool unlimitedHeartsBegan) => SetDecoNum();

    static StageListData? Unfinished(ToC_stagelist reply)
    {
        var stages = (reply.stageList ?? []).OrderBy(static row => row.stage).ToList();
        // The newest stage counts once it is cleared.
        if (!reply.isClearMaxStage && stages.Count >= 2)
            stages.RemoveAt(stages.Count - 1);
        return stages.Find(static row => !row.decoFlag || row.star < PopupGameStart.MostStars);
    }

    /// <summary>"3/17": the stages done and needed since the last reward box.</summary>
    static string WayToReward()
    {
        var previous = 0;
        foreach (var stage in MasterData.instance.GetEpisodeRewardData().Keys.Order())
        {
            if (stage >= NextStage)
                return $"{NextStage - 1 - previous}/{stage - previous}";
            previous = stage;
        }
        return "-/-";
    }
}
