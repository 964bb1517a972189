using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>FIZZO's booth, played on a real server.</summary>
public sealed class BubbleBlasterTests : PlayedTests
{
    public BubbleBlasterTests() => game.Server.OpenEvent("EV_GUN_01");

    [Fact]
    public void BlastersAreGivenShotBoughtAndWon()
    {
        game.EnterLobby(until: "PopupFizzoGunStart");
        Assert.Equal("x3", Host.Text("TXT_Gun"));
        Press("BTN_Ok");
        Host.Until(() => Host.Shows("PopupFizzoGunEvent"));
        Assert.Equal(("3", true, false), (Guns, Host.Shows("OBJ_NoRank"), Host.Shows("BTN_Buyx1")));

        Press("BTN_Shootx1");
        Host.Until(() => Host.Shows("PopupFizzoGunResult"));
        Press("BTN_Ok");
        Host.Until(() => !Host.Shows("PopupFizzoGunResult"));
        Assert.Equal(("2", "1/26", false), (Guns, Host.Text("TXT_Gauge"), Host.Shows("OBJ_NoRank")));

        Press("BTN_Shootx9");
        Host.Until(() => Host.Shows("PopupBuyItem"));
        Host.Advance(1);
        Host.Press(Host.Find<PopupBuyItem>().buyItems[2].Object);
        Host.Until(() => Host.Shows("SelectBuyItemUI"));
        Host.Advance(1);
        Host.Press(Host.Find("SelectBuyItemUI").FindBelow("BTN_Buy")!);
        game.Agree();
        Assert.Equal("13", Guns);

        Press("BTN_GetGun");
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal("BUBBLE BLASTER", Host.Text("OBJ_Title"));
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.FizzoGun);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Next");
        // The blasters fly to the button, the booth opens, and the next stage is offered.
        Host.Until(() => Host.Shows("PopupFlyingObject"));
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal("15", Guns);
    }

    /// <summary>Every way out of a shot gives the screen back to the player.</summary>
    [Fact]
    public void AFailedShotAndALostReplyLockNobodyOut()
    {
        game.EnterLobby();
        PopupFizzoGunEvent.Ask();
        Host.Until(() => Host.Shows("PopupFizzoGunEvent"));
        Host.Advance(1);
        game.Refuse(() => Host.Press("BTN_Shootx1"));
        Assert.Equal(("3", 0), (Guns, PopupManager.instance.frontGuardCount));

        Press("BTN_Shootx1");
        Host.Until(() => Host.Shows("PopupFizzoGunResult"));
        Host.Advance(1);
        game.Refuse(() => Host.Press("BTN_Ok"));
        Host.Until(() => PopupManager.instance.openPopups.Count == 0);
        Assert.Equal((0, false), (PopupManager.instance.frontGuardCount, PopupManager.instance.EscapeLock.Up));
    }

    [Fact]
    public void AfterTheEndTheLeagueIsPaidAndCanStillBeSeen()
    {
        game.EnterLobby();
        PopupFizzoGunEvent.Ask();
        Press("BTN_Shootx1");
        Press("BTN_Ok");
        Host.Until(() => !Host.Shows("PopupFizzoGunResult"));

        Host.LetPass(TimeSpan.FromDays(7));
        game.EnterLobby(until: "PopupCommonReward");
        Assert.Matches(@"BLASTER NO\. \d+!", Host.Text("TXT_Title"));
        game.EnterLobby();
        Assert.Equal("Finished", Host.Text("FizzoGunEventBtn"));
        Host.Press("FizzoGunEventBtn");
        Host.Until(() => Host.Shows("PopupFizzoGunEvent"));
        var booth = Host.Find<PopupFizzoGunEvent>();
        Assert.Equal((false, false, false, "1/26"), (booth.btn_Shootx1.IsEnabled, booth.btn_GetGun.IsEnabled, Host.Shows("OBJ_Timer"), booth.txt_Gauge.Printed));
    }

    [Fact]
    public void TheEndWaitsUntilTheLastShotWasSeen()
    {
        game.EnterLobby();
        PopupFizzoGunEvent.Ask();
        Press("BTN_Shootx1");
        Host.Advance(0.5f);
        Host.LetPass(TimeSpan.FromSeconds(BubbleBlasterEvent.Record.Now!.SecondsLeft));
        Host.Until(() => Host.Shows("PopupFizzoGunResult"));
        Host.Advance(3);
        Assert.False(Message.IsOpen);
        Press("BTN_Ok");
        Host.Until(static () => Message.IsOpen);
        Assert.Equal("1/26", Host.Text("TXT_Gauge"));
    }

    [Fact]
    public void NobodyLeavesBeforeTheGiftsOfTheGaugeShow()
    {
        game.EnterLobby();
        game.Server.Give(User.userID, "EV_FIZZOGUN", "EV_FIZZOGUN", 9);
        PopupFizzoGunEvent.Ask();
        Press("BTN_Shootx9");
        Press("BTN_Ok");
        Host.Until(() => !Host.Shows("PopupFizzoGunResult"));
        Host.Press(Host.Find("PopupFizzoGunEvent").FindBelow("BTN_Close")!.WorldPosition);
        Host.Until(() => Host.Shows("PopupCommonReward"));
    }

    /// <summary>Skins without a moving figure show pictures of what was hit.</summary>
    [Fact]
    public void ATapSkipsTheFilmOfABigHit()
    {
        game.EnterLobby();
        PopupFizzoGunEvent.Ask();
        Host.Until(() => Host.Shows("PopupFizzoGunEvent"));
        Host.Advance(1);
        var (film, volume) = (Host.Find<PopupFizzoGunEvent>().film, SoundManager.instance.GetBGMVolume());
        var playing = Host.World.Routines.Start(film.Play(BubbleBlasterEvent.Skin("EV_GUN_01", "main")));
        Host.Advance(2);
        Assert.Equal((true, 0.3f), (PopupManager.instance.EscapeLock.Up, SoundManager.instance.GetBGMVolume()));
        Assert.True(Host.Shows("IMG_Result"));
        Host.Press("BTN_ResultSkip");
        Host.Until(() => !playing.Running);
        Assert.Equal((false, volume, false), (PopupManager.instance.EscapeLock.Up, SoundManager.instance.GetBGMVolume(), Host.Shows("OBJ_Result")));
    }

    string Guns => Host.Find<PopupFizzoGunEvent>().txt_Gun.Printed;

    void Press(string button)
    {
        Host.Until(() => Host.Shows(button));
        Host.Advance(1);
        Host.Press(button);
    }
}
