using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>A reply that comes after the game has given up on it.</summary>
public class LateReplyTests
{
    [Fact]
    public void WhoTriesAgainIsChargedOnce()
    {
        using var game = new PlayedGame();
        var owned = new List<int>();
        Buy(delay: 60);
        game.Host.Advance(61);
        game.Host.World.Background.Delay = 0;
        game.Agree();
        game.Host.Until(() => owned.Count == 1);
        Buy(delay: 0);
        game.Host.Until(() => owned.Count == 2);
        Assert.Equal([1, 2], owned);

        void Buy(float delay)
        {
            game.Host.World.Background.Delay = delay;
            NetworkManager.instance.sendPacket<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_SWAP_01" }, reply => owned.Add(reply.product!.count));
        }
    }
}
