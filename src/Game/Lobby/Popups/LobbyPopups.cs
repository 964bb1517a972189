using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Shows one after the other what waits for the player in the lobby, then gives the lobby free.
/// Each state has steps that end when the player has seen what they show, or at once when there is nothing to see.</summary>
public sealed class LobbyPopups : Component
{
    /// <summary>The events that greet the player.</summary>
    static readonly Dictionary<EPISODEPOPUP_STATE, string> events = new()
    {
        [EPISODEPOPUP_STATE.CHURROS] = "EV_CHURROS",
        [EPISODEPOPUP_STATE.WAVE] = "EV_WAVE",
        [EPISODEPOPUP_STATE.WAVEDECO] = "EV_WAVEDECO",
        [EPISODEPOPUP_STATE.FIZZOGUN] = "EV_FIZZOGUN1",
        [EPISODEPOPUP_STATE.MINIGAME] = "EV_MINIGAME",
        [EPISODEPOPUP_STATE.SEASON] = "EV_SEASON",
        [EPISODEPOPUP_STATE.AZIT] = "EV_AZIT",
        [EPISODEPOPUP_STATE.CHEERUP] = "EV_CHEERUP",
        [EPISODEPOPUP_STATE.WAVE2] = "EV_WAVE2",
        [EPISODEPOPUP_STATE.ZNPASS] = "EV_ZNPASS",
    };

    /// <summary>Whoever has been greeted for so long, or with so many popups, wants to play. What is left comes at the next visit.</summary>
    const float LongestGreetingSeconds = 16;
    const int MostGreetings = 5;

    Routine? greeting;
    InputGuard.Hold? guard;
    double begun;
    int openedBefore;
    string wanted = "";

    /// <summary>The event for which the player has come.</summary>
    string errand = "";

    /// <summary>The play from which the player comes, until the lobby has answered it.</summary>
    internal AfterPlay Play { get; private set; } = new();

    static UIManager Lobby => UIManager.instance;

    /// <summary>The player has seen enough for now.</summary>
    internal bool IsLate => World.Time.RealNow - begun > LongestGreetingSeconds || PopupManager.instance.Openings - openedBefore >= MostGreetings;

    /// <summary>Nothing is open over the lobby or on its way, and nobody is leaving it.</summary>
    internal static bool IsPlayerBack => !Message.IsOpen && PopupManager.instance is { openPopups.Count: 0, loading: null } && NetworkManager.instance.sendPacketCount == 0
        && !SceneManager.instance.b_SceneLoading;

    /// <summary>Whoever comes from an event wants to go on there, however long that takes.</summary>
    bool HasTime => !IsLate || Play.Event != "";

    /// <summary>Leads to an event; in the lobby behind what still greets the player, if there is time.</summary>
    public static void LeadTo(string key)
    {
        if (!Lobby.isEndLoungePacket && EpisodeManager.Find<LobbyPopups>() is { } popups)
            popups.wanted = key;
        else
            GameEvents.Current.Enter(key);
    }

    /// <summary>Keeps touches from the lobby until everything was shown. A greeting that was under way ends.</summary>
    public void HoldLobby()
    {
        greeting?.Stop();
        guard ??= PopupManager.instance.Guard.Take();
        (begun, openedBefore) = (World.Time.RealNow, PopupManager.instance.Openings);
    }

    public void ReleaseLobby()
    {
        guard?.Dispose();
        guard = null;
    }

    /// <summary>Greets the player from this state on.</summary>
    public void SetEpisodePopupState(EPISODEPOPUP_STATE state) => this.Restart(ref greeting, Greet(state));

    protected override void OnStarted() => (Play, errand) = (AfterPlay.Take(), Errand.Take<EnterEvent>()?.Key ?? "");

    protected override void OnDestroyed() => ReleaseLobby();

    IEnumerator<Wait> Greet(EPISODEPOPUP_STATE first)
    {
        for (var state = first; state < EPISODEPOPUP_STATE.END; state++)
        {
            if (!HasTime && CanWait(state))
            {
                LobbyPrompts.Postpone();
                state = state <= EPISODEPOPUP_STATE.CHURROS && ChurrosEvent.HasGifts ? EPISODEPOPUP_STATE.CHURROS : EPISODEPOPUP_STATE.NEXT_STAGE;
            }
            // No other state leads to these two: the boxes explain themselves, and the churros' stage is chosen at their stall.
            if (state == first || state is not (EPISODEPOPUP_STATE.MYSTERYBOX or EPISODEPOPUP_STATE.CHURROSGO))
                yield return Wait.Run(Greeting(state));
        }
        SetEpisodeOtherState();
    }

    /// <summary>The gift of a new day is told once.</summary>
    static bool CanWait(EPISODEPOPUP_STATE state) => state is > EPISODEPOPUP_STATE.ATTENDANCE and < EPISODEPOPUP_STATE.NEXT_STAGE and not EPISODEPOPUP_STATE.CHURROSGO;

    IEnumerator<Wait> Greeting(EPISODEPOPUP_STATE state) => state switch
    {
        EPISODEPOPUP_STATE.FIRSTPACKAGE => ShowPopupFirstPackage(),
        EPISODEPOPUP_STATE.ATTENDANCE => ShowAttendance(),
        EPISODEPOPUP_STATE.NOTICEDETAIL => ShowNoticeDetailPopup(),
        EPISODEPOPUP_STATE.NOTICELIST => ShowNoticePopup(),
        EPISODEPOPUP_STATE.MYSTERYBOX => ShowMysteryBox(),
        EPISODEPOPUP_STATE.ALARM => ShowAlarm(),
        EPISODEPOPUP_STATE.REVIEW => ShowReview(),
        EPISODEPOPUP_STATE.LEADLOGIN => ShowLeadLogin(),
        EPISODEPOPUP_STATE.GIMO => ShowPopupGimo(),
        EPISODEPOPUP_STATE.CHURROSGO => ShowChurrosGameStart(),
        EPISODEPOPUP_STATE.TEAMBATTLE => ShowTeamBattleResult(),
        EPISODEPOPUP_STATE.PROMOTION => ShowPromotion(),
        EPISODEPOPUP_STATE.NEXT_STAGE => SetNextStage(),
        _ => ShowEvents(state),
    };

    IEnumerator<Wait> ShowPopupFirstPackage()
    {
        if (LobbyPrompts.TakeFirstPackage())
            yield return Ask(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, static message => message.SetSystemText("PACKAGE_FIRST_CONFIRM"), agreed: static seen => PopupMenuShop.sendMenuShop(seen));
    }

    /// <summary>The gift of a new day.</summary>
    static IEnumerator<Wait> ShowAttendance()
    {
        if (Lobby.loginAttendData is { } attendance)
            yield return Show(seen => PopupManager.instance.Open<PopupAttendance>().Init(attendance, seen));
    }

    /// <summary>One notice after the other, once a day.</summary>
    IEnumerator<Wait> ShowNoticeDetailPopup()
    {
        if (!LobbyPrompts.NoticesDue || NoticeDays.IsToday(NoticeDays.Details))
            yield break;
        while (HasTime)
        {
            // Whoever reads the last one for long has seen it, too.
            if (Lobby.list_BannerDetail.Count <= 1)
                NoticeDays.SetToday(NoticeDays.Details);
            if (Lobby.list_BannerDetail is not [var notice, ..])
                yield break;
            Lobby.list_BannerDetail.RemoveAt(0);
            yield return ShowNotice(notice);
        }
    }

    /// <summary>All notices, when there is a new one.</summary>
    static IEnumerator<Wait> ShowNoticePopup()
    {
        if (!LobbyPrompts.NoticesDue)
            yield break;
        Lobby.b_FirstNoticePopup = false;
        if (NoticeDays.HasNews && Lobby.list_Banner.Count > 0 && !NoticeDays.IsToday(NoticeDays.List))
            yield return ShowNotice(PopupNotice.All);
    }

    static Wait ShowNotice(int notice)
    {
        NoticeDays.HasNews = false;
        return Show(seen => PopupManager.instance.Open<PopupNotice>().Init(seen, notice));
    }

    /// <summary>How the boxes of the day are opened.</summary>
    static IEnumerator<Wait> ShowMysteryBox()
    {
        if (LobbyPrompts.TakeMysteryBoxHint())
            yield return Ask(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, static message => message.SetSystemText("TODAYS_ZN_DESC_4"));
    }

    /// <summary>Rewards of the login, the last one first.</summary>
    IEnumerator<Wait> ShowAlarm()
    {
        while (HasTime && Lobby.list_Alarm is [.., var alarm])
        {
            Lobby.list_Alarm.RemoveAt(Lobby.list_Alarm.Count - 1);
            if (alarm is SkillReward gift)
                yield return Ask(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, message =>
                    message.SetGachaReward("POP_FRIEND_GIFT", GOHelper.GetRewardText(gift.charCode), "BOOST", gift.itemCode, gift.itemCount));
            else if (alarm is SnsRegReward linked)
                yield return Ask(SYSTEMPOPUP_TYPE.SYSTEM_OK, message =>
                    message.SetSystemText("POP_FBFIRST_LOGIN", GOHelper.GetRewardText(linked.rewardType, linked.rewardCode, linked.rewardCount)));
        }
    }

    static IEnumerator<Wait> ShowReview()
    {
        if (LobbyPrompts.TakeReview())
            yield return Show(static seen => PopupManager.instance.Open<PopupReview>().SetCallBack(seen));
    }

    static IEnumerator<Wait> ShowLeadLogin()
    {
        if (LobbyPrompts.TakeLoginPrompt())
            yield return Show(static seen => PopupManager.instance.Open<PopupLeadLogin>().setCloseAction(seen));
    }

    /// <summary>A character that has come to stay, once.</summary>
    static IEnumerator<Wait> ShowPopupGimo()
    {
        if (Lobby.collectGimoData is { gimo: not null } visit)
            yield return Show(seen =>
            {
                PopupManager.instance.Open<PopupGetCharacter>().Init(visit, seen);
                visit.gimo = null;
            });
    }

    /// <summary>Lets the event of this state show what it has for the player. Those without a state follow the last one.</summary>
    IEnumerator<Wait> ShowEvents(EPISODEPOPUP_STATE state)
    {
        if (events.TryGetValue(state, out var key))
            yield return Wait.Run(ShowEvent(GameEvents.Current.Find(key)!, state == EPISODEPOPUP_STATE.CHURROS ? EPISODEPOPUP_STATE.CHURROSGO : EPISODEPOPUP_STATE.END));
        if (state != EPISODEPOPUP_STATE.ZNPASS)
            yield break;
        foreach (var row in GameEvents.Current.All.Where(static row => !events.ContainsValue(row.Key)).ToArray())
            if (HasTime)
                yield return Wait.Run(ShowEvent(row));
    }

    /// <param name="afterLeaving">Follows when the player went on elsewhere from it.</param>
    IEnumerator<Wait> ShowEvent(GameEvent row, EPISODEPOPUP_STATE afterLeaving = EPISODEPOPUP_STATE.END)
    {
        if (row is not { Enter: not null, IsRunning: true })
            yield break;
        // The lobby may have been loaded anew by then.
        var own = greeting!;
        yield return Show(seen => row.Greet(row, new(Opened, left =>
        {
            if (!left)
                seen();
            else if (own.Running)
                SetEpisodePopupState(afterLeaving);
        }, Play.Event == row.Key ? Play : null)));

        void Opened()
        {
            ReleaseLobby();
            // It may have been wanted, too.
            if (wanted == row.Key)
                wanted = "";
            if (GameEvents.Current.Find(errand) == row)
                errand = "";
        }
    }

    /// <summary>From the churros to the highest stage. When the player doesn't start it, the rest is shown after all.</summary>
    IEnumerator<Wait> ShowChurrosGameStart()
    {
        var before = Play;
        yield return Show(closed => PopupGameStart.sendStagePopup(opened: SetEpisodeOtherState, closed: closed));
        Play = before;
    }

    /// <summary>The end of a team battle, once.</summary>
    static IEnumerator<Wait> ShowTeamBattleResult()
    {
        if (TeamBattleEvent.TakeResult() is { } battle)
            yield return Show(seen => PopupManager.instance.Open<PopupTeamBattleResult>().Init(battle, seen));
    }

    /// <summary>The last one first.</summary>
    IEnumerator<Wait> ShowPromotion()
    {
        while (HasTime && Lobby.list_Promotion is [.., var promotion])
        {
            Lobby.list_Promotion.RemoveAt(Lobby.list_Promotion.Count - 1);
            yield return Show(seen => PopupManager.instance.Open<PopupPromotion>().Init(promotion, seen));
        }
    }

    /// <summary>The player pressed NEXT at the end of a stage.</summary>
    IEnumerator<Wait> SetNextStage()
    {
        if (Play is { Event: "", GoesOn: true, Cleared: { } cleared } && cleared + 1 < GlobalDataManager.maxStageCount)
            yield return Show(closed => PopupGameStart.sendStagePopup(cleared + 1, closed: closed));
    }

    /// <summary>The lobby is the player's.</summary>
    void SetEpisodeOtherState()
    {
        ReleaseLobby();
        var play = Play;
        Play = new();
        foreach (var part in Object.GetAbove<PanelEpisode>()!.Object.GetAllBelow<ILobbyPart>())
            part.Opened();
        if (play.AsksFriends)
        {
            // Whoever doesn't start the churros' stage comes back to this play.
            play.AsksFriends = false;
            PopupFriendRank.Ask();
        }
        EpisodeManager.pushBoard?.startOpen();
        // No event covers the stage that was chosen at the churros' stall. Whoever doesn't start it comes back to this, too.
        if (PopupManager.instance.openPopups.Count == 0)
        {
            GameEvents.Current.Enter(OnceOnly.Take(ref errand, ""));
            if (OnceOnly.Take(ref wanted, "") is not "" and var key && !IsLate)
                GameEvents.Current.Enter(key);
        }
        Lobby.isEndLoungePacket = true;
        PopupTutorialPlay.StartTuto();
    }

    /// <summary>Shows something until the player has seen it, and is back from where it has led: to the message of a failed request, or to the mailbox with what was bought.</summary>
    static Wait Show(Action<Action> begin) => Wait.Run(UntilBack(begin));

    static IEnumerator<Wait> UntilBack(Action<Action> begin)
    {
        yield return Wait.Over(begin);
        if (!IsPlayerBack)
            yield return Wait.Until(static () => IsPlayerBack);
    }

    /// <param name="agreed">Runs when the player agrees, and tells when that is over.</param>
    static Wait Ask(SYSTEMPOPUP_TYPE type, Action<PopupSystem> fill, Action<Action>? agreed = null) => Show(seen => Message.Show(message =>
    {
        message.Init(type, closeCallback: seen, okCallback: _ => (agreed ?? (static seen => seen()))(seen));
        fill(message);
    }, unanswered: seen));
}
