using Xunit.Sdk;
using Zuno.Protocol;
using Zuno.Server.Tests;

namespace Zuno.Game.Tests;

/// <summary>Somebody who logs in, buys the same thing again and again, and remembers what the server has confirmed.</summary>
sealed class BuyingGuest
{
    const int Price = 500, Things = 3;

    string key = "";
    int userId;
    int coins;

    /// <summary>New guests come as long as the program runs.</summary>
    /// <returns>Those whose first login was confirmed.</returns>
    public static async Task<List<BuyingGuest>> ManyOn(RealProgram program)
    {
        var confirmed = new List<BuyingGuest>();
        while (program.Runs)
        {
            try
            {
                await new BuyingGuest().Play(await program.Address, confirmed);
            }
            catch (Exception trouble) when (trouble is HttpRequestException or XunitException)
            {
                // The server has gone, or can't save now.
                await Task.Delay(10);
            }
        }
        return confirmed;
    }

    /// <summary>At most the purchase that was under way may have been made without a word.</summary>
    public void FindsEverythingOn(string address)
    {
        var client = Client(address);
        client.LogIn(key).GetAwaiter().GetResult();
        var now = client.Ask<ToC_heartbeat>(new ToS_heartbeat()).GetAwaiter().GetResult();
        Assert.Equal(userId, client.UserId);
        Assert.Contains(now.freeCoin, new[] { coins, coins - Price });
    }

    async Task Play(string address, List<BuyingGuest> confirmed)
    {
        var client = Client(address);
        await client.LogIn("");
        (key, userId) = (client.Mid, client.UserId);
        coins = (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeCoin;
        confirmed.Add(this);
        for (var thing = 0; thing < Things; thing++)
            coins = (await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_SWAP_01" })).freeCoin;
    }

    static TestClient Client(string address) => new(() => address, static () => DateTimeOffset.UtcNow.ToUnixTimeSeconds());
}
