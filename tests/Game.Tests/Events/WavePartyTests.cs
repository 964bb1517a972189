using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Waves and the friends that they bring, played on a real server.</summary>
public sealed class WavePartyTests : PlayedTests
{
    bool isWaveDone;

    public WavePartyTests() => game.Server.OpenEvent("EV_WAVE_01");

    [Fact]
    public void AWaveWinsItsFriendAndTheNextOneIsOfferedByItself()
    {
        game.EnterLobby(until: "PopupWaveStart");
        game.Press("PopupWaveStart", "BTN_Ok");
        game.Press("PopupWaveEvent", "BTN_Start");
        Assert.Equal(("GET QZ!", "QZ WAVE", "0/14"), (Text("BTN_Start"), Host.Text("OBJ_Title"), Text("TXT_Count")));

        // After a lost stage the wave begins again.
        var play = new ServedStage(game, ServedStage.Short, PlayMode.Wave);
        play.Lose();
        play.Press("BTN_No");
        Assert.True(Host.Shows("TXT_WaveContinueComment"));
        play.Press("BTN_No");
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal("QZ WAVE", Host.Text("OBJ_Title"));
        game.Press("PopupGameStart", "BTN_Close");
        game.Press("PopupWaveEvent", "BTN_Close");

        // The friend whom a wave has won steps out before the party goes on.
        play = new ServedStage(game, ServedStage.Easy, PlayMode.Wave);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Next");
        Host.Until(() => Host.Shows("PopupGacha"));
        Host.Advance(5);
        PopupManager.instance.closeAllPopup();
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal(("PUMO WAVE", "GET PUMO!", "1/14"), (Host.Text("OBJ_Title"), Text("BTN_Start"), Text("TXT_Count")));
        game.EnterLobby();
        Assert.False(Host.Shows("PopupWaveEvent"));

        // The third friend is still away: nothing is said about it while a gift shows.
        NetworkManager.instance.sendPacket<ToC_wavestart>(new ToS_wavestart { charCode = User.userCharCode }, ClearStage);
        Host.Until(() => isWaveDone);
        AfterPlay.Begin("EV_WAVE");
        game.GoTo("Episode");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal(("GET NIBBET!", false), (Text("BTN_Start"), Message.IsOpen));
    }

    [Fact]
    public void WhenThePartyEndsItsGiftsAreSeenBeforeTheGoodbye()
    {
        game.EnterLobby(until: "PopupWaveStart");
        game.Press("PopupWaveStart", "BTN_Ok");
        Host.Until(() => Host.Shows("PopupWaveEvent"));
        for (var wave = 1; wave <= 2; wave++)
        {
            isWaveDone = false;
            NetworkManager.instance.sendPacket<ToC_wavestart>(new ToS_wavestart { charCode = User.userCharCode }, ClearStage);
            Host.Until(() => isWaveDone);
        }
        AfterPlay.Begin("EV_WAVE");
        game.GoTo("Episode");
        Host.Until(() => Host.Shows("PopupWaveEvent"));
        Host.LetPass(TimeSpan.FromSeconds(WavePartyEvent.Record.Now!.SecondsLeft));
        Host.Until(() => Host.Shows("PopupCommonReward") || Message.IsOpen);
        Assert.False(Message.IsOpen);
    }

    /// <summary>A gift of the party leads to the mailbox while the next start is already offered.</summary>
    [Fact]
    public void ABoosterFromTheMailboxCanBeTakenAlongAtOnce()
    {
        game.EnterLobby(until: "PopupWaveStart");
        game.Press("PopupWaveStart", "BTN_Ok");
        game.Press("PopupWaveEvent", "BTN_Start");
        game.Server.Mail(User.userID, "BOOST", "BS_ADDTURN", 1);
        Mailbox.sendMailbox();
        game.Press("PopupMailBoxList", "BTN_AllAccept");
        Host.Until(() => Host.Find("Booster1").Get<ItemSetting>()!.itemCount == 1);
    }

    void ClearStage(ToC_UBase before)
    {
        isWaveDone = before is ToC_waveend { nextStage: null };
        if (!isWaveDone)
            NetworkManager.instance.sendPacket<ToC_waveend>(new ToS_waveend { missionFlag = 1 }, ClearStage);
    }

    string Text(string name) => Host.Find("PopupWaveEvent").FindBelow(name)!.GetBelow<ZNLabel>()!.Printed;
}
