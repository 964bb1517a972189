using System.Text;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>What the shops refuse, and what is granted once.</summary>
public sealed class PurchaseTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    public static TheoryData<string, ToS_Base, int> Refused => new()
    {
        { "money without a receipt", new ToS_purchasegoods { productCode = "RUBY_01" }, 30000 },
        { "a receipt for something cheaper", new ToS_purchasegoods { productCode = "RUBY_07", receipt = Receipt("RUBY_01") }, 30000 },
        { "a receipt of nobody", new ToS_purchasegoods { productCode = "RUBY_01", receipt = "{}" }, 30000 },
        { "no receipt at all", new ToS_purchasegoods { productCode = "RUBY_01", receipt = "null" }, 30000 },
        { "goods of a sale that doesn't run", new ToS_purchasegoods { productCode = "COIN_SALE_01" }, 30000 },
        { "goods for a ticket", new ToS_purchasegoods { productCode = "RUBY_DIS30_00", receipt = Receipt("RUBY_DIS30_00") }, 30000 },
        { "half an hour for a wave that doesn't run", new ToS_purchasegoods { productCode = "HEART_APPLY_30M_WAVE" }, 26004 },
        { "too few rubies", new ToS_purchasegoods { productCode = "COIN_06" }, 26102 },
        { "a package for later", new ToS_purchaseshoppackage { pgCode = "PG_WEEK_BOOSTER" }, 30000 },
        { "no such package", new ToS_purchaseshoppackage { pgCode = "PG_MOON" }, 30000 },
        { "a package without a receipt", new ToS_purchaseshoppackage { pgCode = "PG_RUBY_01" }, 30000 },
        { "yesterday's goods", new ToS_purchasedailygoods { dgNo = 1 }, 30000 },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public async Task NothingIsSoldThatIsNotForSale(string what, ToS_Base request, int code)
    {
        var client = await game.LogIn();
        Assert.True(await client.Refusal(request) == code, what);
    }

    /// <summary>One transaction, whoever asks with it and for which shop.</summary>
    [Fact]
    public async Task AReceiptCountsOnceForAllPlayersAndShops()
    {
        var (client, other) = (await game.LogIn(), await game.LogIn());
        var paid = new ToS_purchasegoods { productCode = "RUBY_01", receipt = Receipt("RUBY_01") };
        Assert.Equal(30, (await client.Ask<ToC_purchasegoods>(paid)).chargedRuby);
        Assert.Equal(25009, await client.Refusal(paid));
        Assert.Equal(25009, await other.Refusal(paid));
    }

    /// <summary>Today's goods change at midnight; what was bought stays sold until then.</summary>
    [Fact]
    public async Task EachDealIsSoldOnceADay()
    {
        var client = await game.LogIn();
        var shop = await client.Ask<ToC_shop>(new ToS_shop());
        var deal = new ToS_purchasedailygoods { dgNo = shop.dailyGoods![0].dgNo };
        Assert.Equal(1, (await client.Ask<ToC_purchasedailygoods>(deal)).newGiftFlag);
        Assert.Equal(30000, await client.Refusal(deal));
        // A few seconds before midnight there are others already. Whoever still sees the old ones gets what is shown, until a few seconds after it.
        game.Now += shop.dgCooltime - 3;
        var next = (await client.Ask<ToC_shop>(new ToS_shop())).dailyGoods!;
        await client.Ask<ToC_purchasedailygoods>(new ToS_purchasedailygoods { dgNo = next[0].dgNo });
        Assert.Equal(30000, await client.Refusal(deal));
        deal.dgNo++;
        Assert.Equal(shop.dailyGoods[1].resultCode, (await client.Ask<ToC_purchasedailygoods>(deal)).soldGoods!.resultCode);
        game.Now += 3 + 5;
        deal.dgNo++;
        Assert.Equal(30000, await client.Refusal(deal));
        Assert.Equal([true, false], (await client.Ask<ToC_shop>(new ToS_shop())).dailyGoods!.Take(2).Select(static goods => goods.soldOut));
    }

    static string Receipt(string product) =>
        Encoding.UTF8.GetString(PacketJson.Write(new StoreReceipt { Store = StoreReceipt.PlayStore, TransactionID = Guid.NewGuid().ToString("N"), Payload = product }));
}
