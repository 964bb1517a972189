using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Shows one after the other what waits for the player in the lobby, then gives the lobby free.
/// Each state opens its popup and goes on when that has closed, or at once when there is nothing to show.</summary>
public sealed class LobbyPopups : Component
{
    /// <summary>The events that greet the player, and what follows one by which the player went on elsewhere.</summary>
    static readonly Dictionary<EPISODEPOPUP_STATE, (string Event, EPISODEPOPUP_STATE AfterLeaving)> greetings = new()
    {
        [EPISODEPOPUP_STATE.CHURROS] = ("EV_CHURROS", EPISODEPOPUP_STATE.CHURROSGO),
        [EPISODEPOPUP_STATE.WAVE] = ("EV_WAVE", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.WAVEDECO] = ("EV_WAVEDECO", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.FIZZOGUN] = ("EV_FIZZOGUN1", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.MINIGAME] = ("EV_MINIGAME", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.SEASON] = ("EV_SEASON", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.AZIT] = ("EV_AZIT", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.CHEERUP] = ("EV_CHEERUP", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.WAVE2] = ("EV_WAVE2", EPISODEPOPUP_STATE.END),
        [EPISODEPOPUP_STATE.ZNPASS] = ("EV_ZNPASS", EPISODEPOPUP_STATE.END),
    };

    /// <summary>Whoever has been greeted for so long, or with so many popups, wants to play. What is left comes at the next visit.</summary>
    const float LongestGreetingSeconds = 16;
    const int MostGreetings = 5;

    /// <summary>Events without a state of their own greet after those that have one.</summary>
    Queue<GameEvent> others = [];
    InputGuard.Hold? guard;
    int steps;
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

    /// <summary>Leads to an event; in the lobby behind what still greets the player, if there is time.</summary>
    public static void LeadTo(string key)
    {
        if (!Lobby.isEndLoungePacket && EpisodeManager.Find<LobbyPopups>() is { } greeting)
            greeting.wanted = key;
        else
            GameEvents.Current.Enter(key);
    }

    /// <summary>Keeps touches from the lobby until everything was shown. A show that was under way ends.</summary>
    public void HoldLobby()
    {
        steps++;
        guard ??= PopupManager.instance.Guard.Take();
        (begun, openedBefore) = (World.Time.RealNow, PopupManager.instance.Openings);
        others = new(GameEvents.Current.All.Where(static row => !greetings.Values.Any(greeting => greeting.Event == row.Key)));
    }

    public void ReleaseLobby()
    {
        guard?.Dispose();
        guard = null;
    }

    public void SetEpisodePopupState(EPISODEPOPUP_STATE state)
    {
        steps++;
        if (IsLate && CanWait(state))
        {
            LobbyPrompts.Postpone();
            (state, others) = (state <= EPISODEPOPUP_STATE.CHURROS && ChurrosEvent.HasGifts ? EPISODEPOPUP_STATE.CHURROS : EPISODEPOPUP_STATE.NEXT_STAGE, []);
        }
        if (greetings.TryGetValue(state, out var greeting))
        {
            Greet(GameEvents.Current.Find(greeting.Event)!, next: NextOf(state), greeting.AfterLeaving);
            return;
        }
        switch (state)
        {
            case EPISODEPOPUP_STATE.FIRSTPACKAGE: ShowPopupFirstPackage(); break;
            case EPISODEPOPUP_STATE.ATTENDANCE: ShowAttendance(); break;
            case EPISODEPOPUP_STATE.NOTICEDETAIL: ShowNoticeDetailPopup(); break;
            case EPISODEPOPUP_STATE.NOTICELIST: ShowNoticePopup(); break;
            case EPISODEPOPUP_STATE.MYSTERYBOX: ShowMysteryBox(); break;
            case EPISODEPOPUP_STATE.ALARM: ShowAlarm(); break;
            case EPISODEPOPUP_STATE.REVIEW: ShowReview(); break;
            case EPISODEPOPUP_STATE.LEADLOGIN: ShowLeadLogin(); break;
            case EPISODEPOPUP_STATE.GIMO: ShowPopupGimo(); break;
            case EPISODEPOPUP_STATE.CHURROSGO: ShowChurrosGameStart(); break;
            case EPISODEPOPUP_STATE.TEAMBATTLE: ShowTeamBattleResult(); break;
            case EPISODEPOPUP_STATE.PROMOTION: ShowPromotion(); break;
            case EPISODEPOPUP_STATE.NEXT_STAGE when others.TryDequeue(out var row): Greet(row, state, EPISODEPOPUP_STATE.END); break;
            case EPISODEPOPUP_STATE.NEXT_STAGE: SetNextStage(); break;
            case EPISODEPOPUP_STATE.END: SetEpisodeOtherState(); break;
            case EPISODEPOPUP_STATE.NEW_EPISODE: SetEpisodePopupState(state + 1); break;
        }
    }

    /// <summary>The gift of a new day is told once, and whoever comes from an event wants to go on there.</summary>
    bool CanWait(EPISODEPOPUP_STATE state) =>
        state is > EPISODEPOPUP_STATE.ATTENDANCE and < EPISODEPOPUP_STATE.NEXT_STAGE and not EPISODEPOPUP_STATE.CHURROSGO && Play.Event == "";

    /// <summary>Goes on to a state, unless the lobby has moved on meanwhile: it was loaded anew, or was told so before.</summary>
    internal Action<EPISODEPOPUP_STATE> FromHere()
    {
        var step = steps;
        return state =>
        {
            if (step == steps && this.Alive() && !SceneManager.instance.b_SceneLoading)
                SetEpisodePopupState(state);
        };
    }

    /// <summary>Runs this when the player is back from what came in between: the message of a failed request, or the mailbox with what was bought.</summary>
    internal void OnceBack(Action then)
    {
        if (this.Alive())
            StartRoutine(UntilBack(then));
    }

    protected override void OnStarted() => (Play, errand) = (AfterPlay.Take(), Errand.Take<EnterEvent>()?.Key ?? "");

    protected override void OnDestroyed() => ReleaseLobby();

    void ShowPopupFirstPackage()
    {
        if (!LobbyPrompts.TakeFirstPackage())
        {
            SetEpisodePopupState(EPISODEPOPUP_STATE.ATTENDANCE);
            return;
        }
        var goOn = FromHere();
        Ask(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, static message => message.SetSystemText("PACKAGE_FIRST_CONFIRM"), EPISODEPOPUP_STATE.ATTENDANCE,
            () => PopupMenuShop.sendMenuShop(() => OnceBack(() => goOn(EPISODEPOPUP_STATE.ATTENDANCE))));
    }

    /// <summary>The gift of a new day.</summary>
    void ShowAttendance()
    {
        var goOn = FromHere();
        if (Lobby.loginAttendData is { } attendance)
            PopupManager.instance.Open<PopupAttendance>().Init(attendance, () => goOn(EPISODEPOPUP_STATE.NOTICEDETAIL));
        else
            goOn(EPISODEPOPUP_STATE.NOTICEDETAIL);
    }

    /// <summary>One notice after the other, once a day.</summary>
    void ShowNoticeDetailPopup()
    {
        if (!LobbyPrompts.NoticesDue || NoticeDays.IsToday(NoticeDays.Details))
        {
            SetEpisodePopupState(EPISODEPOPUP_STATE.NOTICELIST);
            return;
        }
        // Whoever reads the last one for long has seen it, too.
        if (Lobby.list_BannerDetail.Count <= 1)
            NoticeDays.SetToday(NoticeDays.Details);
        if (Lobby.list_BannerDetail is [var notice, ..])
        {
            Lobby.list_BannerDetail.RemoveAt(0);
            OpenNotice(notice, EPISODEPOPUP_STATE.NOTICEDETAIL);
        }
        else
            SetEpisodePopupState(EPISODEPOPUP_STATE.NOTICELIST);
    }

    /// <summary>All notices, when there is a new one.</summary>
    void ShowNoticePopup()
    {
        var isDue = LobbyPrompts.NoticesDue;
        if (isDue)
            Lobby.b_FirstNoticePopup = false;
        if (isDue && NoticeDays.HasNews && Lobby.list_Banner.Count > 0 && !NoticeDays.IsToday(NoticeDays.List))
            OpenNotice(PopupNotice.All, EPISODEPOPUP_STATE.ALARM);
        else
            SetEpisodePopupState(EPISODEPOPUP_STATE.ALARM);
    }

    void OpenNotice(int notice, EPISODEPOPUP_STATE next)
    {
        NoticeDays.HasNews = false;
        var goOn = FromHere();
        PopupManager.instance.Open<PopupNotice>().Init(() => OnceBack(() => goOn(next)), notice);
    }

    /// <summary>How the boxes of the day are opened. No other state leads here: the boxes tell it themselves.</summary>
    void ShowMysteryBox()
    {
        if (LobbyPrompts.TakeMysteryBoxHint())
            Ask(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, static message => message.SetSystemText("TODAYS_ZN_DESC_4"), EPISODEPOPUP_STATE.ALARM);
        else
            SetEpisodePopupState(EPISODEPOPUP_STATE.ALARM);
    }

    /// <summary>Rewards of the login, the last one first.</summary>
    void ShowAlarm()
    {
        if (Lobby.list_Alarm is not [.., var alarm])
        {
            SetEpisodePopupState(EPISODEPOPUP_STATE.REVIEW);
            return;
        }
        Lobby.list_Alarm.RemoveAt(Lobby.list_Alarm.Count - 1);
        if (alarm is SkillReward gift)
            Ask(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, message =>
                message.SetGachaReward("POP_FRIEND_GIFT", GOHelper.GetRewardText(gift.charCode), "BOOST", gift.itemCode, gift.itemCount), EPISODEPOPUP_STATE.ALARM);
        else if (alarm is SnsRegReward linked)
            Ask(SYSTEMPOPUP_TYPE.SYSTEM_OK, message =>
                message.SetSystemText("POP_FBFIRST_LOGIN", GOHelper.GetRewardText(linked.rewardType, linked.rewardCode, linked.rewardCount)), EPISODEPOPUP_STATE.ALARM);
    }

    void ShowReview()
    {
        var goOn = FromHere();
        if (LobbyPrompts.TakeReview())
            PopupManager.instance.Open<PopupReview>().SetCallBack(() => goOn(EPISODEPOPUP_STATE.LEADLOGIN));
        else
            goOn(EPISODEPOPUP_STATE.LEADLOGIN);
    }

    void ShowLeadLogin()
    {
        var goOn = FromHere();
        if (LobbyPrompts.TakeLoginPrompt())
            PopupManager.instance.Open<PopupLeadLogin>().setCloseAction(() => goOn(EPISODEPOPUP_STATE.GIMO));
        else
            goOn(EPISODEPOPUP_STATE.GIMO);
    }

    /// <summary>A character that has come to stay, once.</summary>
    void ShowPopupGimo()
    {
        var goOn = FromHere();
        if (Lobby.collectGimoData is not { gimo: not null } visit)
        {
            goOn(EPISODEPOPUP_STATE.NEW_EPISODE);
            return;
        }
        PopupManager.instance.Open<PopupGetCharacter>().Init(visit, () => goOn(EPISODEPOPUP_STATE.NEW_EPISODE));
        visit.gimo = null;
    }

    /// <summary>Lets an event show what it has for the player.</summary>
    void Greet(GameEvent row, EPISODEPOPUP_STATE next, EPISODEPOPUP_STATE afterLeaving)
    {
        var goOn = FromHere();
        if (row is { Enter: not null, IsRunning: true })
            row.Greet(row, new(Opened, Closed, Failed: () => OnceBack(() => goOn(next)), Play: Play.Event == row.Key ? Play : null));
        else
            goOn(next);

        void Opened()
        {
            ReleaseLobby();
            // It may have been wanted, too.
            if (wanted == row.Key)
                wanted = "";
            if (GameEvents.Current.Find(errand) == row)
                errand = "";
        }

        // While the lobby is held, there was nothing to see.
        void Closed(bool left)
        {
            if (left || guard != null)
                goOn(left ? afterLeaving : next);
            else
                OnceBack(() => goOn(next));
        }
    }

    /// <summary>The step back to the churros' game leads over the next one.</summary>
    static EPISODEPOPUP_STATE NextOf(EPISODEPOPUP_STATE state) => state == EPISODEPOPUP_STATE.CHURROS ? EPISODEPOPUP_STATE.TEAMBATTLE : state + 1;

    /// <summary>From the churros to the highest stage. When the player doesn't start it, the rest is shown after all.</summary>
    void ShowChurrosGameStart()
    {
        var (goOn, before) = (FromHere(), Play);
        PopupGameStart.sendStagePopup(opened: () =>
        {
            SetEpisodePopupState(EPISODEPOPUP_STATE.END);
            goOn = FromHere();
        }, closed: () =>
        {
            Play = before;
            goOn(EPISODEPOPUP_STATE.TEAMBATTLE);
        });
    }

    /// <summary>The end of a team battle, once.</summary>
    void ShowTeamBattleResult()
    {
        var goOn = FromHere();
        if (TeamBattleEvent.TakeResult() is { } battle)
            PopupManager.instance.Open<PopupTeamBattleResult>().Init(battle, () => goOn(EPISODEPOPUP_STATE.PROMOTION));
        else
            goOn(EPISODEPOPUP_STATE.PROMOTION);
    }

    /// <summary>The last one first.</summary>
    void ShowPromotion()
    {
        if (Lobby.list_Promotion is not [.., var promotion])
        {
            SetEpisodePopupState(EPISODEPOPUP_STATE.WAVE);
            return;
        }
        Lobby.list_Promotion.RemoveAt(Lobby.list_Promotion.Count - 1);
        var goOn = FromHere();
        PopupManager.instance.Open<PopupPromotion>().Init(promotion, () => goOn(EPISODEPOPUP_STATE.PROMOTION));
    }

    /// <summary>The player pressed NEXT at the end of a stage.</summary>
    void SetNextStage()
    {
        var goOn = FromHere();
        if (Play is { Event: "", GoesOn: true, Cleared: { } cleared } && cleared + 1 < GlobalDataManager.maxStageCount)
            PopupGameStart.sendStagePopup(cleared + 1, closed: () => goOn(EPISODEPOPUP_STATE.END));
        else
            goOn(EPISODEPOPUP_STATE.END);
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
        GameEvents.Current.Enter(OnceOnly.Take(ref errand, ""));
        if (OnceOnly.Take(ref wanted, "") is not "" and var key && !IsLate)
            GameEvents.Current.Enter(key);
        Lobby.isEndLoungePacket = true;
        PopupTutorialPlay.StartTuto();
    }

    /// <summary>Opens a message that goes on with the next state when it has closed.</summary>
    /// <param name="ok">Runs in place of that when the player agrees.</param>
    void Ask(SYSTEMPOPUP_TYPE type, Action<PopupSystem> fill, EPISODEPOPUP_STATE next, Action? ok = null)
    {
        var goOn = FromHere();
        Message.Show(message =>
        {
            message.Init(type, closeCallback: () => goOn(next), okCallback: _ => (ok ?? (() => goOn(next)))());
            fill(message);
        }, unanswered: () => OnceBack(() => goOn(next)));
    }

    static IEnumerator<Wait> UntilBack(Action then)
    {
        yield return Wait.Until(static () => IsPlayerBack);
        then();
    }
}
