using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The hideout: a tower with a new set of floors each day, the league of its climbers, and gifts for their likes.</summary>
public sealed class PanelAzitMain : Component
{
    static readonly BundlePath skin = new("azit/azitmain", "Prefabs/Azit/AzitMain/azitmain", "azitmain");

    public SceneObject m_emptyObj;
    public GridLayout m_floorGrid, m_rankGrid;
    public StartButton m_startBtn;
    public ZNLabel m_timerLabel;
    public AzitRankItem m_myRankItem;
    public CollectGauge gauge;

    readonly List<AzitFloorItem> m_floorItemList = [];
    /// <summary>The number of the floor to play next.</summary>
    int m_curStage;
    string m_azitEventCode = "";
    Routine? arrival;

    static MasterData Data => MasterData.instance;

    AzitFloorItem CurrentFloor => m_floorItemList[m_curStage - 1];

    public void Clicked_Start() => PopupManager.instance.Open<PopupGameStart>().InitAzitStart(HideoutState.Now.curAzitStage!, HideoutState.Now.cur_AzitDay);

    public void Clicked_Reward() => PopupManager.instance.Open<PopupAzitReward>().Init(m_azitEventCode);

    public void Clicked_Close() => EventExit.GoToLobby();

    protected override void OnStarted()
    {
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        PopupManager.instance.onEscapeAction = Clicked_Close;
        SoundManager.instance.importAzitSound();
        this.AskToOpen<ToC_azitscene>(new ToS_azitscene { slotCharCodes = TeamSlots.All() }, reply =>
        {
            EventTeam.Take(reply.myBuddy, reply.slotCharacters, reply.heartInGiftbox);
            Init(reply);
            SceneManager.instance.closeLoadingPopup();
            StartRoutine(ref arrival, Arrive(reply, AfterPlay.Take()));
        });
    }

    void Init(ToC_azitscene azitData)
    {
        SoundManager.instance.PlayBGM("bgm_event_azit");
        (m_azitEventCode, m_curStage) = (azitData.eventCode, azitData.maxAzitStage);
        HideoutState.Now.cur_AzitDay = azitData.day;
        HideoutState.Now.curAzitStage = azitData.stages![m_curStage - 1];
        ShowFloors(azitData.stages);
        ShowRanking(azitData);
        m_startBtn.TXT_Start.SetKey("AZ_BTN_START", azitData.day, m_curStage);
        m_startBtn.SetStartBtnEnable(azitData.rmnTime > 0);
        if (azitData.rmnTime > 0)
            m_timerLabel.CountDown(azitData.rmnTime, over: () =>
            {
                ShowEnd();
                EventEnd.Stay(this, seen: Wait.End(arrival));
            });
        else
            ShowEnd();
        ShowGauge(azitData);
    }

    /// <summary>Likes and ranking can still be looked at.</summary>
    void ShowEnd()
    {
        m_startBtn.SetStartBtnEnable(false);
        m_timerLabel.SetKey("AZ_BTN_ICN_END");
    }

    /// <summary>The highest one stands on top.</summary>
    void ShowFloors(List<AzitStage> stages)
    {
        var top = Data.Settings.Value("AZ_STAGE_MAX");
        var template = World.Layouts.Load("item/AzitFloorItem")!;
        GOHelper.destroyChildren(m_floorGrid.Object);
        m_floorItemList.Clear();
        foreach (var stage in Enumerable.Reverse(stages))
        {
            var floor = template.Instantiate(m_floorGrid.Object).Get<AzitFloorItem>()!;
            floor.Init(stage, stage.clearFlag == 1 ? AzitFloorItem.AzitFloorState.CLEAR : AzitFloorItem.AzitFloorState.BASIC,
                Data.Settings.Numbered("AZ_STAGE_LIKE_", stage.azitStage, top, "F").Value);
            if (stage.azitStage == top && DayGift() is { } gift)
                floor.ShowDayClearReward(gift);
            m_floorItemList.Insert(0, floor);
        }
        m_floorGrid.Reposition();
    }

    /// <summary>The last gift of the list is for all days after it.</summary>
    EventReward? DayGift()
    {
        var rows = Data.GetAzitDayRewardData(Data.Settings.EventText(m_azitEventCode, "AZ_DAY_REWARD"));
        return rows.ElementAtOrDefault(Math.Min(HideoutState.Now.cur_AzitDay, rows.Count) - 1) is { } row
            ? new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount }
            : null;
    }

    void ShowRanking(ToC_azitscene azitData)
    {
        var me = azitData.myRanking ?? new();
        ShowRank(m_myRankItem, me, isMyRank: true);
        m_emptyObj.Active = me.rank == 0;
        GOHelper.destroyChildren(m_rankGrid.Object);
        var template = World.Layouts.Load("item/AzitRankItem")!;
        foreach (var rank in me.rank == 0 ? [] : azitData.ranking ?? [])
            ShowRank(template.Instantiate(m_rankGrid.Object).Get<AzitRankItem>()!, rank, isMyRank: false);
        m_rankGrid.Reposition();

        void ShowRank(AzitRankItem row, AzitRanking rank, bool isMyRank)
        {
            row.Init(rank, azitData.charCodes?.Contains(rank.charCode) ?? true, isMyRank, azitData.leagueMaxPlayer);
            row.CharacterChosen += () => CurrentFloor.SetCharSprite();
        }
    }

    void ShowGauge(ToC_azitscene azitData)
    {
        var most = int.TryParse(Data.Settings.FindEventText(m_azitEventCode, "AZ_LIKE_REWARD_MAX"), out var full) ? full : 1;
        gauge.Show(azitData.oldCollect, azitData.lastCollect, most);
        if (Data.Settings.FindEventText(m_azitEventCode, "AZ_LIKE_REWARD") is not { } rewards)
            return;
        foreach (var row in Data.GetAzitLikeRewardData(rewards))
            gauge.Add(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount }, row.az_stage_need, skin);
    }

    /// <summary>What has happened since the last visit: a day is done, likes came in and brought gifts, the lift goes up.</summary>
    IEnumerator<Wait> Arrive(ToC_azitscene reply, AfterPlay play)
    {
        var isOver = reply.rmnTime <= 0;
        var climbs = m_curStage > 1 && reply.gettingLike > 0;
        if (climbs)
        {
            m_myRankItem.SetPrevLikeNum(reply.gettingLike);
            m_floorItemList[m_curStage - 2].ReadyCloseDoor();
            CurrentFloor.AwaitLift();
        }
        else
        {
            StartRoutine(CurrentFloor.OpenDoor());
        }
        if (reply.dayClearReward is { } dayGift)
        {
            yield return Wait.Over(read => Rewards.ShowBooked(new("AZ_DAY_COMPLETE", reply.day - 1), [dayGift], read));
            if (m_startBtn.IsEnabled)
                yield return Wait.Over(read => PopupManager.instance.Open<PopupAzitStart>().Init(PopupAzitStart.AzitState.COMPLETE, null, _ => read(), reply.day));
        }
        using (this.HoldFrontGuard())
        {
            if (climbs)
                yield return Wait.Run(ShowLikes(reply.gettingLike));
            yield return Wait.Run(gauge.Grow());
        }
        if (reply.collectRewards is { Count: > 0 } gifts)
            yield return Wait.Over(read => Rewards.ShowBooked("AZ_EVENT_NM", gifts, read));
        if (climbs)
            yield return Wait.Run(GoUp());
        if (play.GoesOn && climbs && m_startBtn.IsEnabled)
            Clicked_Start();
        if (isOver && play.Event != "")
            EventEnd.Stay(this);
    }

    IEnumerator<Wait> ShowLikes(int count)
    {
        var likes = PopupManager.instance.Open<PopupAzitLikeget>();
        likes.Init(count, m_myRankItem.ShowAddLikeNum);
        yield return Wait.Until(() => !likes.Object.Active);
    }

    IEnumerator<Wait> GoUp()
    {
        using var guard = this.HoldFrontGuard();
        yield return Wait.Run(m_floorItemList[m_curStage - 2].CloseDoor());
        SoundManager.instance.PlaySound("event_azit_doorclear");
        yield return Wait.Run(CurrentFloor.OpenDoor());
    }
}
