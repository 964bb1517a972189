using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The jigsaw, laid on a real server.</summary>
public sealed class JigsawTests : PlayedTests
{
    public JigsawTests() => game.Server.OpenEvent("EV_WAVE2_01");

    [Fact]
    public void AClearedWaveBringsItsPieceItsFriendAndTheNextWave()
    {
        game.EnterLobby(until: "PopupWave2Start");
        Host.Press("BTN_Ok");
        Host.Until(() => Host.Shows("OBJ_Wave2Stage1") && PopupManager.instance is { loading: null, frontGuardCount: 0 });
        Tap(wave: 2);
        Assert.False(Host.Shows("PopupGameStart"));
        Tap(wave: 1);
        Assert.Equal("NIBBET: ROUND 1", Host.Text("OBJ_Title"));

        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Wave2);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Next");
        Host.Until(() => Host.Shows("OBJ_Dimmed"));
        Assert.Equal(0, Laid);
        Host.Until(() => Host.Shows("PopupGacha"));
        Assert.Equal(1, Laid);
        PopupManager.instance.closeAllPopup();
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal("PUMO: ROUND 1", Host.Text("OBJ_Title"));
        PopupManager.instance.closeAllPopup();
        Host.Advance(1);
        Tap(wave: 1);
        Assert.Equal("You already have this piece.\nFinish the picture to replay it.", Host.Text("PopupSystem"));
    }

    [Fact]
    public void AFinishedPictureKeepsItsDayAndItsWavesCanBePlayedOnceMore()
    {
        game.EnterLobby();
        for (var wave = 1; wave <= 7; wave++)
            Clear(wave);
        game.GoTo("Wave2");
        Host.Advance(2);
        Assert.Equal((7, 0), (Laid, PopupManager.instance.openPopups.Count));
        Host.Press("BTN_Photo");
        var date = Host.Text("TXT_Date");
        Assert.StartsWith("Finished ", date);
        Host.LetPass(TimeSpan.FromDays(1));
        Host.Advance(1);
        Host.Press("BTN_Ok");
        Host.Advance(1);
        Host.Press("BTN_Photo");
        Assert.Equal(date, Host.Text("TXT_Date"));
        Host.Advance(1);
        Host.Press("BTN_Ok");

        Clear(1);
        game.GoTo("Wave2");
        Host.Advance(2);
        Tap(wave: 1);
        Assert.Equal("NIBBET\nYou've won it all here!", Host.Text("PopupSystem"));
        game.Agree();
        Tap(wave: 2);
        Assert.Equal("PUMO: ROUND 2", Host.Text("OBJ_Title"));

        // The event ends while the start popup shows.
        Host.LetPass(TimeSpan.FromDays(7));
        Host.Press("BTN_Start");
        game.Agree();
        Host.Until(static () => SceneManager.instance.GetRunningSceneName() == "Episode");
    }

    [Fact]
    public void TheEndWaitsUntilANewFriendWasSeen()
    {
        game.EnterLobby();
        game.GoTo("Wave2");
        Host.Advance(2);
        Tap(wave: 1);
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Wave2);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Next");
        Host.Until(() => Host.Shows("PopupGacha"));
        Host.LetPass(TimeSpan.FromSeconds(JigsawEvent.Record.Now!.SecondsLeft));
        Host.Advance(3);
        PopupManager.instance.closeAllPopup();
        game.Agree();
        Host.Until(static () => SceneManager.instance.GetRunningSceneName() == "Episode");
    }

    int Laid => Host.Find("OBJ_Pieces").Children.Count(static piece => piece.Active);

    void Tap(int wave)
    {
        Host.Press(Host.Find($"OBJ_Wave2Stage{wave}").FindBelow("Plate")!);
        Host.Advance(1);
    }

    /// <summary>Clears all stages of a wave without playing them, when the hearts have come back.</summary>
    void Clear(int wave)
    {
        var cleared = false;
        Host.LetPass(TimeSpan.FromHours(3));
        NetworkManager.instance.sendPacket<ToC_wave2start>(new ToS_wave2start { waveOrder = wave, charCode = User.userCharCode }, _ => End());
        Host.Until(() => cleared);
        Host.Advance(10);

        void End() => NetworkManager.instance.sendPacket<ToC_wave2end>(new ToS_wave2end { missionFlag = 1 }, reply =>
        {
            cleared = reply.nextStageInfo == null;
            if (!cleared)
                End();
        });
    }
}
