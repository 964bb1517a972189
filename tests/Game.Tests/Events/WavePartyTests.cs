using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Waves and the friends that they bring, played on a real server.</summary>
public sealed class WavePartyTests : IDisposable
{
    readonly PlayedGame game = new();

    public WavePartyTests() => game.Server.OpenEvent("EV_WAVE_01");

    HeadlessHost Host => game.Host;

    public void Dispose() => game.Dispose();

    [Fact]
    public void AWaveWinsItsFriendAndTheNextOneIsOfferedByItself()
    {
        game.EnterLobby(until: "PopupWaveStart");
        game.Press("PopupWaveStart", "BTN_Ok");
        game.Press("PopupWaveEvent", "BTN_Start");
        Assert.Equal(("GET QZ!", "QZ WAVE", "0/16"), (Text("BTN_Start"), Host.Text("OBJ_Title"), Text("TXT_Count")));

        // After a lost stage the wave begins again.
        var play = new ServedStage(game, ServedStage.Short, PlayMode.Wave);
        play.Lose();
        play.Press("BTN_No");
        play.Press("BTN_No");
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal("QZ WAVE", Host.Text("OBJ_Title"));
        game.Press("PopupGameStart", "BTN_Close");
        game.Press("PopupWaveEvent", "BTN_Close");

        Ride();
        game.EnterLobby();
        Host.Press("WaveEventBtn");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal(("WAVE REWARD", "GET PUMO!", "2/16"), (Host.Text("TXT_Title"), Text("BTN_Start"), Text("TXT_Count")));
        game.Press("PopupCommonReward", "BTN_GiftBox");
        Host.Until(() => Host.Shows("PopupMailBoxList"));
    }

    string Text(string name) => Host.Find("PopupWaveEvent").FindBelow(name)!.GetBelow<ZNLabel>()!.Printed;

    /// <summary>Finishes the present wave without playing it.</summary>
    void Ride()
    {
        var isOver = false;
        NetworkManager.instance.sendPacket<ToC_wavestart>(new ToS_wavestart { charCode = GlobalDataManager.UserData.userCharCode }, _ => Clear());
        Host.Until(() => isOver);

        void Clear() => NetworkManager.instance.sendPacket<ToC_waveend>(new ToS_waveend { missionFlag = 1 }, reply =>
        {
            isOver = reply.nextStage == null;
            if (!isOver)
                Clear();
        });
    }
}
