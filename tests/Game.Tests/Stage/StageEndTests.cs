using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Server;
using Zuno.Tables;

namespace Zuno.Game.Tests;

/// <summary>Plays are lost, bought back, won and left, in every mode and on a bad line.</summary>
public class StageEndTests
{
    [Fact]
    public void AWonStageLeadsToTheNextOne()
    {
        using var play = new ServedStage(ServedStage.Easy);
        play.Draw();
        play.Press("Btn_Next");
        Assert.Equal("STAGE 1", play.Host.Text("TXT_StageNum"));
        play.Press("BTN_Next");
        play.ArrivesIn("Episode");
        play.Host.Until(() => PopupManager.instance.FindOpenPopup<PopupGameStart>() != null);
        Assert.Equal(1, GlobalDataManager.UserData.userCurStage);
        Assert.Single(play.Replies.OfType<ToC_stageresult>());
    }

    /// <summary>A tap hurries the bonuses of a won stage, and costs none of them.</summary>
    [Fact]
    public void ATapHurriesTheBonuses()
    {
        var (patient, hurried) = (Win(taps: false), Win(taps: true));
        Assert.Equal(patient.Score, hurried.Score);
        Assert.InRange(hurried.Seconds / patient.Seconds, 0.3, 0.6);

        static (float Score, double Seconds) Win(bool taps)
        {
            using var play = new ServedStage(ServedStage.Easy);
            play.Draw();
            play.Host.Until(() => play.Stage.finish.IsPaying);
            var since = play.World.Time.RealNow;
            if (taps)
                play.Host.Press(System.Numerics.Vector2.Zero);
            play.Host.Until(() => play.Stage.finish.IsPaid);
            var seconds = play.World.Time.RealNow - since;
            play.Host.Until(() => play.Host.Shows("Btn_Next"));
            Assert.Equal(1, play.World.Time.Scale);
            return (play.Stage.statistics.lastScore, seconds);
        }
    }

    /// <summary>The reward on the result is what the stage brought, whatever was bought in it.</summary>
    [Fact]
    public void AnItemBoughtInAStageLeavesItsRewardAlone()
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, "IT_SGLBLOCK");
        ItemStock.Tell(new ItemInfo { itemCode = "IT_SGLBLOCK" });
        play.World.FindActive<BottomUI>()!.refreshItemBtn();
        foreach (var button in (ReadOnlySpan<string>)["Item0Btn", "Item2", "BTN_Buy", "BTN_OK", "BTN_Close"])
            play.Press(button);
        var coins = GlobalDataManager.UserData.userCoin;
        play.Draw();
        play.Press("Btn_Next");
        var won = GlobalDataManager.UserData.userCoin - coins;
        Assert.True(won > 0);
        Assert.Equal($"x{won}", play.World.FindActive<ClearUI>()!.txt_RewardNum.Printed);
    }

    /// <summary>The first two guided stages are won one after the other, without a screen between them.</summary>
    [Fact]
    public void AGuidedStageLeadsIntoTheNext()
    {
        using var play = new ServedStage(ServedStage.Easy);
        GlobalDataManager.tutorialPlayKey = "TUTO_PLAY_01";
        (GlobalDataManager.UserData.userMaxStage, GlobalDataManager.UserData.userCurStage) = (0, 0);
        play.Draw();
        play.Press("Btn_Next");
        play.Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        Assert.Equal(("Episode1", 2), (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex));
        GlobalDataManager.tutorialPlayKey = "TUTO_PLAY_02";
        play.Stage.statistics.MissionGoalCount = 1;
        for (var i = 0; i < 20 && !play.Stage.finish.IsWon; i++)
            play.Draw();
        Assert.True(play.Stage.finish.IsWon);
    }

    /// <summary>A friend who learns nothing more until its limit is broken shows a lock, one who knows everything "MAX".</summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1, true, false)]
    [InlineData(2, true, true)]
    public void TheBannerTellsHowFarAFriendHasGrown(int growth, bool atLimit, bool isWhole)
    {
        using var play = new ServedStage(ServedStage.Easy);
        var data = MasterData.instance;
        var breaks = growth == 2 ? data.GetCharGradeData(1)!.limitcount : 0;
        var learned = growth == 0 ? 0 : Enumerable.Range(0, 10_000).Select(static step => step * 50)
            .First(exp => GOHelper.GetShownLevel(exp, 1) >= data.getMaxLv(1, breaks) + (isWhole ? 0 : 1));
        var banner = play.World.FindActive<ClearFailScreen>()!;
        banner.showClearScreen(new() { charCode = "C_QZ01_001", tierNo = 1, breakCount = breaks, prevExp = learned, exp = learned }, static () => { });
        Assert.Equal((atLimit, atLimit && !isWhole, atLimit && isWhole),
            (banner.obj_max.Active, banner.img_MaxLock.ActiveInHierarchy, banner.txt_Max.Object.ActiveInHierarchy));
    }

    /// <summary>The result shows what the player can buy for a room. More than fit side by side wander by.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void AWonStageShowsDecorationsToBuy(int count, bool wander)
    {
        using var play = new ServedStage(ServedStage.Easy);
        var room = new RoomData { roomId = 1, decoList = [] };
        GlobalDataManager.UserData.userDeco = int.MaxValue;
        var offers = RoomOffers.Affordable(room);
        offers.ForEach(static row => row.costcount2 = 0);
        room.decoList.AddRange(offers.Skip(count).Select(static row => row.decocode));
        GlobalDataManager.roomList = [room];
        play.Draw();
        play.Press("Btn_Next");
        play.Host.Until(() => play.Host.Shows("Deco2"));
        var place = play.Host.Find("Deco2").Position;
        play.Host.Advance(3);
        Assert.Equal((wander, wander), (play.Host.Find("Deco2").Position != place, play.Host.Shows("Deco4")));
    }

    [Fact]
    public void AWonStageIsPlayedAgain()
    {
        using var play = new ServedStage(ServedStage.Easy);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Retry");
        play.Host.Until(() => PopupManager.instance.FindOpenPopup<PopupGameStart>() != null);
        play.Press("BTN_Close");
        play.ArrivesIn("Episode");
    }

    /// <summary>Friends may send hearts to a player who has none for another try.</summary>
    [Fact]
    public void WhoAsksForFriendsAfterAStageFindsThemInTheLobby()
    {
        using var play = new ServedStage(ServedStage.Easy);
        play.Draw();
        play.Press("Btn_Next");
        TeamSlots.Set(2, GlobalDataManager.UserData.userCharCode);
        play.Press("BTN_Retry");
        play.Host.Until(() => play.Host.Shows(nameof(PopupGameStart)) && !PopupManager.instance.FrontGuard.Up);
        (GlobalDataManager.UserData.userMaxStage, GlobalDataManager.UserData.userHeart) = (30, 0);
        play.Press("BTN_Start");
        play.Press("BTN_MoveFriend");
        play.ArrivesIn("Episode");
        play.Host.Until(() => play.Host.Shows(nameof(PopupFriendRank)));
    }

    /// <summary>The stage of the special quest is played again for it, too.</summary>
    [Fact]
    public void AnotherTryCountsForTheSameQuest()
    {
        using var play = new ServedStage(ServedStage.Easy);
        PlayState.Now.isGameStartFromSpecialQuest = true;
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Retry");
        play.Host.Until(() => play.Host.Shows(nameof(PopupGameStart)));
        Assert.Equal("SPECIAL QUEST", play.Host.Find<PopupGameStart>().txt_StageNum.Printed.ToUpperInvariant());
    }

    [Fact]
    public void ALostStageGoesOnForRubies()
    {
        using var play = new ServedStage(ServedStage.Short);
        var rubies = GlobalDataManager.UserData.userRuby;
        play.Lose();
        play.Press("BTN_Continue");
        play.Host.Until(() => play.Stage.gameState == GameState.GS_PLAY);
        Assert.Equal((rubies - 9, 5, 1), (GlobalDataManager.UserData.userRuby, play.Stage.statistics.RemainTurnCount, PlayState.Now.continueCount));
        play.Draw();
        Assert.Equal(4, play.Stage.statistics.RemainTurnCount);
        Assert.Empty(play.Replies.OfType<ToC_stageresult>());
    }

    /// <summary>The hammer makes room on a full board, and then turns are missing.</summary>
    [Fact]
    public void TwoContinuesMayFollowAtOnce()
    {
        using var play = new ServedStage(ServedStage.Short);
        (GlobalDataManager.cbuContinueBuffTime, GlobalDataManager.cbuStartTime) = (3600, play.World.Time.UnixNow);
        play.Stage.statistics.RemainTurnCount = 0;
        play.Stage.ends.GameEnd(EndReason.NoRoom);
        foreach (var button in (ReadOnlySpan<string>)["Btn_Next", "BTN_Continue", "BTN_Okay", "Btn_Next", "BTN_Continue"])
        {
            play.Host.Until(() => play.Host.Shows(button));
            play.Host.Press(button);
        }
        play.Host.Until(() => play.Stage.gameState == GameState.GS_PLAY);
        Assert.Equal(2, PlayState.Now.continueCount);

        // The gift for a comeback still pays one of the next play.
        new StartedStage(0, 0, 0).Enter("");
        Assert.True(PlayState.Now.freeContinueBuffTime > 0);
    }

    /// <summary>The back key refuses the offer, but not while friends guide a new player.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("TUTO_PLAY_01", true)]
    public void TheBackKeyRefusesAContinue(string tour, bool stays)
    {
        using var play = new ServedStage(ServedStage.Short);
        play.Lose();
        GlobalDataManager.tutorialPlayKey = tour;
        play.Host.PressBack();
        play.Host.Advance(0.5f);
        Assert.Equal(stays, play.Host.Shows("ContinuePopup"));
    }

    [Fact]
    public void AContinueThatCostsNothingIsABoughtOne()
    {
        using var play = new ServedStage(ServedStage.Short);
        MasterData.instance.GetNRStageData("NR_CONTINUE_COST_01")!.costcount = 0;
        play.Lose();
        play.Press("BTN_Continue");
        play.Host.Until(() => play.Stage.gameState == GameState.GS_PLAY);
        Assert.False(PlayState.Now.cbuIsFreeContinue);
    }

    [Fact]
    public void AnAdBringsALostStageBackOnce()
    {
        using var play = new ServedStage(ServedStage.Short);
        play.Lose();
        play.Press("BTN_TryAgain");
        play.Press("BTN_Ad");
        play.Host.Advance(6);
        play.Press("BTN_Take");
        play.Host.Until(() => play.Stage.gameState == GameState.GS_PLAY);
        while (!play.Host.Shows("Btn_Next"))
            play.Draw();
        // Who only watches is led on, and one press is enough for the next try.
        play.Press("BTN_TryAgain");
        play.Host.Until(() => play.Host.Shows(nameof(PopupGameStart)));
    }

    [Theory]
    [InlineData(PlayMode.Normal, "Episode")]
    [InlineData(PlayMode.Season, "Season")]
    [InlineData(PlayMode.Azit, "Azit")]
    [InlineData(PlayMode.FizzoGun, "Episode")]
    [InlineData(PlayMode.Wave, "Episode")]
    [InlineData(PlayMode.Wave2, "Episode")]
    [InlineData(PlayMode.ZnChallenge, "Episode")]
    [InlineData(PlayMode.WaveDeco, "Episode")]
    public void WhoWantsNoContinueReturnsToTheSceneOfTheMode(PlayMode mode, string scene)
    {
        GiveUpAfterAFail(mode, scene, refused: false);
        GiveUpAfterAFail(mode, scene, refused: true);
    }

    [Theory]
    [InlineData(PlayMode.TeamBattle)]
    [InlineData(PlayMode.CheerUp)]
    public void ATimedStageOffersTimeAndThenReportsItsScore(PlayMode mode)
    {
        using var play = new ServedStage(ServedStage.Short.Replace("blocks 60", "time 10"), mode);
        play.Host.Until(() => play.Host.Shows("ContinuePopupTeamBattle"), seconds: 200);
        play.Press("BTN_No");
        var (result, leave) = mode == PlayMode.CheerUp ? ("PopupCheerUpClear", "BTN_Close") : ("PopupTeamBattleClear", "BTN_Ranking");
        play.Host.Until(() => play.Host.Shows(result));
        play.Host.Press(play.Host.Find(result).FindBelow(leave)!);
        play.ArrivesIn($"{mode}");
        Assert.Single(play.Replies, static reply => reply is ToC_teambattleend or ToC_cheerupend);
    }

    [Theory]
    [InlineData(PlayMode.Season, "Season")]
    [InlineData(PlayMode.Azit, "Azit")]
    [InlineData(PlayMode.FizzoGun, "Episode")]
    [InlineData(PlayMode.ZnChallenge, "Episode")]
    [InlineData(PlayMode.WaveDeco, "Room")]
    public void EveryModeShowsWhatAWonStageBrought(PlayMode mode, string scene)
    {
        using var play = new ServedStage(ServedStage.Easy, mode);
        play.Draw();
        play.Host.Until(() => play.Host.Shows("Btn_Next") || play.Host.Shows("BTN_Next") || GameManager.instance == null, seconds: 60);
        if (play.Host.Shows("Btn_Next"))
            play.Press("Btn_Next");
        // What was won besides shows before or above the result.
        play.Host.Advance(2);
        if (play.Host.Shows("BTN_OK"))
            play.Press("BTN_OK");
        // A decoration leads to the room that it is for.
        play.Press(play.Host.Shows("BTN_Deco") ? "BTN_Deco" : "BTN_Next");
        play.ArrivesIn(scene);
    }

    [Theory]
    [InlineData(PlayMode.Wave)]
    [InlineData(PlayMode.Wave2)]
    public void ARunGoesOnWithItsNextStageAtOnce(PlayMode mode)
    {
        using var play = new ServedStage(ServedStage.Easy, mode);
        play.BeginsRun();
        play.Draw();
        play.Host.Until(() => RunState.Now.waveStage != null);
        Assert.Equal(1, RunState.Now.waveStage!.index);
        Assert.False(play.Host.Shows("Btn_Next"));
    }

    [Theory]
    [InlineData(PlayMode.Wave, "Episode")]
    [InlineData(PlayMode.Azit, "Azit")]
    public void WhenTheContinuesAreUsedUpTheNextFailureEndsThePlay(PlayMode mode, string scene)
    {
        using var play = new ServedStage(ServedStage.Short, mode);
        play.Lose();
        play.Press("BTN_Continue");
        play.Host.Until(() => play.Stage.gameState == GameState.GS_PLAY);
        PlayState.Now.b_ForceFail = true;
        while (!play.Host.Shows("Btn_Next"))
            play.Draw();
        play.Press("Btn_Next");
        if (play.Host.Shows("BTN_OK"))
            play.Press("BTN_OK");
        play.ArrivesIn(scene);
    }

    [Fact]
    public void WhoIsStillBeingShownTheGameJustTriesAgain()
    {
        using var play = new ServedStage(ServedStage.Short);
        GlobalDataManager.tutorialPlayKey = "TUTO_PLAY_02";
        play.Lose();
        play.Host.Until(() => play.Host.Shows("BTN_TryAgain"));
        Assert.Equal((true, false), (play.Host.Shows("TXT_Comfort"), play.Host.Shows("BTN_Continue")));
    }

    [Fact]
    public void AContinueThatFailsCanBeBoughtAgain()
    {
        using var play = new ServedStage(ServedStage.Short);
        play.Lose();
        play.Faults.Set(Fault.Refused, 1);
        play.Press("BTN_Continue");
        play.Press("BTN_OK");
        play.Faults.Reset();
        play.Press("BTN_Continue");
        play.Host.Until(() => play.Stage.gameState == GameState.GS_PLAY);
    }

    /// <summary>A win is told again when the line breaks, and at once, with its whole bonus, when the window is closed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWinIsNeverLost(bool closes)
    {
        using var play = new ServedStage(ServedStage.Easy);
        var tries = 0;
        play.Faults.Hits = operation => operation == "stageresult" && tries++ == 0;
        play.Faults.Set(Fault.Lost, closes ? 0 : 1);
        play.Draw();
        play.Host.Until(() => play.Stage.ends.IsWinSure);
        if (closes)
        {
            play.World.RequestQuit();
            play.Host.Step(2);
        }
        else
        {
            play.Host.Until(() => play.Replies.OfType<ToC_stageresult>().Any());
        }
        Assert.True(play.Stage.finish.IsPaid);
        Assert.False(Message.IsOpen);
        Assert.Equal(1, play.Replies.OfType<ToC_stageresult>().Single().missionFlag);
    }

    /// <summary>The machine loses power while the bonus is paid, or the line breaks for good.</summary>
    /// <param name="hasGift">The result would have shown one.</param>
    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.Lost)]
    [InlineData(Fault.ReplyLost)]
    [InlineData(Fault.None, PlayMode.Season, true)]
    [InlineData(Fault.None, PlayMode.Wave, true)]
    public void AWinThatNobodyHeardOfCountsInTheNextLobby(Fault fault, PlayMode mode = PlayMode.Normal, bool hasGift = false)
    {
        var game = PlayedGame.InLobby();
        using var play = new ServedStage(game, ServedStage.Easy, mode);
        game.Server.Faults.Always(fault, "stageresult");
        play.Draw();
        play.Host.Until(() => play.Stage.finish.IsWon);
        if (fault != Fault.None)
            game.ReadAll();
        game.Server.Faults.Reset();
        game.GoTo("Episode");
        play.Host.Until(() => play.Host.Shows("PopupSystem"));
        Assert.Equal("Your last play counts, too!", play.Host.Text("PopupSystem"));
        Assert.Single(play.Replies, static reply => reply is ToC_stageresult { missionFlag: 1 } or ToC_seend { missionFlag: 1 });
        game.Agree();
        Assert.Equal(hasGift, play.Host.Shows(nameof(PopupCommonReward)));
        game.GoTo("Episode");
        Assert.False(Message.IsOpen);
    }

    /// <summary>The way out of an event's stage leads to the event, not to the lobby.</summary>
    [Fact]
    public void AWinThatCouldNotBeToldCountsWhereTheStageLeadsTo()
    {
        var game = new PlayedGame();
        game.Server.OpenEvent("EV_SEASON");
        game.EnterLobby();
        using var play = new ServedStage(game, ServedStage.Easy, PlayMode.Season);
        game.Server.Faults.Always(Fault.Refused, "seend");
        play.Draw();
        play.Host.Until(() => Message.IsOpen, seconds: 60);
        game.Server.Faults.Reset();
        play.ArrivesIn("Season");
        play.Host.Until(() => play.Replies.OfType<ToC_sescene>().Any());
        Assert.Equal(2, play.Replies.OfType<ToC_sescene>().Single().maxStage);
    }

    [Fact]
    public void AWinThatTheServerRefusesLeavesTheStage()
    {
        using var play = new ServedStage(ServedStage.Easy);
        play.Faults.Set(Fault.Refused, 1);
        play.Draw();
        play.Host.Until(() => play.Host.Shows("BTN_OK"), seconds: 60);
        play.Faults.Reset();
        play.ArrivesIn("Episode");
        // The player can still read why.
        play.Press("BTN_OK");
    }

    /// <summary>Refuses all that is offered. A server that doesn't take the report keeps nobody in the stage.</summary>
    static void GiveUpAfterAFail(PlayMode mode, string scene, bool refused)
    {
        using var play = new ServedStage(ServedStage.Short, mode);
        play.Lose();
        if (refused)
        {
            play.Faults.Hits = static operation => !operation.Contains("lounge");
            play.Faults.Set(Fault.Refused, 1);
        }
        for (var i = 0; i < 8 && GameManager.instance != null && play.World.Scenes.Active == "Ingame"; i++)
        {
            if (((string[])["BTN_OK", "BTN_No", "BTN_Close"]).FirstOrDefault(play.Host.Shows) is { } refusal)
                play.Press(refusal);
            else
                play.Host.Advance(0.5f);
        }
        play.ArrivesIn(scene);
        Assert.Equal(refused ? 0 : 1, play.Replies.Count(static reply => reply.GetType().Name.EndsWith("end") || reply is ToC_stageresult));
    }
}
