using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>When the friends in the lobby have something for a player.</summary>
public sealed class SpeechBubbleTests : IDisposable
{
    const int Day = 86_400;

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task AGiftWaitsUntilItIsTakenOnce()
    {
        var client = await game.LogIn();
        var first = await Visit(client);
        Assert.Equal(("GIFT", 4), (first[0], first.Count));
        Assert.Equal(["GIFT"], await Visit(client));

        var taken = new ToS_bbreward { bb_condition_key = "GIFT", bb_charCode = "QZ" };
        Assert.Equal(1, (await client.Ask<ToC_bbreward>(taken)).newGiftFlag > 0 ? 1 : 0);
        Assert.Equal(30000, await client.Refusal(taken));
        Assert.Empty(await Visit(client));

        // A remark pays at once, as long as it was offered.
        var coins = (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeCoin;
        Assert.Equal(coins + 10, (await client.Ask<ToC_bbreward>(new ToS_bbreward { bb_condition_key = first[3] })).freeCoin);
        Assert.Equal(30000, await client.Refusal(new ToS_bbreward { bb_condition_key = "GIFT_BACK" }));

        game.Now += 300;
        Assert.DoesNotContain("GIFT", await Visit(client));
        game.Now += 300;
        await Visit(client);
        // One that still waits in the lobby when others are offered pays as well, but only once.
        var shown = new ToS_bbreward { bb_condition_key = first[2] };
        Assert.Equal(coins + 20, (await client.Ask<ToC_bbreward>(shown)).freeCoin);
        Assert.Equal(30000, await client.Refusal(shown));
        game.Now += Day;
        Assert.Equal("GIFT", (await Visit(client))[0]);
        game.Now += 3 * Day;
        Assert.Equal("GIFT_BACK", (await Visit(client))[0]);
    }

    [Fact]
    public async Task WhoLosesThreeTimesGetsHelp()
    {
        var client = await game.LogIn();
        for (var i = 0; i < 3; i++)
        {
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
            await client.Ask<ToC_stageresult>(new ToS_stageresult());
        }
        Assert.Equal("GIFT_HELP", (await Visit(client))[0]);
    }

    static async Task<List<string>> Visit(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).bubbleList!;
}
