using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A room gets its new look with the help of collections, played on a real server.</summary>
public sealed class RoomMakeoverTests : PlayedTests
{
    public RoomMakeoverTests()
    {
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        game.Server.OpenEvent("EV_WAVEDECO_01");
        game.EnterLobby(until: "PopupWaveDecoStart");
        game.Press("PopupWaveDecoStart", "BTN_Ok");
        Host.Until(() => Host.Shows("PopupWaveDecoEvent"));
    }

    static (string, string) Slots => (MakeoverState.Now.m_wedCollectionSlot1, MakeoverState.Now.m_wedCollectionSlot2);

    [Fact]
    public void ACollectionHelpsInOneSlotAndMoreWhenItHasGrown()
    {
        Assert.Equal(("START 1/9", "Turns +0", "Points/line: 10 (+0)"), (Host.Text("TXT_Start"), Host.Text("TXT_Turn"), Host.Text("TXT_ActivePoint")));
        game.Press("PopupWaveDecoEvent", "BTN_Turn");
        game.Press("PopupWaveDecoCollection", "BTN_Auto");
        Assert.Equal(("CHARSET_07", ""), Slots);
        game.Press("PopupWaveDecoCollection", "BTN_Auto");
        game.Agree();

        // It moves to the other slot, unless the server can't hear of it.
        game.Press("PopupWaveDecoCollection", "BTN_TabPoint");
        Assert.True(Host.Shows("OBJ_Use"));
        Check();
        game.Refuse(() => game.Agree());
        Assert.Equal(("CHARSET_07", ""), Slots);
        Check();
        game.Agree();
        Host.Until(static () => Slots == ("", "CHARSET_07"));
        Assert.Equal("Points/line +1", Host.Text("TXT_BadgePoint"));

        Host.Press("TB_Collection", row: 0, "Cha_Item_1");
        game.Press("PopupCharacterDetail", "BTN_Potion");
        Host.Until(() => Host.Shows("PopupPotionUse"));
        var potion = Host.Find<PopupPotionUse>().list_PotionItem[2];
        potion.BtnPress_Plus();
        Host.Advance(10);
        potion.BtnRelease_Plus();
        game.Press("PopupPotionUse", "BTN_Use");
        game.Press("PopupPotionUse", "BTN_Close");
        game.Press("PopupCharacterDetail", "BTN_Ok");
        Assert.Equal("Points/line +3", Host.Text("TXT_BadgePoint"));
        game.Press("PopupWaveDecoCollection", "BTN_Close");
        Assert.Equal(("Turns +0", "Points/line: 13 (+3)"), (Host.Text("TXT_Turn"), Host.Text("TXT_ActivePoint")));

        void Check()
        {
            Host.Press("TB_Collection", row: 0, "BTN_Check");
            Host.Advance(0.5f);
        }
    }

    [Fact]
    public void AfterAStageTheRoomShowsAgain()
    {
        // A battle came before.
        PlayState.Now.stageType = Puzzle.STAGETYPE.TEAMBATTLE;
        game.Refuse(() => game.Press("PopupWaveDecoEvent", "BTN_Start"));
        game.Press("PopupWaveDecoEvent", "BTN_Start");
        Host.Until(static () => GameManager.instance?.stage is { gameState: Puzzle.GameState.GS_PLAY });
        Assert.Equal(("EpisodeM1_1", 1, Puzzle.STAGETYPE.NORMAL),
            (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex, GameManager.instance!.stage.start.StageType));

        var play = new ServedStage(game, ServedStage.Easy, PlayMode.WaveDeco);
        play.Draw();
        // The decoration leads to the player's own room, and the lobby then back to the makeover.
        game.Press("PopupCommonReward", "BTN_Deco");
        play.ArrivesIn("Room");
        game.EnterLobby(until: "PopupWaveDecoEvent");
        Assert.Equal("START 2/9", Host.Text("TXT_Start"));
    }
}
