using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>The cheer-up event as a player with ten friends meets it.</summary>
public sealed class CheerUpTests : PlayedTests
{
    static readonly string[] friends = ["QZ", "QJ", "QW", "QD", "QX", "QF"];

    public CheerUpTests()
    {
        game.Server.OpenEvent("EV_CHEERUP_01");
        foreach (var friend in friends)
        {
            game.Server.Give(User.userID, "CHAR", $"C_{friend}01_001", 1);
            game.Server.Give(User.userID, "CHAR", $"C_{friend}01_003", 1);
        }
    }

    [Fact]
    public void WhoDoesntJoinFindsTheInvitationAtTheButton()
    {
        game.EnterLobby(until: "PopupCheerUpStart");
        game.Press("PopupCheerUpStart", "BTN_Close");
        game.GoTo("Episode");
        Host.Until(() =>
        {
            Assert.False(Host.Shows("PopupCheerUpStart"));
            PopupManager.instance.closeAllPopup();
            return UIManager.instance.isEndLoungePacket;
        });
        GameEvents.Current.Enter("EV_CHEERUP");
        game.Press("PopupCheerUpStart", "BTN_Start");
        Host.Until(() => World.Current.Scenes.Active == "CheerUp");
    }

    [Fact]
    public void GimoLeadsThroughTheFirstRoundToAGift()
    {
        game.GoTo("CheerUp");
        Follow("BTN_Cheer");
        Follow("BTN_Close");
        Follow("BTN_RoundStart");
        Follow("BTN_GameStart");
        Host.Until(() => World.Current.Scenes.Active == "Ingame" && Host.Shows("PopupCheerUpTuto"));
        Assert.Equal(GameState.GS_BEGIN, GameManager.instance!.stage.gameState);
        Listen(until: () => !Host.Shows("PopupCheerUpTuto"));
        // Fever time comes, and is explained.
        game.Draw(40, until: () => Host.Shows("PopupCheerUpTuto"));
        Listen(until: () => Host.Shows("ContinuePopupTeamBattle"));
        Assert.Equal("CU_FEVER", CheerUpState.Now.m_cheerUpTutoGroup);
        EndRound();
        Follow("BTN_Close");
        Follow("BTN_Mask");
        Follow("BTN_Close");

        var rubies = User.userRuby;
        Host.Until(() => Host.Shows("OBJ_Reward"));
        Host.Advance(1);
        // An answer that is lost doesn't take the gift away.
        game.Refuse(() => Host.Press(Below("OBJ_Reward", "BTN_Reward")));
        Host.Press(Below("OBJ_Reward", "BTN_Reward"));
        Host.Until(() => !Host.Shows("PopupCheerUpTuto"));
        Assert.Equal(rubies + 5, User.userRuby);
        Assert.False(PopupManager.instance.EscapeLock.Up);

        CheerUpState.Now.m_cheerUpTutoGroup = "";
        game.GoTo("CheerUp");
        Assert.False(Host.Shows("PopupCheerUpTuto"));
        Assert.Equal("ROUND 2", Below("BTN_Start", "TXT_Start").Get<ZNLabel>()!.Printed);
    }

    [Fact]
    public void ARoundIsTriedAgainForABetterScore()
    {
        Enter();
        Host.Press("BTN_Start");
        Host.Until(() => Host.Shows("PopupCheerUpGameStart"));
        Assert.True(Below("PopupCheerUpGameStart", "TXT_Free").ActiveInHierarchy);
        var friend = PanelCheerUpMain.instance.Team.In(1)!;
        Host.Press(Below("PopupCheerUpGameStart", "BTN_Start"));
        EndRound();

        // The deal has all boosters that the player lacks.
        Host.Press("BTN_Retry");
        Host.Until(() => Host.Shows("PopupCheerUpChance"));
        Assert.Equal($"{3 + 4 + 5 + 4 + 7}", Host.Find<PopupCheerUpChance>().m_priceLabel.Printed);
        Host.Press("BTN_Buy");
        Host.Until(() => World.Current.Scenes.Active == "Ingame" && !Host.Shows("PopupCheerUpClear") && GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        Assert.Equal(50 - 23, User.userRuby);
        Assert.Equal((4, friend.totalPercent), (GameManager.instance!.stage.start.Boosters.Count, GameManager.instance.stage.start.CheerUpBonusPercent));
        EndRound();

        // From now on only rubies help.
        Assert.False(Host.Shows("OBJ_Chance"));
        Host.Press("BTN_Retry");
        Host.Until(() => Host.Shows("PopupCheerUpGameStart"));
        Host.Advance(1);
        Assert.False(Host.Shows("PopupCheerUpClear"));
        Assert.Equal("5", Host.Find<PopupCheerUpGameStart>().m_rubyCostLabel.Printed);
        game.Refuse(() => Host.Press(Below("PopupCheerUpGameStart", "BTN_Start")));
        Host.Press(Below("PopupCheerUpGameStart", "BTN_Start"));
        game.Agree();
        Host.Until(static () => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        Assert.Equal(50 - 23 - 5, User.userRuby);
        EndRound();

        // Who lacks a heart finds the friends who may send one behind the round.
        Host.Press("BTN_Next");
        Host.Until(() => Host.Shows("PopupCheerUpGameStart"));
        Host.Advance(1);
        User.userHeart = 0;
        Host.Press(Below("PopupCheerUpGameStart", "BTN_Start"));
        Host.Press("BTN_MoveFriend");
        Host.Until(() => Host.Shows("PopupFriendRank"));
        Assert.Equal("CheerUp", World.Current.Scenes.Active);
        Assert.Equal(2, PanelCheerUpMain.instance.CheerSceneData.roundNo);
    }

    /// <summary>A change that the server didn't hear of changes nothing, and the next one goes where it should.</summary>
    [Fact]
    public void FriendsChangePlaces()
    {
        Enter();
        var team = PanelCheerUpMain.instance.Team;
        var (first, last) = (team.In(1)!.charCode, team.In(10)!.charCode);
        Host.Press("BTN_Cheer");
        Host.Advance(1);
        Host.Press("BTN_Change");
        Host.Advance(1);
        Host.Press("TB_Characters", row: 9, "BTN_Select");
        Host.Step(2);
        game.Refuse(() => Host.Press(Below("PopupCheerUpCheeringChange", "BTN_Change")));
        Assert.Equal(first, team.In(1)!.charCode);
        Host.Press(Below("PopupCheerUpCheeringChange", "BTN_Change"));
        Host.Advance(1);
        Assert.Equal((last, first), (team.In(1)!.charCode, team.In(10)!.charCode));

        // The next captain begins when the time of this one is over.
        Host.Press(Below("PopupCheerUpCheeringChange", "BTN_Close"));
        Assert.Equal("QW", CheerUpState.Now.m_cheerLeaderType);
        var before = team.BuddysScore["QZ"];
        Host.Pause(TimeSpan.FromDays(1));
        Host.Advance(70);
        Assert.Equal(("QZ", 2 * before), (CheerUpState.Now.m_cheerLeaderType, team.BuddysScore["QZ"]));
    }

    [Fact]
    public void PointsAndMasksBringGiftsAndASetItsGrade()
    {
        Enter();
        var team = PanelCheerUpMain.instance.Team.RoundCharList.ToList();
        game.Server.Give(User.userID, "HEART_FREE_APPLY", "HEART_APPLY_30M", 1);
        foreach (var friend in team)
        {
            NetworkManager.instance.sendPacket(new ToS_cheerupstart { roundNo = friend.roundNo, charCode = friend.charCode });
            Host.Advance(1);
            NetworkManager.instance.sendPacket(new ToS_cheerupend { score = 9_000, mask = 25 });
            Host.Advance(1);
        }
        Enter();
        Assert.Equal(("90,000", "START SET 2"), (Host.Find<PopupCheerUpComplete>().m_scoreLabel.Printed, Host.Find<PopupCheerUpComplete>().m_buttonLabel.Printed));
        Host.Press("BTN_Again");
        Host.Advance(1);

        Host.Press("BTN_Mask");
        game.Press("PopupCheerUpKavuMask", "BTN_Get");
        game.Press("PopupCommonReward", "BTN_OK");
        var masks = Host.Find<PopupCheerUpKavuMask>();
        Assert.Equal(("0/250", "1/3", "1/10", false), (masks.m_maskCountLabel.Printed, masks.m_boxCountLabel.Printed, masks.m_specialCountLabel.Printed, masks.m_getBtn.IsEnabled));
        game.Press("PopupCheerUpKavuMask", "BTN_Close");

        // Three rivals are passed, and the last of them brings a friend.
        Host.Advance(1);
        for (var gift = 1; gift <= 3; gift++)
        {
            Host.Press("BTN_Reward");
            if (gift < 3)
                game.Press("PopupCommonReward", "BTN_OK");
            Host.Advance(1);
        }
        Host.Until(() => Host.Shows("PopupGacha"));
        Host.Advance(5);
        PopupManager.instance.closeAllPopup();
        Host.Until(() => PopupManager.instance.loading == null && Host.Shows("BTN_Reward") && PanelCheerUpMain.instance.CheerSceneData.rival == 3);
        Assert.Equal("40,000", Host.Find<CheerUpStartButton>().m_startBadgeLabel.Printed.Split(' ')[0]);
    }

    [Fact]
    public void AFriendWhoWasWonHelpsTheTeamAtOnce()
    {
        const string Friend = "C_QZ01_002";
        Enter();
        var team = PanelCheerUpMain.instance.Team;
        var before = team.BuddysScore["QZ"];
        team.Take(new EventReward { rewardType = "CHAR", rewardCode = Friend, friend = new() { charCode = Friend, level = 20 } });
        Assert.Contains(team.All(), static friend => friend.charCode == Friend);
        Assert.Equal(before + 2, team.BuddysScore["QZ"], tolerance: 0.01);
    }

    /// <summary>What was won can still be taken, but no round begins any more.</summary>
    [Fact]
    public void AfterTheEndTheRoundsAreClosed()
    {
        Enter();
        Host.Pause(TimeSpan.FromDays(7));
        Enter();
        Assert.Equal("The event is over.\nSee you next time!", Host.Find("PopupSystem").GetBelow<PopupSystem>()!.Object.GetAllBelow<ZNLabel>().Find(static label => label.labelKey == "ERROR_EVENT_END")?.Printed);
        game.Agree();
        Assert.Equal((false, false, false), (Below("Panel_Main", "BTN_Start").Get<ZNButton>()!.IsEnabled, Host.Shows("OBJ_Timer"), Host.Shows("OBJ_VezzoSpeech")));
        Host.Press("BTN_Rank");
        Host.Advance(1);
        Assert.Equal(100, Host.Find<PopupCheerUpRank>().m_top100Table.cellCount);
    }

    void Enter()
    {
        CheerUpState.Now.m_cheerUpTutoGroup = "CU_END";
        game.GoTo("CheerUp");
        Host.Advance(1);
    }

    /// <summary>Listens to GIMO and presses the button that he points at.</summary>
    void Follow(string button)
    {
        Host.Until(() => Host.Shows("PopupCheerUpTuto") && PopupManager.instance.loading == null);
        Listen(until: () => Host.Shows("IMG_Hand"));
        Host.Press(Below("Copies", button));
        Host.Advance(0.5f);
    }

    void Listen(Func<bool> until)
    {
        while (!until())
        {
            Host.Press(Vector2.Zero);
            Host.Step(2);
        }
    }

    /// <summary>Lets the time run out and wants no more of it.</summary>
    void EndRound()
    {
        Host.Until(() => Host.Shows("ContinuePopupTeamBattle"), seconds: 200);
        Host.Advance(1);
        Host.Press("BTN_No");
        Host.Until(() => Host.Shows("PopupCheerUpClear"));
        Host.Advance(1);
    }

    SceneObject Below(string screen, string name) => Host.Find(screen).FindBelow(name)!;
}
