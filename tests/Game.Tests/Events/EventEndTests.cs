using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The time of an event runs out while the player is there.</summary>
public sealed class EventEndTests : PlayedTests
{
    /// <summary>Each with what was opened last, and whether its screen has prizes after the end.</summary>
    /// <param name="starts">Whether START is pressed in the last second.</param>
    [Theory]
    [InlineData("EV_WAVE", "PopupWaveEvent", "BTN_Start", "PopupGameStart", false)]
    [InlineData("EV_WAVEDECO", "PopupWaveDecoEvent", "BTN_Tip", "PopupWaveDecoTip", false)]
    [InlineData("EV_WAVE2", "Wave2", "OBJ_Wave2Stage1", "PopupGameStart", false)]
    [InlineData("EV_SEASON", "Season", "Plate", "PopupSeasonEventStart", false)]
    [InlineData("EV_FIZZOGUN1", "PopupFizzoGunEvent", "BTN_GetGun", "PopupGameStart", true)]
    [InlineData("EV_MINIGAME", "PopupMiniGameSnakeEvent", "BTN_GetCoin", "PopupMiniGameSnakeCoin", true)]
    [InlineData("EV_AZIT", "Azit", "BTN_Start", "PopupGameStart", true)]
    [InlineData("EV_AZIT", "Azit", "BTN_Start", "PopupGameStart", true, true)]
    public void OneGoodbyeAndNothingThatCouldOnlyBeRefused(string name, string screen, string button, string opened, bool stays, bool starts = false)
    {
        game.Server.OpenEvent(name);
        game.EnterLobby();
        GameEvents.Current.Enter(name);
        Host.Until(static () => PopupManager.instance.openPopups.Count > 0);
        Host.Advance(1);
        PopupManager.instance.openPopups[^1].Get<Invitation>()!.Clicked_Join();
        game.Press(screen, button);
        Host.Until(() => Host.Shows(opened));

        if (!starts)
            Message.Tell("POP_BUY_COMPLETE");
        Host.LetPass(TimeSpan.FromSeconds(SecondsLeft(name)));
        if (starts)
            Host.Press(Host.Find(opened).GetBelow<StartButton>()!.Object);
        else
        {
            // The news can be read first.
            Host.Advance(3);
            Assert.True(Host.Shows(opened));
            game.Agree();
        }
        Host.Until(static () => Message.IsOpen);
        Assert.False(Host.Shows(opened));
        game.Agree();
        Host.Advance(5);
        Assert.DoesNotContain(" over", Message.IsOpen ? Host.Text("PopupSystem") : "");
        Assert.Equal(stays, Host.Shows(screen));
        Assert.True(stays || SceneManager.instance.GetRunningSceneName() == "Episode");
    }

    /// <summary>What it has won counts; no other one follows.</summary>
    [Theory]
    [InlineData("EV_SEASON", PlayMode.Season)]
    [InlineData("EV_AZIT", PlayMode.Azit)]
    public void APlayMayOutlastItsEvent(string name, PlayMode mode)
    {
        game.Server.OpenEvent(name);
        game.EnterLobby();
        var play = new ServedStage(game, ServedStage.Easy, mode);
        Host.LetPass(TimeSpan.FromSeconds(SecondsLeft(name)));
        play.Draw();
        play.Press("Btn_Next");
        Host.Until(() => Message.IsOpen || Host.Shows("BTN_Next"));
        if (Message.IsOpen)
            game.Agree();
        Host.Until(() => Host.Shows("BTN_Next"));
        Assert.Equal((StageMode.Now.LeaveCaption, false), (Host.Find<ClearUI>().txt_Next.labelKey, Host.Find<ClearUI>().btn_Retry.IsEnabled));
        play.Press("BTN_Next");
        Host.Until(static () => Message.IsOpen);
        Assert.Contains("is over", Host.Text("PopupSystem"));
        game.Agree();
        play.ArrivesIn(mode == PlayMode.Azit ? "Azit" : "Episode");
    }

    /// <summary>START was pressed in the last second, and the answer comes after the end.</summary>
    [Fact]
    public void APlayThatWasStartedInTimeBeginsWithoutAGoodbye()
    {
        game.Server.OpenEvent("EV_AZIT");
        game.EnterLobby();
        game.GoTo("Azit");
        Host.Advance(2);
        Host.Press("BTN_Start");
        Host.Until(() => Host.Shows("PopupGameStart"));
        Host.Advance(1);
        Host.World.Background.Delay = 3;
        Host.Press(Host.Find("PopupGameStart").GetBelow<StartButton>()!.Object);
        Host.World.Background.Finish(TimeSpan.FromSeconds(30));
        Host.LetPass(TimeSpan.FromSeconds(SecondsLeft("EV_AZIT")));
        Host.Until(static () =>
        {
            Assert.False(Message.IsOpen);
            return GameManager.instance != null;
        });
    }

    static long SecondsLeft(string name) => ((Timed)GameEvents.Current.Find(name)!.Record.Running!).SecondsLeft;
}
