using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The snake event as a player meets it.</summary>
public sealed class SnakeTests : PlayedTests
{
    SnakeGameMain Main => Host.Find<SnakeGameMain>();

    [Fact]
    public void FromTheInvitationOverARunToAGift()
    {
        Host.World.LooksRandom = new(1);
        game.Server.OpenEvent("EV_MINIGAME");
        game.GoTo("Episode");
        game.Press("PopupMiniGameSnakeStart", "BTN_Start");
        Host.Until(() => Host.Shows("PopupMiniGameSnakeEvent"));
        Host.Advance(1);
        var coins = User.userCoin;
        Assert.Equal(3600, coins);

        // Double medals for rubies, then the run.
        Host.Press("BTN_Start");
        Host.Press("BTN_OK");
        Host.Advance(1);
        Host.Press("BTN_BuffBuy");
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Advance(1);
        Host.Press("BTN_Start");
        Host.Until(() => Host.World.FindActive<SnakeGameMain>() is { m_state: SnakeGameState.PLAY });
        Assert.Equal((coins - 200, 50 - 12), (User.userCoin, User.userRuby));

        // The run waits while a message lies over it.
        Host.PressKey(Key.W);
        Message.Tell("MG_ALERT_END");
        Host.Advance(20);
        Assert.True(Main.Run!.IsPlaying);
        Host.Press("BTN_OK");
        Crash(medals: 20);
        Host.Press("BTN_OuchClose");
        // The back key belongs to the message that lies over the offer.
        Message.Ask(static () => { }, "MG_CONFIRM_TIME");
        Host.Step(2);
        Host.PressBack();
        Assert.Equal(SnakeGameState.CONTINUE_UI, Main.m_state);
        Host.Advance(1);
        Assert.Equal("9", Host.Text("TXT_ContinueRuby"));
        Host.Press("BTN_Continue");
        Host.Until(() => Main.m_state == SnakeGameState.PLAY);
        Assert.Equal(50 - 12 - 9, User.userRuby);

        Crash(medals: 0);
        Host.Press("BTN_OuchClose");
        Host.PressBack();
        var medals = Main.Run!.Medals;
        Assert.Equal($"x{medals * 3}", Host.Find("OBJ_x3").Get<SnakeChanceOffer>()!.txt_MedalCount.Printed);
        Host.Press(Host.Find("OBJ_x3").FindBelow("BTN_Buy")!);
        Host.Until(() => Host.Shows("GameOverUI"));
        Assert.Equal((medals * 3, 50 - 12 - 9 - 9), (User.userMedal, User.userRuby));
        Assert.Equal($"{medals * 3}", Host.Text("TXT_Score"));

        Host.Press("BTN_Close");
        Host.Until(() => Host.Shows("PopupMiniGameSnakeEvent") && !PopupManager.instance.FrontGuard.Up);
        Host.Advance(1);
        Host.Press("BTN_Gift");
        Host.Advance(1);
        Host.Press(Host.Find<PopupMiniGameSnakeGift>().m_gifts.GetCellList()[1].FindBelow("BTN_Purchase")!);
        Host.Until(() => Host.Shows("BTN_OK"));
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal(coins - 200 + 300, User.userCoin);
        Assert.Equal(medals * 3 - 30, User.userMedal);
    }

    /// <summary>Between two runs there are ways to coins, and the bar with the currencies goes again.</summary>
    [Fact]
    public void WhoHasSpentAllCoinsFindsSomeInTheSceneOfTheRun()
    {
        game.Server.OpenEvent("EV_MINIGAME");
        game.EnterLobby();
        game.Server.Give(User.userID, "COIN", "COIN", 250 - User.userCoin);
        game.GoTo("Snake");
        Host.Until(() => Main.m_state == SnakeGameState.PLAY);
        Assert.Equal(50, User.userCoin);
        Crash(medals: 0);
        Host.Press("BTN_OuchClose");
        while (Main.m_state is SnakeGameState.CONTINUE_UI or SnakeGameState.CHANCE_UI)
            Host.PressBack();
        Host.Until(() => Host.Shows("GameOverUI"));

        Host.Press("BTN_Restart");
        game.Agree();
        game.Press(nameof(PopupMiniGameSnakeCoin), "BTN_CoinShop");
        Host.Until(() => Host.Shows(nameof(PopupGoods)));
        Assert.True(PopupManager.instance.panelUITop!.Object.ActiveInHierarchy);
        game.Press(nameof(PopupGoods), "BTN_Close");
        game.Press(nameof(PopupMiniGameSnakeCoin), "BTN_ClearStage");
        game.Agree();
        game.Press(nameof(PopupGameStart), "BTN_Close");
        Host.Advance(1);
        Assert.False(PopupManager.instance.panelUITop!.Object.ActiveInHierarchy);

        Host.Press("BTN_Restart");
        game.Agree();
        game.Press(nameof(PopupMiniGameSnakeCoin), "BTN_Ad");
        Host.Until(() => Host.World.FindActive<PopupAd>() is { btn_Take.IsEnabled: true });
        Host.Press(Host.Find<PopupAd>().btn_Take.Object);
        Host.Until(() => !Host.Shows(nameof(PopupMiniGameSnakeCoin)));
        Host.Advance(1);
        Assert.False(PopupManager.instance.panelUITop!.Object.ActiveInHierarchy);
        Assert.True(User.userCoin >= 200);
        Host.Press("BTN_Restart");
        Host.Until(() => Host.World.FindActive<SnakeGameMain>() is { m_state: SnakeGameState.PLAY });
    }

    /// <summary>The server doesn't answer as it should: the player can try again or leave.</summary>
    [Theory]
    [InlineData("minigamestart")]
    [InlineData("minigameend")]
    public void NobodyIsLockedInARunThatCannotBeReported(string operation)
    {
        game.Server.OpenEvent("EV_MINIGAME");
        game.Server.Faults.Always(Fault.Refused, operation);
        SceneManager.instance.ChangeScene("Snake");
        if (operation == "minigameend")
        {
            Host.Until(() => Host.World.FindActive<SnakeGameMain>() is { m_state: SnakeGameState.PLAY });
            Crash(medals: 1);
            Host.Press("BTN_OuchClose");
            Host.PressBack();
            Host.PressBack();
        }
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Answer("BTN_OK");
            Answer("BTN_OK");
        }
        Answer("BTN_OK");
        game.Server.Faults.Reset();
        Answer("BTN_Close");
        Host.Until(static () => World.Current.Scenes.Active == "Episode" && PopupManager.instance.loading == null);
    }

    /// <summary>The window closes at the crash, at the offer to go on or after the ad, or the line breaks for good.</summary>
    [Theory]
    [InlineData(SnakeGameState.GAMEOVER, Fault.None, 1)]
    [InlineData(SnakeGameState.CHANCE_UI, Fault.None, 1)]
    [InlineData(SnakeGameState.GAMEOVER_UI, Fault.Trouble, 2)]
    [InlineData(SnakeGameState.GAMEOVER_UI, Fault.Lost, 2)]
    [InlineData(SnakeGameState.GAMEOVER_UI, Fault.ReplyLost, 2)]
    public void TheMedalsAreSafeFromTheCrashOn(SnakeGameState until, Fault fault, int times)
    {
        game.Server.OpenEvent("EV_MINIGAME");
        game.EnterLobby();
        game.GoTo("Snake");
        Host.Until(() => Main.m_state == SnakeGameState.PLAY);
        Crash(medals: 5);
        var medals = Main.Run!.Medals * times;
        if (until != SnakeGameState.GAMEOVER)
        {
            Main.Refuse();
            Host.Advance(1);
        }
        if (until == SnakeGameState.GAMEOVER_UI)
        {
            game.Server.Faults.Always(fault, "minigameend");
            Main.End(isChance2x: true);
            game.ReadAll();
            game.Server.Faults.Reset();
        }
        game.GoTo("Episode");
        Host.Until(() => Host.Shows("PopupSystem"));
        Assert.Contains($"Medals for you: {medals}!", Host.Text("PopupSystem"));
        game.EnterLobby();
        PopupMiniGameSnakeEvent.Ask();
        Host.Until(() => Host.Shows("PopupMiniGameSnakeEvent"));
        Assert.Equal(medals, User.userMedal);
    }

    [Fact]
    public void ARunWaitsForWhoIsInAnotherWindow()
    {
        game.Server.OpenEvent("EV_MINIGAME");
        game.GoTo("Snake");
        Host.Until(() => Main.m_state == SnakeGameState.PLAY);
        Host.PressKey(Key.W);
        Host.Advance(0.5f);
        Host.World.Input.SetWindowFocus(false);
        Host.Advance(20);
        Host.World.Input.SetWindowFocus(true);
        Host.Advance(20);
        Assert.True(Main.Run!.IsPlaying && Main.m_controllerAniObj.Active);
        Host.PressKey(Key.W);
        Assert.False(Main.m_controllerAniObj.Active);
        Host.Until(() => !Main.Run!.IsPlaying);
    }

    void Answer(string button)
    {
        Host.Until(() => Host.Shows("PopupSystem") && !PopupManager.instance.FrontGuard.Up);
        Host.Press(Host.Find("PopupSystem").FindBelow(found => found.Name == button && found.ActiveInHierarchy)!);
    }

    /// <summary>Collects some medals, then runs straight on.</summary>
    void Crash(int medals)
    {
        Host.PressKey(Key.W);
        var run = Main.Run!;
        while (run.Medals < medals && run.IsPlaying)
        {
            var playing = Host.World.Routines.Start(SnakeTrial.Play(1));
            Host.Until(() => !playing.Running);
        }
        Host.Until(() => !run.IsPlaying);
        Host.Until(() => Host.Shows("BTN_OuchClose") && Main.m_ouchCloseBtn.IsEnabled);
        Assert.NotEqual("", Host.Text("TXT_Ouch"));
    }
}
