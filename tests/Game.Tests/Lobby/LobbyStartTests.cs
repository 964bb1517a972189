using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>What the lobby makes of the server's reply, and all that it shows before it is the player's.</summary>
public sealed class LobbyStartTests : ScriptedGame
{
    readonly List<string> shown = [];

    public LobbyStartTests() => Server.Reply("stageinfo", new ToC_stageinfo { stage = 5, episode = 1, curCharCode = "C_QZ01_001" });

    static ToC_lounge Reply => new() { maxStage = 5, maxEpisode = 1, curStage = 5, curEpisode = 1, curCharCode = "C_QZ01_001" };

    [Fact]
    public void MessagesComeFirstThenWhatWaitsAndEachOnlyOnce()
    {
        Register("EV_AZIT", leaves: true);
        Register("EV_CHEERUP", leaves: true);
        GlobalDataManager.UserData.userMaxStage = 20;
        var reply = Reply;
        reply.maxStage = 21;
        reply.massMessage = [new() { msgInput = "Hello {0}" }];
        reply.quest = new() { normalRewards = [new() { rewardType = "COIN", rewardCount = 5 }] };
        reply.azitEvent = new() { newParticipation = true, rmnTime = 99_999, rankReward = new() { rewardType = "RUBY", rewardCount = 1 } };
        reply.cheerupEvent = new() { type = "new", rankReward = [new() { rewardType = "COIN", rewardCount = 1 }], rankGroup = 3, rankOrder = 12 };
        // Without rewards there is nothing to tell.
        reply.episodeRewards = new() { rewards = [] };
        reply.newBannerFlag = 1;
        reply.sysBannerEvents = [4, 9];
        reply.bannerEvents = [4];
        reply.bannerList = [new() { bannerId = 4 }, new() { bannerId = 9 }];
        Server.Reply("lounge", reply);
        Enter();
        Host.Until(() => Host.Shows("PopupSystem"));
        Assert.Contains("Hello {0}", Host.Text("PopupSystem"));
        Host.Press("BTN_OK");
        foreach (var title in new[] { "QUEST DONE!", "HIDEOUT REWARD", "RUBY 12" })
        {
            Host.Until(() => Host.Shows("PopupCommonReward"));
            Host.Advance(0.5f);
            Assert.Contains(title, Host.Text("OBJ_Title"));
            Host.Press("BTN_OK");
        }
        CloseNotice();
        Open();

        // That was enough for one visit.
        Assert.Empty(shown);
        (reply.massMessage, reply.quest, reply.azitEvent.rankReward, reply.cheerupEvent.rankReward) = (null, null, null, null);
        reply.sysBannerEvents = [9];
        Server.Reply("lounge", reply);
        Enter();
        CloseNotice();
        Open();
        Assert.Equal(["EV_AZIT"], shown);

        shown.Clear();
        Server.Reply("lounge", Reply);
        EpisodeManager.Find<PanelEpisode>()!.Init(0, bridge: true);
        Open();
        Assert.Empty(shown);

        void CloseNotice()
        {
            Host.Until(() => Host.Shows("OBJ_NoticeDetail"));
            Host.Advance(0.5f);
            Host.Press("BTN_Close");
            Host.Step();
        }
    }

    /// <summary>The server sends the news of the day with each visit.</summary>
    [Fact]
    public void ANoticeThatWasReadForLongDoesNotGreetAgain()
    {
        var reply = Reply;
        reply.maxStage = 21;
        reply.sysBannerEvents = [4];
        reply.bannerList = [new() { bannerId = 4 }];
        Server.Reply("lounge", reply);
        Enter();
        Host.Until(() => Host.Shows("OBJ_NoticeDetail"));
        Host.Advance(20);
        Host.Press("BTN_Close");
        Open();
        Enter();
        Open();
    }

    /// <summary>The server has booked the prizes of a league, and tells them once.</summary>
    [Fact]
    public void PrizesThatNobodySawAreShownTheNextTime()
    {
        var reply = Reply;
        reply.quest = new() { normalRewards = [new() { rewardType = "COIN", rewardCount = 5 }] };
        reply.fizzoGunEvent = new() { rmnTime = -9, rank = 3, rankReward = [new() { rewardType = "RUBY", rewardCount = 1 }] };
        Server.Reply("lounge", reply);
        Enter();
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Server.Reply("lounge", Reply);
        Enter();
        Host.Until(() => !Host.Shows("PopupCommonReward"));
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Host.Advance(0.5f);
        Assert.Contains("3", Host.Text("OBJ_Title"));
        Host.Press("BTN_OK");
        Open();
        Enter();
        Open();
    }

    [Fact]
    public void EverythingThatWaitsIsShownInItsOrder()
    {
        var lobby = UIManager.instance;
        lobby.loginType = LOGINTYPE.GUEST;
        Host.World.Services.Preferences.SetString(GlobalDataManager.UserData.KeyOf("connectTimeKey"), $"{Host.World.Time.UnixNow - 3 * 86_400}");
        lobby.list_Alarm = [new SnsRegReward { rewardType = "RUBY", rewardCount = 5 }, new SkillReward { charCode = "C_QZ01_001", itemCode = "IT_MINIHAM", itemCount = 2 }];
        lobby.list_Promotion.Add(MasterData.instance.GetPromotionData("PARTY_01")!);
        GoOn(from: 4);
        Register("EV_WAVE", leaves: false);
        var reply = Reply;
        reply.maxStage = 19;
        reply.waveEvent = new() { rmnTime = 100 };
        reply.collectGimo = new() { gimo = new() { charCode = "C_QZ01_001", tierNo = 1 } };
        Server.Reply("lounge", reply);
        Assert.Equal(["PopupSystem", "PopupSystem", "PopupReview", "PopupLeadLogin", "PopupGetCharacter", "PopupGacha", "PopupGameStart"], Visit(new EnterEvent("EV_WAVE")));
        Assert.Equal(["EV_WAVE"], shown);
        // After so many popups a player wants to play: the rest comes the next time.
        reply.collectGimo = null;
        Server.Reply("lounge", reply);
        Assert.Equal(["PopupPromotion"], Visit());

        List<string> Visit(Errand? errand = null)
        {
            Enter(errand);
            lobby.isEndLoungePacket = false;
            List<string> popups = [];
            while (true)
            {
                Host.Until(() => lobby.isEndLoungePacket || PopupManager.instance.openPopups.Count > 0);
                Host.Advance(0.5f);
                if (PopupManager.instance.openPopups is not [.., var popup])
                    return popups;
                popups.Add(popup.Name);
                PopupManager.instance.doClose(popup);
            }
        }
    }

    /// <summary>What was bought in the shop is looked at first.</summary>
    [Fact]
    public void TheNextGreetingWaitsForTheMailbox()
    {
        var reply = Reply;
        reply.maxStage = 8;
        UIManager.instance.list_Promotion.Add(MasterData.instance.GetPromotionData("PARTY_01")!);
        GoOn(from: 4);
        Server.Reply("lounge", reply);
        Server.Reply("shop", new ToC_shop());
        Server.Reply("mailbox", new ToC_mailbox());
        Enter();
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupMenuShop"));
        PopupManager.instance.Close<PopupMenuShop>();
        Mailbox.sendMailbox();
        LeaveMailbox();
        Host.Until(() => Host.Shows("PopupPromotion"));
        Host.Advance(1);
        Host.Press("BTN_GiftBox");
        LeaveMailbox();
        Host.Until(() => Host.Shows("PopupGameStart"));

        void LeaveMailbox()
        {
            Host.Advance(2);
            Assert.Equal(["PopupMailBoxList"], PopupManager.instance.openPopups.Select(static popup => popup.Name));
            PopupManager.instance.Close<PopupMailBoxList>();
        }
    }

    [Fact]
    public void AnEventThatCannotBeReachedDoesNotKeepTheLobbyShut()
    {
        GameEvents.Current.Replace(GameEvents.Current.Find("EV_WAVE")! with { Enter = EventGreeting.Ask<ToC_wavescene>(static () => new ToS_wavescene(), (_, _) => shown.Add("wave")) });
        AfterPlay.Begin("EV_WAVE");
        var reply = Reply;
        reply.waveEvent = new() { rmnTime = 100 };
        Server.Reply("lounge", reply);
        Server.Refuse("wavescene", 26502, "ERROR_UNKNOWN");
        Enter();
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Press("BTN_OK");
        Open();
        Host.Press("BTN_StageStart");
        Leave(stage: 5);
        Assert.Empty(shown);
    }

    /// <summary>NEXT was pressed at the end of stage 4.</summary>
    [Fact]
    public void TheFirstLookIntoANewPassDoesNotTakeThePlaceOfTheNextStage()
    {
        var reply = Reply;
        reply.znpassEvent = new() { isSeasonStart = true, znpassId = 1, znpassRemainTime = 9_999 };
        Server.Reply("lounge", reply);
        Server.Reply("znpassscene", new ToC_znpassscene { znpassRemainTime = 9_999 });
        GoOn(from: 4);
        Enter();
        // A quest has filled a level, too: the pass is wanted, but opens once.
        Host.Until(static () => EpisodeManager.Find<LobbyPopups>() != null);
        LobbyPopups.LeadTo("EV_ZNPASS");
        Host.Until(() => Host.Shows("PopupZnPass"));
        Host.Advance(1);
        PopupManager.instance.Close<PopupZnPass>();
        Leave(stage: 5);
        Open();
        Host.Advance(1);
        Assert.False(Host.Shows("PopupZnPass"));
    }

    /// <summary>What a play left is answered in the lobby behind it or not at all.</summary>
    /// <param name="key">Of the event in which the play was.</param>
    [Theory]
    [InlineData("", true)]
    [InlineData("EV_SEASON", false)]
    public void NoStageIsOfferedByItselfLater(string key, bool isInvited)
    {
        Register("EV_AZIT", leaves: true);
        var reply = Reply;
        reply.azitEvent = new() { newParticipation = isInvited, rmnTime = 99_999 };
        reply.seasonEvent = new() { eventCode = "EV_SEASON_01", rmnTime = 100 };
        Server.Reply("lounge", reply);
        GoOn(from: 1, key);
        for (var visit = 0; visit < 2; visit++)
        {
            Enter();
            Open();
            Host.Advance(2);
            Assert.Equal(("Episode", 0), (SceneManager.instance.GetRunningSceneName(), PopupManager.instance.openPopups.Count));
            Server.Reply("lounge", Reply);
        }
    }

    /// <summary>The lobby has no map that could stay at another episode.</summary>
    [Fact]
    public void ALookAtAnOldStageChangesNothing()
    {
        var reply = Reply;
        (reply.maxStage, reply.maxEpisode) = (20, 2);
        Server.Reply("lounge", reply);
        Enter();
        Open();
        PopupGameStart.sendStagePopup(stage: 4);
        Leave(stage: 5);
        Assert.Equal(1, GlobalDataManager.UserData.focusEpisode);
    }

    /// <summary>Every event has its turn, without being known to the lobby.</summary>
    [Fact]
    public void EventsInviteOneADayAndWaitAtTheirButtons()
    {
        var reply = Reply;
        Server.Reply("lounge", reply);
        var events = GameEvents.Current.All.ToList();
        foreach (var row in events)
            GameEvents.Current.Replace(row with
            {
                Record = new LobbyRecord<MiniGameInfo>(_ => new() { rmnTime = 99 * 86_400, packetTime = Host.World.Time.UnixNow }),
                IsNew = static () => true,
                Invite = answered =>
                {
                    shown.Add(row.Key);
                    answered(false);
                },
                Greet = EventGreeting.InviteOrReturn,
                Sign = null,
            });
        for (var day = 1; day <= events.Count; day++)
        {
            for (var visit = 0; visit < 2; visit++)
            {
                Enter();
                Open();
                Assert.Equal(day, shown.Count);
            }
            Host.LetPass(TimeSpan.FromDays(1));
        }
        Assert.Equal(events.Select(static row => row.Key).Order(), shown.Order());
        GameEvents.Current.Enter("EV_WAVE");
        Assert.Equal("EV_WAVE", shown[^1]);
    }

    [Fact]
    public void APlayerWhoLeavesTheStageOfAnEventSeesTheRest()
    {
        UIManager.instance.list_Promotion.Add(MasterData.instance.GetPromotionData("PARTY_01")!);
        var reply = Reply;
        reply.findingChurrosEvent = new() { rmnTime = 100, gettingChurros = 3, rank = 1, oldRank = 2 };
        reply.azitEvent = new() { rmnTime = 100 };
        Register("EV_AZIT", leaves: false);
        Server.Reply("lounge", reply);
        Server.Reply("friendranking", new ToC_friendranking());
        AfterPlay.Begin("").AsksFriends = true;
        Enter(new EnterEvent("EV_AZIT"));
        Host.Until(() => Host.Shows("PopupChurrosEvent"));
        Host.Advance(1);
        Host.Press("BTN_Go");
        Host.Until(() => Host.Shows("PopupGameStart"));
        using var other = PopupManager.instance.Guard.Take();
        Host.Until(() => Host.Shows("PopupFriendRank"));
        PopupManager.instance.Close<PopupFriendRank>();
        Leave(stage: 5);
        Host.Advance(1);
        Assert.True(Host.Shows("IMG_Promotion"));
        Assert.Empty(shown);
        Host.Press("BTN_Close");
        Host.Advance(1);
        Assert.Equal(["EV_AZIT"], shown);
        // The lobby opened twice, and has lowered only its own guard.
        Assert.Equal(1, PopupManager.instance.guardCount);
        Assert.Single(Server.Requests, static request => request.Operation == "friendranking");
    }

    /// <summary>The decoration of an event led the player here, and the event invites just now.</summary>
    [Theory]
    [InlineData(true, "invitation", "screen")]
    [InlineData(false, "invitation")]
    public void AnEventForWhichThePlayerComesOpensOnce(bool joins, params string[] expected)
    {
        GameEvents.Current.Replace(GameEvents.Current.Find("EV_WAVE")! with
        {
            Invite = answered =>
            {
                shown.Add("invitation");
                answered(joins);
            },
            Enter = visit =>
            {
                shown.Add("screen");
                visit.Opened?.Invoke();
                visit.Closed?.Invoke(false);
            },
        });
        var reply = Reply;
        reply.waveEvent = new() { newParticipation = true, rmnTime = 99_999 };
        Server.Reply("lounge", reply);
        Enter(new EnterEvent("EV_WAVE"));
        Open();
        Assert.Equal(expected, shown);
    }

    [Fact]
    public void WhoHasClearedEverythingIsLedToTheFirstStageWithSomethingLeft()
    {
        var reply = Reply;
        reply.maxStageClear = true;
        Server.Reply("lounge", reply);
        Server.Reply("stagelist", new ToC_stagelist
        {
            stageList = [new() { stage = 3, star = 2, decoFlag = true }, new() { stage = 1, star = 3, decoFlag = true }, new() { stage = 2, star = 3, decoFlag = true }],
            isClearMaxStage = true,
        });
        Enter();
        Open();
        Host.Press("BTN_CommingSoon");
        Host.Press("BTN_OK");
        Leave(stage: 3);
    }

    [Fact]
    public void WhoHasEverythingCanStillChooseAStage()
    {
        var reply = Reply;
        reply.maxStageClear = reply.completeStageStar = reply.completeStageDeco = true;
        Server.Reply("lounge", reply);
        Server.Reply("stagelist", new ToC_stagelist { stageList = [new() { stage = 1, star = 3, decoFlag = true }], isClearMaxStage = true });
        Enter();
        Open();
        Host.Press("BTN_CommingSoon");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupStageSelect"));
    }

    [Fact]
    public void TheGachaBadgeFollowsTheLatestEvents()
    {
        var reply = Reply;
        reply.propUpEvent = new() { rmnTime = 5 };
        Server.Reply("lounge", reply);
        Enter();
        Open();
        var badge = EpisodeManager.Find<GachaEventBadge>()!;
        Assert.Equal(GoodsBadgeType.EVENT, badge.obj_GachaNew.type);

        reply.propUpEvent = new() { rmnTime = 0 };
        reply.specialGachaEvent = new() { rmnTime = 20 };
        Server.Reply("lounge", reply);
        EpisodeManager.Find<PanelEpisode>()!.Init(0, bridge: true);
        Open();
        Host.Advance(10);
        Assert.Equal(GoodsBadgeType.SPECIAL, badge.obj_GachaNew.type);
        Host.Advance(15);
        Assert.Equal(GoodsBadgeType.NONE, badge.obj_GachaNew.type);
    }

    [Theory]
    [InlineData("A", "A,,", "B", "B,,")]
    [InlineData("", ",,", "B", "B,,")]
    [InlineData("C", "A,C,C", "B", "A,B,C")]
    [InlineData("C", "B,C,A", "B", "B,C,A")]
    public void TheTeamFollowsWhoPlays(string before, string slots, string playing, string expected)
    {
        var codes = slots.Split(',');
        for (var slot = 1; slot <= TeamSlots.Count; slot++)
            TeamSlots.Set(slot, codes[slot - 1]);
        TeamSlots.Playing = before;
        TeamSlots.FollowServer(playing);
        Assert.Equal(expected, string.Join(',', TeamSlots.All()));
        Assert.Equal(playing, TeamSlots.Playing);
    }

    [Theory]
    [InlineData(18, true, false)]
    [InlineData(37, true, false)]
    [InlineData(19, false, false)]
    public void AReviewIsAskedForOnceAtTwoStages(int stage, bool first, bool second)
    {
        GlobalDataManager.UserData.userMaxStage = stage;
        Assert.Equal((first, second), (LobbyPrompts.TakeReview(), LobbyPrompts.TakeReview()));
    }

    [Fact]
    public void GuestsAreAskedToLinkAnAccountSomeDaysAfterTheirFirstVisit()
    {
        var lobby = UIManager.instance;
        lobby.loginType = LOGINTYPE.GUEST;
        Assert.False(LobbyPrompts.TakeLoginPrompt());
        Host.Pause(TimeSpan.FromDays(3));
        lobby.loginType = LOGINTYPE.FACEBOOK;
        Assert.False(LobbyPrompts.TakeLoginPrompt());
        lobby.loginType = LOGINTYPE.GUEST;
        Assert.True(LobbyPrompts.TakeLoginPrompt());
        Assert.False(LobbyPrompts.TakeLoginPrompt());
    }

    /// <summary>Messages took all the time at a stage at which both are asked for, and the player has come further since.</summary>
    [Fact]
    public void WhatTheLobbyHasNoTimeToAskComesAtTheNextVisit()
    {
        UIManager.instance.loginType = LOGINTYPE.GUEST;
        GlobalDataManager.UserData.userMaxStage = 37;
        LobbyPrompts.TakeLoginPrompt();
        Host.Pause(TimeSpan.FromDays(3));
        LobbyPrompts.Postpone();
        GlobalDataManager.UserData.userMaxStage++;
        Host.Pause(TimeSpan.FromDays(1));
        Assert.Equal((true, true), (LobbyPrompts.TakeReview(), LobbyPrompts.TakeLoginPrompt()));
        Assert.Equal((false, false), (LobbyPrompts.TakeReview(), LobbyPrompts.TakeLoginPrompt()));
    }

    /// <summary>The player has cleared a stage and pressed NEXT.</summary>
    /// <param name="from">Its number.</param>
    static void GoOn(int from, string key = "")
    {
        var play = AfterPlay.Begin(key);
        play.Clear(from - 1, new());
        play.GoesOn = true;
    }

    /// <summary>The screen of an event that closes a moment later by itself.</summary>
    /// <param name="leaves">The player goes on to a play.</param>
    void Register(string key, bool leaves) => GameEvents.Current.Replace(GameEvents.Current.Find(key)! with
    {
        Invite = null,
        Enter = visit =>
        {
            shown.Add(key);
            UIManager.instance.DelayOperation(0.1f, () => visit.Closed?.Invoke(leaves));
        },
    });

    /// <summary>The lobby offers this stage, and the player closes its popup.</summary>
    void Leave(int stage)
    {
        Host.Until(() => Host.Shows("PopupGameStart"));
        Host.Advance(1);
        Assert.Contains($"\"stage\":{stage},", Server.Requests.Last(static request => request.Operation == "stageinfo").Text);
        Host.Press(Host.Find("PopupGameStart").FindBelow("BTN_Close")!);
    }

    void Enter(Errand? errand = null) => SceneManager.instance.ChangeScene("Episode", errand);

    void Open() => Host.Until(() => UIManager.instance.isEndLoungePacket && PopupManager.instance.loading == null);
}
