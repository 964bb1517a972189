using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>What was paid for with money reaches its owner once, whatever happens on the way, and the player reads what has come.</summary>
public sealed class PaidGoodsTests : PlayedTests
{
    public PaidGoodsTests()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
    }

    static string Store => Path.Combine(World.Current.Services.DataFolder, "store.json");

    static bool IsOwed => File.ReadAllLines(Store)[0] != "[]";

    /// <summary>The program goes on: nobody has to start it anew for the goods.</summary>
    [Theory]
    [InlineData(Fault.Trouble, "RUBY_01", "Rubies x30")]
    [InlineData(Fault.Refused, "RUBY_DIS30_00", "Rubies x45")]
    [InlineData(Fault.Lost, "PG_RUBY_01", "Ruby pouch")]
    [InlineData(Fault.ReplyLost, "RUBY_01", "Rubies x30")]
    [InlineData(Fault.ReplyLost, "PG_RUBY_01", "Ruby pouch")]
    [InlineData(Fault.ReplyLost, "ZNPASS_01_LV10", "Premium pass")]
    public void TheyComeOnceWithTheNextLobby(Fault fault, string code, string name)
    {
        var before = Owned();
        Buy(code, fault);
        game.GoTo("Episode");
        Read(name);
        Assert.False(IsOwed);
        Host.Until(static () => UIManager.instance.isEndLoungePacket || PopupManager.instance.openPopups.Count > 0);
        game.EnterLobby();
        var come = Owned();
        Assert.NotEqual(before, come);
        game.EnterLobby();
        Assert.Equal(come, Owned());
    }

    [Fact]
    public void AnotherPlayerOfTheDeviceDoesNotGetThem()
    {
        var (payer, rubies) = (User.mid, User.userRuby);
        Buy("RUBY_01", Fault.Trouble);
        game.LogIn("");
        game.EnterLobby();
        PopupGoods.Open(GoodsTableType.RUBY);
        Host.Advance(2);
        Assert.Equal((50, false, true), (User.userRuby, Message.IsOpen, IsOwed));
        game.LogIn(payer);
        game.GoTo("Episode");
        Read("Rubies x30");
        Assert.Equal(rubies + 30, User.userRuby);
    }

    /// <summary>Of a guest's game and that of an account one ends when the guest moves there.</summary>
    [Theory]
    [InlineData("BTN_Before")]
    [InlineData("BTN_Current")]
    public void TheyMoveWithTheirPlayerWhoseGameEnds(string kept)
    {
        var guest = User.mid;
        Host.World.Scenes.Add("Title", static () => new SceneObject("Title"));
        game.LogInAsAnn(LOGINTYPE.WEXA);
        NetworkManager.instance.sendPacket<ToC_prologend>(new ToS_prologend { charCode = "C_QY01_001" }, static _ => { });
        Host.Until(static () => NetworkManager.instance.sendPacketCount == 0);
        game.EnterLobby();
        if (kept == "BTN_Current")
            Buy("RUBY_01", Fault.Trouble);
        game.LogIn(guest);
        game.EnterLobby();
        if (kept == "BTN_Before")
            Buy("RUBY_01", Fault.Trouble);

        game.MoveToAnn(LOGINTYPE.WEXA, kept);
        game.Agree();
        Host.Until(() => Host.World.Scenes.Active == "Title");
        Assert.Equal(kept == "BTN_Current", User.mid == guest);
        game.GoTo("Episode");
        Read("Rubies x30");
        Assert.False(IsOwed);
    }

    /// <summary>A guest on another device gives the payer's account another game before the goods have come.</summary>
    [Fact]
    public void TheyMoveWithTheirAccount()
    {
        game.LogInAsAnn(LOGINTYPE.WEXA);
        game.EnterLobby();
        Buy("RUBY_01", Fault.Trouble);
        var ended = User.userID;
        game.LogIn("");
        game.LogInAsAnn(LOGINTYPE.WEXA, new() { userId = User.userID, endedId = ended });
        Assert.NotEqual(ended, User.userID);
        game.GoTo("Episode");
        Read("Rubies x30");
        Assert.False(IsOwed);
    }

    /// <summary>A second premium pass would bring nothing.</summary>
    [Theory]
    [InlineData("BTN_Buy")]
    [InlineData("BTN_BuyLv10")]
    public void WhoPressesAgainDoesNotPayAgain(string button)
    {
        PopupZnPass.Ask();
        Host.Until(() => Host.Shows("PopupZnPass"));
        Host.Find<PopupZnPass>().Clicked_Premium();
        Buy("ZNPASS_01_BASIC", Fault.Trouble);
        game.Press("PopupZnPassBuyPremium", button);
        Host.Until(() => Host.Shows("PopupZnPassOpenPremium"));
        Assert.Equal((false, false), (Host.Shows("PopupStore"), IsOwed));
        game.Press("PopupZnPassOpenPremium", "BTN_Ok");
        Host.Until(static () => PassRecord.IsPremium);
    }

    static object Owned() => (User.userRuby, UIManager.instance.newGiftCount, PassRecord.Now?.znpassType);

    /// <summary>Goes through the store's window while the server can't be reached, until the game gives up.</summary>
    void Buy(string code, Fault fault)
    {
        game.Server.Faults.Hits = static operation => operation.StartsWith("purchase", StringComparison.Ordinal);
        game.Server.Faults.Set(fault, 1);
        Purchaser.instance.BuyProduct(code, static _ => Assert.Fail("Nothing has come yet"));
        game.Press("PopupStore", "BTN_Buy");
        game.ReadAll();
        game.Server.Faults.Reset();
        Assert.True(IsOwed);
    }

    /// <summary>It lies over everything else and stays until the player has read it.</summary>
    void Read(string name)
    {
        Host.Until(static () => PopupManager.instance.openPopups.Count > 0);
        Host.Advance(5);
        var message = Assert.Single(PopupManager.instance.openPopups);
        Assert.Contains(message.GetAllBelow<Label>(), label => label.Printed.Contains(name, StringComparison.OrdinalIgnoreCase));
        PopupManager.instance.Close(message);
    }
}
