using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A climb through the hideout, played on a real server.</summary>
public sealed class HideoutTests : PlayedTests
{
    public HideoutTests() => game.Server.OpenEvent("EV_AZIT");

    [Fact]
    public void AClearedFloorBringsLikesAPlaceAndTheNextFloor()
    {
        game.EnterLobby(until: "PopupAzitStart");
        Press("BTN_Start");
        Host.Until(() => Host.Shows("GD_Floor") && PopupManager.instance.loading == null);
        Assert.Equal(("DAY 1, F1", true), (Host.Text("BTN_Start"), Host.Shows("OBJ_Empty")));
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Azit);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_Next");
        Host.Until(() => Host.Shows("PopupAzitLikeget"));
        Assert.Equal(("x5", "0"), (Host.Find<PopupAzitLikeget>().m_likeNumLabel.Printed, OwnLikes));
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal(("DAY 1, FLOOR 2", "5", false), (Host.Text("OBJ_Title"), OwnLikes, Host.Shows("OBJ_Empty")));
    }

    [Fact]
    public void AFriendFromTheRankingTakesTheLift()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        Enter();
        Clear(floor: 1);
        Enter();
        Host.Advance(6);
        Host.Press(Host.Find("GD_Rank").FindBelow("BTN_Char")!);
        Press("BTN_Use");
        Press("BTN_OK");
        Press("BTN_OK");
        var chosen = User.userCharCode;
        Press("BTN_Start");
        Assert.Equal((chosen, chosen), (TeamSlots.Playing, Host.Find<PopupGameStart>().team.Front?.charCode));
    }

    [Fact]
    public void ADoneDayIsPaidOnceAndTheNextOneBegins()
    {
        Enter();
        for (var floor = 1; floor <= 6; floor++)
            Clear(floor);
        var coins = User.userCoin;
        game.GoTo("Azit");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal(("DAY 1 DONE!", coins + 1000), (Host.Text("TXT_Title"), User.userCoin));
        Press("BTN_OK");
        Press("BTN_Day");
        // The likes of the day have filled a part of the gauge.
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal("HIDEOUT", Host.Text("TXT_Title"));
        Press("BTN_OK");
        Assert.Equal(("DAY 2, F1", "35"), (Host.Text("BTN_Start"), OwnLikes));

        Enter();
        Assert.Equal((0, "DAY 2, F1"), (PopupManager.instance.openPopups.Count, Host.Text("BTN_Start")));
        Press("BTN_Reward");
        Assert.Equal("x500", Host.Find<PopupAzitReward>().list_DayComplete[0].txt_ItemCount.Printed);
    }

    [Fact]
    public void WhenItEndsWhileLikesComeInTheyAreCountedFirst()
    {
        game.EnterLobby();
        Enter();
        Clear(floor: 1);
        game.GoTo("Azit");
        Host.Until(() => Host.Shows("PopupAzitLikeget"));
        Host.LetPass(TimeSpan.FromSeconds(HideoutEvent.Record.Now!.SecondsLeft));
        Host.Until(static () => Message.IsOpen);
        Assert.Equal("5", OwnLikes);
    }

    string OwnLikes => Host.Find("OBJ_MyRank").FindBelow("TXT_Like")!.Get<ZNLabel>()!.Printed;

    void Enter()
    {
        game.GoTo("Azit");
        Host.Advance(2);
    }

    void Press(string button)
    {
        Host.Until(() => Host.Shows(button));
        Host.Advance(1);
        Host.Press(button);
        Host.Advance(1);
    }

    /// <summary>Clears a floor without playing it.</summary>
    void Clear(int floor)
    {
        var cleared = false;
        NetworkManager.instance.sendPacket<ToC_azitstart>(new ToS_azitstart { stage = floor, charCode = User.userCharCode },
            _ => NetworkManager.instance.sendPacket<ToC_azitend>(new ToS_azitend { missionFlag = 1 }, _ => cleared = true));
        Host.Until(() => cleared);
        Host.Advance(10);
    }
}
