using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A reply that comes after the game has given up on it, or never.</summary>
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

    void Buy(string product) =>
        NetworkManager.instance.sendPacket<ToC_purchasegoods>(new ToS_purchasegoods { productCode = product }, reply => owned.Add(reply.product!.count));
}
