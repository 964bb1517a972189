using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The home of the cheer-up event: KAVU against VEZZO, the gift for being ahead of him, and the next round.</summary>
public sealed class PanelCheerUpMain : Singleton<PanelCheerUpMain>
{
    /// <summary>With less time left, the next round may be the last one.</summary>
    const int LastCallSeconds = 300;

    static readonly Vector2 thingSize = new(74), characterSize = new(116);

    public ZNLabel m_totalScoreLabel, m_timerLabel;
    public SceneObject m_timerObj;
    public CheerUpDuel m_duel;
    public ZNButton m_rewardBtn;
    public SpriteView m_rewardSprite, m_rewardShadow;
    public ZNLabel m_rewardCountLabel;
    /// <summary>The gift hops until it is taken.</summary>
    public PositionTween m_rewardHop;
    public CheerUpStartButton m_startBtn;
    public CheerUpBottomUI m_bottomUI;

    Dictionary<string, DBCheerUpRivalRewardData> m_rivalData = [];

    /// <summary>What the server told when the scene began, with all changes since.</summary>
    public ToC_cheerupscene CheerSceneData { get; private set; } = new();

    public CheerTeam Team { get; private set; } = new(new());

    /// <summary>The next gift for passing the rival; null when all were taken.</summary>
    DBCheerUpRivalRewardData? NextGift => m_rivalData.GetValueOrDefault($"{CheerSceneData.rival + 1}");

    /// <summary>After the last gift its score stays.</summary>
    int ToBeat => (NextGift ?? m_rivalData[$"{CheerSceneData.rival}"]).cu_score_need;

    bool IsAhead => CheerSceneData.bestScore > NextGift?.cu_score_need;

    bool HasFriends => CheerSceneData.buddys?.Count >= CheerTeam.Rounds;

    long SecondsLeft => Remaining.Of(CheerSceneData.rmnTime, CheerSceneData.packetTime);

    public void Clicked_Start()
    {
        if (SecondsLeft < LastCallSeconds)
            Message.Tell(StartRound, "CU_CONFIRM_TIME");
        else
            StartRound();
    }

    public void Clicked_Tip() => PopupManager.instance.Open<PopupCheerUpTip>();

    public void Clicked_Rank() =>
        PopupManager.instance.Open<PopupCheerUpRank>().Init(CheerSceneData.eventCode, CheerSceneData.topRanking ?? new(), CheerSceneData.myRanking ?? new());

    public void Clicked_Reward()
    {
        if (!IsAhead)
        {
            Message.Tell("CU_ALERT_GET_VZREWARD");
            return;
        }
        this.Ask<ToC_cheeruprivalgift>(new ToS_cheeruprivalgift(), reply =>
        {
            m_rewardBtn.Object.Active = false;
            CheerUpGift.Show("CU_POP_RIVAL_RWD_TITLE", reply.reward!, () =>
            {
                CheerSceneData.rival = reply.rival;
                if (reply.reward!.friend == null)
                    ShowDuel();
                else
                    SceneManager.instance.ChangeScene("CheerUp");
            });
        });
    }

    public void Clicked_Close() => EventExit.GoToLobby();

    protected override void OnStarted()
    {
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        PopupManager.instance.onEscapeAction = Clicked_Close;
        SoundManager.instance.importCheerUpSceneSound();
        SceneManager.instance.setLoadingPopupClose(static () => SoundManager.instance.PlayBGM("bgm_cheerup_lobby"));
        this.AskToOpen<ToC_cheerupscene>(new ToS_cheerupscene(), reply =>
        {
            CheerSceneData = reply;
            CheerUpEvent.Take(reply);
            Team = new(reply);
            Team.Count();
            if (HasFriends && SecondsLeft > 0 && reply.rounds is not { Count: > 0 })
                Assign();
            else
                Open();
        });
    }

    /// <summary>The strongest characters cheer until the player chooses others.</summary>
    void Assign()
    {
        Team.SetRecommendChar();
        var rounds = Team.RecommendCharList.Select(static (friend, place) => new CheerUpRound { roundNo = place + 1, charCode = friend.charCode });
        this.AskToOpen<ToC_cheerupbuddy>(new ToS_cheerupbuddy { rounds = [.. rounds] }, reply =>
        {
            Team.Take(reply.rounds);
            Open();
        });
    }

    void Open()
    {
        PopupManager.instance.Prepare<PopupCheerUpCheeringChange>();
        var data = MasterData.instance;
        m_rivalData = data.GetCheerUpRivalRewardData(data.Settings.EventText(CheerSceneData.eventCode, "CU_RIVAL_REWARD"));
        m_totalScoreLabel.SetLiteral(StringHelper.toMonetaryString(CheerSceneData.lastScore));
        ShowDuel();
        m_bottomUI.SetMaskCount();
        SceneManager.instance.closeLoadingPopup();
        ShowTime();
        if (CheerSceneData.roundSetFinished)
            PopupManager.instance.Open<PopupCheerUpComplete>().Init(CheerSceneData);
        if (!HasFriends)
            Message.Tell(Clicked_Close, "CU_ALERT_NEED_CHAR_10");
        else if (CheerSceneData.tutorial == 0 && SecondsLeft > 0)
            Guide();
        if (AfterPlay.Take().AsksFriends)
            PopupFriendRank.Ask();
    }

    void ShowTime()
    {
        if (SecondsLeft > 0)
        {
            m_timerLabel.CountDown(SecondsLeft, over: () =>
            {
                ShowEnd();
                EventEnd.Stay(this);
            });
            return;
        }
        ShowEnd();
        Message.Tell(SceneManager.instance.prevSceneName == "Ingame" ? "CU_EVENT_END" : EventEnd.Goodbye);
    }

    /// <summary>Gifts and ranking stay, rounds don't.</summary>
    void ShowEnd()
    {
        m_timerObj.Active = false;
        ShowDuel();
    }

    void ShowDuel()
    {
        var isOpen = SecondsLeft > 0;
        m_duel.Show(CheerSceneData, ToBeat, speaks: isOpen);
        m_bottomUI.SetEnableConnBtn(isOpen);
        m_bottomUI.SetEnableCheerBtn(isOpen);
        m_startBtn.Show(CheerSceneData.roundNo, ToBeat - CheerSceneData.bestScore, isOpen);
        ShowGift();
    }

    void ShowGift()
    {
        m_rewardBtn.Object.Active = NextGift != null;
        if (NextGift is not { } gift)
            return;
        m_rewardBtn.Get<SpriteView>()!.SpriteName = IsAhead ? "btn_reward_01" : "btn_reward_02";
        m_rewardHop.Restart();
        m_rewardHop.Enabled = IsAhead;
        var isCharacter = gift.rewardtype == "CHAR";
        m_rewardShadow.Object.Active = m_rewardCountLabel.Object.Active = !isCharacter;
        m_rewardShadow.Color = Color.Parse(IsAhead ? "#FFF86D" : "#683C19");
        GOHelper.SetButtonIcon(m_rewardSprite, isCharacter ? null : m_rewardShadow, m_rewardShadow.Color, gift.rewardtype, gift.rewardcode, enable: true);
        m_rewardSprite.Size = isCharacter ? characterSize : thingSize;
        m_rewardCountLabel.SetLiteral($"x{gift.rewardcount}");
    }

    void StartRound()
    {
        Team.Count();
        if (Team.In(CheerSceneData.roundNo) is { } friend)
            PopupCheerUpGameStart.sendCheerUpStagePopup(CheerSceneData.roundNo, friend);
    }

    /// <summary>The tour begins here, and comes back after the first round.</summary>
    void Guide()
    {
        PopupCheerUpTuto.GoOn(after: "", "CU_MAIN", m_bottomUI.Clicked_Cheer);
        PopupCheerUpTuto.GoOn(after: "CU_RESULT", "CU_BTN_MASK", m_bottomUI.Clicked_Mask);
    }
}
