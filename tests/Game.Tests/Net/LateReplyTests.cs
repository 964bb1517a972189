using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A reply that comes after the game has given up on it, or never, or that nobody can read.</summary>
public sealed class LateReplyTests : PlayedTests
{
    readonly List<int> owned = [];

    [Fact]
    public void WhoTriesAgainIsChargedOnce()
    {
        game.Host.World.Background.Delay = 60;
        Buy("BS_SWAP_01");
        game.Host.Advance(61);
        game.Host.World.Background.Delay = 0;
        game.Agree();
        game.Host.Until(() => owned.Count == 1);
        Buy("BS_SWAP_01");
        game.Host.Until(() => owned.Count == 2);
        Assert.Equal([1, 2], owned);
    }

    /// <summary>One answer repeats all requests that the line stopped.</summary>
    [Fact]
    public void RequestsThatWereUnderWayTogetherAreChargedOnceEach()
    {
        game.Server.Faults.Set(Fault.ReplyLost, 1);
        Buy("BS_SWAP_01");
        Buy("BS_CTBOMB_01");
        game.Host.Until(static () => Message.IsOpen && NetworkManager.instance.sendPacketCount == 0);
        game.Server.Faults.Reset();
        game.Agree();
        game.Host.Until(() => owned.Count == 2);
        Assert.Equal([1, 1], owned);
    }

    /// <summary>The lobby opens meanwhile, however often it reports the win and asks for the rubies, also when a server wants the login that they belong to.</summary>
    [Theory]
    [InlineData(Fault.Unreadable)]
    [InlineData(Fault.Refused)]
    public void WhatWasWonAndPaidForWaitsForAReplyThatCanBeRead(Fault fault)
    {
        game.Server.Faults.RefusalCode = 20003;
        game.EnterLobby();
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Normal);
        game.Server.Faults.Always(Fault.Unreadable, "stageresult");
        play.Draw();
        play.ArrivesIn("Episode");
        game.Host.Until(static () => PopupManager.instance.loading == null);
        game.ReadAll();

        game.Server.Faults.Hits = static operation => operation == "stageresult" || operation.StartsWith("purchase", StringComparison.Ordinal);
        game.Server.Faults.Set(fault, 1);
        game.GoTo("Episode");
        Purchaser.instance.BuyProduct("RUBY_01");
        game.Press("PopupStore", "BTN_Buy");
        for (var visit = 0; visit < 2; visit++)
        {
            game.Agree();
            game.GoTo("Episode");
            Assert.StartsWith("Your payment went through.", game.Host.Text("PopupSystem"));
        }
        game.Agree();

        game.Server.Faults.Reset();
        game.GoTo("Episode");
        game.Host.Until(static () => Message.IsOpen);
        Assert.Equal("Your purchase is here!\nRubies x30", game.Host.Text("PopupSystem"));
        game.Agree();
        Assert.Equal("Your last play counts, too!", game.Host.Text("PopupSystem"));
        Assert.Equal((30, 1), (User.userChargedRuby, User.userMaxStage));
    }

    void Buy(string product) =>
        NetworkManager.instance.sendPacket<ToC_purchasegoods>(new ToS_purchasegoods { productCode = product }, reply => owned.Add(reply.product!.count));
}
