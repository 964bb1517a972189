using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>The team battle as a player meets it, on a real server.</summary>
public sealed class TeamBattleTests : PlayedTests
{
    static EventTeamBattleData Battle => TeamBattleEvent.Record.Now!;

    public TeamBattleTests()
    {
        game.Server.OpenEvent("EV_TEAMBATTLE_01");
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        game.EnterLobby();
    }

    [Fact]
    public void FromTheChoiceOfATeamToThePrizes()
    {
        Host.Press("TeamBattleBtn");
        Host.Until(() => Host.Shows("PopupTeamSelectUI"));
        Host.Advance(1);
        Host.PressKey(Key.Escape);
        Assert.False(Host.Find("BTN_Ok").Get<StartButton>()!.IsEnabled);
        Host.Press("BTN_Team1");
        Host.Press("BTN_Team0");
        Assert.Equal("Team QZ it is!", Host.Text("TXT_TeamSelect"));
        Host.Press("BTN_Ok");
        game.Agree("BTN_OK");

        Host.Until(() => !Host.Shows("PopupTeamSelectUI") && Battle.leftCnt == 3);
        Host.Advance(1);
        Assert.Equal(("Your team is waiting. Play a battle!", "0"), (Host.Text("TXT_Standing"), Host.Text("TXT_TeamScore")));
        Assert.False(Host.Shows("OBJ_MyRank"));
        Host.Press("BTN_Start");
        Host.Advance(1);
        Assert.Equal(("60s", "Free: 3", "(0/1)"), (Host.Text("TXT_Count"), Host.Text("TXT_BattleCnt"), Host.Text("TXT_QuestCnt")));
        Host.Press(Host.Find("PopupTeamBattleStart").FindBelow("BTN_Start")!);
        PlayToTheEnd();
        Assert.True(Host.Shows("IMG_RankArrow") == Battle.prevMyRank > Battle.myRank);
        Assert.Equal((2, 2), (Battle.leftCnt, Battle.quest!.tbOrder));

        // Another one at once, also with what a quest has brought; whoever doesn't start it comes back to the arena.
        game.Server.Give(User.userID, "BOOST", "BS_ADDTIME", 1);
        Host.Press("BTN_TryAgain");
        Host.Until(() => Host.Shows("PopupTeamBattleStart"));
        Host.Advance(1);
        Assert.False(Host.Shows("PopupTeamBattleClear"));
        Assert.EndsWith("/8)", Host.Text("TXT_QuestCnt"));
        Assert.Equal(51, Host.Find("Booster1").Get<ItemSetting>()!.itemCount);
        Host.PressKey(Key.Escape);
        Host.Until(() => Host.Shows("PopupQuestCompletedUI") && PopupManager.instance.loading == null);
        Host.Advance(1);
        Host.Press(Host.Find("PopupQuestCompletedUI").FindBelow(static found => found.Get<ZNButton>() != null)!);
        Host.Advance(1);
        Assert.True(Host.Shows("OBJ_MyRank"));
        var rows = Host.Find<TeamBattleRanking>().m_rankTable;
        Assert.Equal(100, rows.cellCount);
        Assert.Contains(Host.Text("TXT_Standing"), (string[])["Team QZ is in the lead!", "Team QZ needs you!"]);

        // The end comes while the player looks on.
        Host.Pause(TimeSpan.FromSeconds(Battle.SecondsLeft - 10));
        game.GoTo("TeamBattle");
        game.Agree();
        Host.Until(() =>
        {
            if (!Host.Shows("PopupTeamBattleResult"))
                PopupManager.instance.closeAllPopup();
            return Host.Shows("PopupTeamBattleResult");
        });
        Host.Advance(1);
        Assert.Equal(Battle.winnerTeam == Battle.team, Host.Shows("OBJ_CharWin"));
        var friends = new[] { Battle.teamReward, Battle.reward, Battle.teamRankReward }.Count(static prize => prize!.rewardType == "CHAR");
        Host.Press("BTN_OK");
        for (; friends > 0; friends--)
        {
            Host.Until(() => Host.Shows("PopupGacha") && Host.Find<PopupGacha>().aniType == GachaAnimationType.END);
            Host.Press(friends > 1 ? "BTN_Next" : "BTN_GiftBox");
        }
        game.EnterLobby();
        Assert.False(Host.Shows("PopupTeamBattleResult"));
        Assert.Equal("Finished", Host.Text("TeamBattleBtn"));
    }

    [Fact]
    public void NobodyIsLockedOutWhenTheServerCannotAnswer()
    {
        game.GoTo("TeamBattle");
        Host.Advance(1);
        Host.Press("BTN_Team0");
        Host.Press("BTN_Ok");
        game.Refuse(() => game.Agree());
        Host.Press("BTN_Ok");
        game.Agree();
        Host.Until(() => Battle.leftCnt == 3);
        Host.Press("BTN_Start");
        Host.Advance(1);
        var start = Host.Find("PopupTeamBattleStart").FindBelow("BTN_Start")!;
        game.Refuse(() => Host.Press(start));
        Host.Press(start);
        Host.Until(static () => World.Current.Scenes.Active == "Ingame" && PopupManager.instance.loading == null);

        game.Server.Faults.Hits = static asked => asked == "teambattlescene";
        game.Refuse(static () => SceneManager.instance.ChangeScene("TeamBattle"));
        Host.Until(static () => World.Current.Scenes.Active == "Episode");
    }

    /// <summary>The free battles of the day are used up.</summary>
    [Theory]
    [InlineData(500, true)]
    [InlineData(499, false)]
    public void MoreBattlesHaveAPrice(int coins, bool starts)
    {
        Join();
        UseUpFreeBattles();
        game.Server.Give(User.userID, "COIN", "COIN", coins - User.userCoin);
        Host.Press("BTN_Start");
        Host.Advance(1);
        Assert.Equal("500", Host.Text("TXT_BattleCost"));
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Host.Press(Host.Find("PopupTeamBattleStart").FindBelow("BTN_Start")!);
            Host.Until(() => Host.Shows("PopupSystem"));
            Host.Advance(1);
            if (attempt == 0)
                Host.PressKey(Key.Escape);
            Host.Advance(1);
        }
        game.Agree(starts ? "BTN_Cost" : "BTN_OK");
        Host.Until(() => starts ? GameManager.instance != null : Host.Shows("PopupGoods"));
    }

    /// <summary>Whether the arena or the popup was left open.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewDayBringsFreeBattles(bool isOpen)
    {
        Join();
        UseUpFreeBattles();
        var coins = User.userCoin;
        if (isOpen)
            Open();
        Host.Pause(TimeSpan.FromDays(1));
        Host.Advance(1);
        if (!isOpen)
            Open();
        Assert.Equal(!isOpen, Host.Shows("OBJ_BattleCnt"));
        Host.Press(Host.Find("PopupTeamBattleStart").FindBelow("BTN_Start")!);
        Host.Until(static () => GameManager.instance != null);
        Assert.Equal((coins, 2), (User.userCoin, Battle.leftCnt));

        void Open()
        {
            Host.Press("BTN_Start");
            Host.Advance(1);
        }
    }

    /// <summary>Only the first visit after a battle compares.</summary>
    [Theory]
    [InlineData(-1, "Top --%")]
    [InlineData(241, "Top 25%")]
    [InlineData(80, "No. 80")]
    [InlineData(1, "")]
    [InlineData(0, "")]
    public void WhoRisesIntoTheFirstHundredIsCongratulated(int rankBefore, string before)
    {
        Join();
        NetworkManager.instance.sendPacket<ToC_teambattlestart>(new ToS_teambattlestart { charCode = GlobalDataManager.UserData.userCharCode },
            static _ => NetworkManager.instance.sendPacket<ToC_teambattleend>(new ToS_teambattleend { score = 900_000 }, static reply => Battle.myRank = reply.ranking!.rank));
        Host.Until(static () => Battle.myRank == 1);
        (Battle.prevMyRank, Battle.invCnt) = (rankBefore, 1000);
        for (var visit = 0; visit < 2; visit++)
        {
            game.GoTo("TeamBattle");
            Host.Advance(1);
            Assert.Equal(visit == 0 && before != "", Host.Shows("PopupTeamBattleTop100UI"));
            if (visit == 0 && before != "")
                Assert.Equal((before, "No. 1"), (Host.Shows("TXT_TopPercent") ? Host.Text("TXT_TopPercent") : Host.Text("TXT_Top100Left"), Host.Text("TXT_Top100")));
        }
    }

    /// <summary>What it has brought is booked, and nothing else tells of it.</summary>
    /// <param name="inArena">The battle ends while the quest shows there, not already during the play.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFinishedQuestIsSeenBeforeTheGoodbye(bool inArena)
    {
        Join();
        Host.Press("BTN_Start");
        Host.Advance(1);
        Host.Press(Host.Find("PopupTeamBattleStart").FindBelow("BTN_Start")!);
        Host.Until(static () => GameManager.instance != null);
        if (!inArena)
            End();
        PlayToTheEnd();
        Host.Press("BTN_Ranking");
        Host.Until(() => Host.Shows("PopupQuestCompletedUI"));
        if (inArena)
            End();
        Host.Advance(2);
        Assert.False(Message.IsOpen);
        game.Press("PopupQuestCompletedUI", "BTN_OK");
        game.Agree();
        Host.Until(static () => World.Current.Scenes.Active == "Episode");

        void End() => Host.LetPass(TimeSpan.FromSeconds(Battle.SecondsLeft));
    }

    /// <summary>START was pressed in the last second: the server tells how many battles are free, but none begins any more.</summary>
    [Fact]
    public void WhoIsTooLateForABattleReadsSoOnce()
    {
        Join();
        Host.Press("BTN_Start");
        Host.Advance(1);
        Host.World.Background.Delay = 3;
        Host.Press(Host.Find("PopupTeamBattleStart").FindBelow("BTN_Start")!);
        Host.World.Background.Finish(TimeSpan.FromSeconds(30));
        Host.LetPass(TimeSpan.FromSeconds(Battle.SecondsLeft));
        game.Agree();
        Host.Until(static () => World.Current.Scenes.Active == "Episode");
        Assert.False(Message.IsOpen);
    }

    /// <summary>The lobby has greeted the player for long enough before it came to the result.</summary>
    [Fact]
    public void AFriendAmongThePrizesIsWelcomedAlsoAtTheNextVisit()
    {
        Join();
        NetworkManager.instance.sendPacket<ToC_teambattlestart>(new ToS_teambattlestart { charCode = User.userCharCode },
            static _ => NetworkManager.instance.sendPacket<ToC_teambattleend>(new ToS_teambattleend { score = 95_000 }, static reply => Battle.myRank = reply.ranking!.rank));
        Host.Until(static () => Battle.myRank > 0);
        Host.LetPass(TimeSpan.FromSeconds(Battle.SecondsLeft));
        game.GoTo("Episode");
        game.EnterLobby(until: "PopupTeamBattleResult");
        game.Press("PopupTeamBattleResult", "BTN_OK");
        Host.Until(() => Host.Shows("PopupGacha"));
    }

    /// <summary>Everybody takes part with the own best score, which only rises; the lead changes hands.</summary>
    [Fact]
    public void TheLeadChangesUntilTheEnd()
    {
        Join();
        List<string> leaders = [];
        long before = 0;
        for (var day = 0; day < 13; day++)
        {
            ToC_teambattlescene? scene = null;
            NetworkManager.instance.sendPacket<ToC_teambattlescene>(new ToS_teambattlescene(), reply => scene = reply);
            Host.Until(() => scene != null);
            var teams = scene!.teambattle!.scoreInfo!;
            Assert.Equal(1000, teams.Sum(static team => team.usercnt));
            Assert.True(teams.Sum(static team => team.avgscore) >= before);
            before = teams.Sum(static team => team.avgscore);
            leaders.Add(teams.MaxBy(static team => team.avgscore)!.teamCharcode);
            Host.Pause(TimeSpan.FromHours(12));
            Host.Advance(12);
        }
        Assert.InRange(leaders.Zip(leaders.Skip(1)).Count(static pair => pair.First != pair.Second), 2, 4);
    }

    void Join()
    {
        NetworkManager.instance.sendPacket<ToC_teambattleselectteam>(new ToS_teambattleselectteam { teamCharCode = "C_QJ01_001" }, static _ => Battle.team = "C_QJ01_001");
        Host.Until(static () => Battle.team != "");
        game.GoTo("TeamBattle");
        Host.Advance(1);
    }

    void UseUpFreeBattles()
    {
        while (Battle.leftCnt > 0)
        {
            NetworkManager.instance.sendPacket<ToC_teambattlestart>(new ToS_teambattlestart { charCode = User.userCharCode }, static reply => Battle.leftCnt = reply.left);
            Host.Until(static () => NetworkManager.instance.sendPacketCount == 0);
        }
    }

    /// <summary>Nobody draws; the time runs out.</summary>
    void PlayToTheEnd()
    {
        Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        game.Draw(3);
        Host.Until(() => Host.Shows("ContinuePopupTeamBattle"), seconds: 300);
        Host.Advance(1);
        Host.Press("BTN_No");
        Host.Until(() => Host.Shows("PopupTeamBattleClear"), seconds: 60);
        Host.Advance(1);
    }
}
