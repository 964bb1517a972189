using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>A player decorates a room, from the lobby and back.</summary>
public sealed class RoomTests : PlayedTests
{
    const string Boat = "deco_sea_01_06_boat", Books = "deco_hom_01_06_books";

    public RoomTests()
    {
        // The package greets only once.
        Host.World.Services.Preferences.SetInt("RoomPackageOpen", 1);
        game.EnterLobby();
        game.Server.Enrich(GlobalDataManager.UserData.userID);
    }

    static RoomItem Room => PanelRoom.instance.m_roomItem;

    [Fact]
    public void ARoomIsHeldOpenedDecoratedAndLeft()
    {
        Hold(1.2f);
        Assert.Equal("Episode", Host.World.Scenes.Active);
        Assert.Equal(0, PopupManager.instance.frontGuardCount);
        Hold(1.4f);
        Host.Until(static () => World.Current.Scenes.Active == "Room" && PopupManager.instance.loading == null);
        Assert.True(Host.Shows("BTN_Package"));

        OpenShop(6);
        Assert.False(Host.Shows("OBJ_Char"));
        Choose(Boat);
        Assert.Equal((Boat, Books), (Shown(6), Held(6)));
        Host.Press("BTN_Restore");
        Assert.Equal(Books, Shown(6));
        Choose(Boat);
        Host.PressKey(Key.Escape);
        Host.Advance(0.5f);
        Assert.Equal((Books, true, true), (Shown(6), Host.Shows("OBJ_Char"), Host.Shows("BTN_Share")));

        // What was new has been seen by now, and what is owned lies at the end.
        OpenShop(6);
        Assert.False(Host.Shows("OBJ_Badge"));
        Assert.Equal(Books, Host.Find<UITableView>().GetCellList()[^1].Get<RoomBuyDecoItem>()!.DecoCode);
        Choose(Boat);
        Host.Press("BTN_Apply");
        Assert.Equal("400", Host.Text("BTN_Deco"));
        Host.Press("BTN_Deco");
        Host.Until(() => !Host.Shows("BTN_Apply"));
        Assert.Equal((Boat, StringHelper.toMonetaryString(GlobalDataManager.UserData.userDeco)), (Held(6), Host.Text("OBJ_DecoPoint")));

        Host.Press("BTN_Share");
        Host.Press(Host.Find("OBJ_TopUI").FindBelow("BTN_Share")!);
        Host.Until(() => Message.IsOpen);
        Host.Press("BTN_OK");
        Host.Until(() => Host.ShownFiles.Count == 1);
        Host.TakesPictures = false;
        Host.Press(Host.Find("OBJ_TopUI").FindBelow("BTN_Share")!);
        Host.Until(() => Message.IsOpen);
        Host.Press("BTN_OK");
        Host.PressKey(Key.Escape);
        Host.Advance(0.2f);
        Assert.True(Host.Shows("BTN_DecoHelp"));

        Host.Press("BTN_Close");
        Host.Until(() => Host.Shows("BTN_StageStart") && PopupManager.instance.loading == null);
        Assert.Equal(Boat, Host.Find<RoomPages>().GetRoom(0)!.m_roomData.areaList!.Find(static area => area.areaId == 6)!.decoCode);
    }

    /// <summary>Whoever misses only some of its pieces would pay more for the package.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(6, false)]
    [InlineData(9, false)]
    public void APackageIsOfferedWhileItSavesMoney(int owned, bool expected)
    {
        var package = MasterData.instance.GetRoomPackageData("RPG_ROOM_01")!;
        Assert.Equal(expected, RoomOffers.IsWorthIt(package, [.. package.Products().Take(owned)]));
    }

    /// <summary>Decorations of events aren't sold; they lead there while the right one runs.</summary>
    [Theory]
    [InlineData("EV_WAVEDECO", "A", "A", true)]
    [InlineData("EV_WAVEDECO", "A", "B", false)]
    [InlineData("EV_WAVEDECO", null, "A", false)]
    [InlineData("EV_FIZZOGUN2", "A", "A", true)]
    [InlineData("EV_FIZZOGUN1", "A", "A", false)]
    [InlineData("EV_UNKNOWN", "A", "B", true)]
    public void AnEventDecorationNeedsItsOwnRun(string type, string? running, string code, bool expected)
    {
        RoomMakeoverEvent.Record.Now = running == null ? null : new() { eventCode = running };
        BubbleBlasterEvent.Record.Now = running == null ? null : new() { eventType = "EV_FIZZOGUN2", eventCode = running };
        Assert.Equal(expected, DecorationEvents.IsRunning(new() { eventtype = type, eventcode = code }));
    }

    /// <summary>Another friend moves in; who lives here already can't be chosen.</summary>
    [Fact]
    public void AFriendMovesIn()
    {
        game.GoTo("Room", new BuyDecoration(new() { areaid = "10" }));
        var neighbour = Held(11);
        Host.Press("BTN_Grade");
        var cells = Host.Find<UITableView>().GetCellList().ToList();
        Assert.Contains(cells, cell => !cell.Get<ZNButton>()!.IsEnabled);
        Host.Press(cells.First(static cell => cell.Get<ZNButton>()!.IsEnabled));
        Host.Press("BTN_OK");
        Host.Until(() => !Host.Shows("TB_Buddy"));
        Assert.Equal((neighbour, Held(10)), (Held(11), Host.Find("Area10").GetBelow<FigureView>()!.Object.Name));
    }

    /// <summary>A coupon brings a whole set, which is put up with one touch.</summary>
    [Fact]
    public void AWonSetIsPutUpAtOnce()
    {
        var coupon = PopupManager.instance.Open<PopupCoupon>();
        coupon.input.Text = "SEABREEZE";
        coupon.onOkayBtn();
        Host.Until(() => Host.Shows("BTN_Set"));
        Assert.Equal("SET FOR ROOM 1!", Host.Find<PopupRewardRoomPackage>().m_titleLabel[0].Printed);
        Host.Press("BTN_Set");
        Host.Until(static () => World.Current.Scenes.Active == "Room" && PopupManager.instance.loading == null);
        Assert.Equal((Boat, false), (Held(6), Host.Shows("BTN_Package")));
    }

    void Hold(float seconds)
    {
        var room = Host.Find("BTN_EditRoom").WorldPosition;
        Host.World.Input.Press(room);
        Host.Advance(seconds);
        Host.World.Input.Release(room);
        Host.Step(2);
    }

    void OpenShop(int area)
    {
        Host.Press(Host.Find("Area" + area).FindBelow("BTN_Change")!);
        Host.Until(() => Host.Shows("BTN_Apply") && Host.Find("OBJ_Board").FindBelow("BTN_Close")!.Active);
    }

    void Choose(string code)
    {
        Host.Press(Host.Find<PopupRoomBuyDeco>().GetBuyDecoItem(code, out _)!.Object);
        Assert.Equal(code, Shown(6));
    }

    /// <summary>The picture in an area.</summary>
    static string Shown(int area) => Room.GetDecoItem(area)!.m_decoSprite.SpriteName;

    /// <summary>What stands there as far as the room knows.</summary>
    static string Held(int area) => PanelRoom.instance.RoomData.areaList!.Find(held => held.areaId == area)!.decoCode;
}
