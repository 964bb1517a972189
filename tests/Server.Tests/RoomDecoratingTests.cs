using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>What a player may put into a room, and what it costs.</summary>
public sealed class RoomDecoratingTests : IDisposable
{
    const string Books = "deco_hom_01_06_books", Boat = "deco_sea_01_06_boat", Swing = "deco_jgl_01_07_swing", Duck = "deco_sea_01_09_duck";
    const string Friend = "C_QY01_001", Stranger = "C_QZ01_001";

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, 6, Books, true)]
    [InlineData(1, 7, Books, false)]
    [InlineData(1, 6, Boat, false)]
    [InlineData(1, 6, "", false)]
    [InlineData(1, 10, Books, false)]
    [InlineData(1, 10, Friend, true)]
    [InlineData(1, 11, Friend, false)]
    [InlineData(1, 11, Stranger, false)]
    [InlineData(1, 99, Books, false)]
    [InlineData(9, 6, Books, false)]
    public async Task OnlyWhatFitsAndIsOwnedStandsInARoom(int room, int area, string code, bool allowed)
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "DECO_ITEM", Books, 1);
        var change = new ToS_roomdecochange { roomId = room, areaId = area, decoCode = code };
        var set = new ToS_roomdecoset { roomId = room, decoList = [new() { areaId = area, decoCode = code }] };
        if (!allowed)
        {
            Assert.Equal((30000, 30000), (await client.Refusal(change), await client.Refusal(set)));
            return;
        }
        await client.Ask<ToC_roomdecoset>(set);
        await client.Ask<ToC_roomdecochange>(change);
        Assert.Equal(code, await Standing(client, area));
    }

    [Theory]
    [InlineData(6, Boat, "DECO", 400)]
    [InlineData(6, Boat, "RUBY", 20)]
    [InlineData(6, Boat, "COIN", 0)]
    [InlineData(7, Boat, "DECO", 0)]
    [InlineData(7, Swing, "", 0)]
    [InlineData(7, Swing, "RUBY", 0)]
    public async Task ADecorationIsPaidOnceOrNotSold(int area, string code, string currency, int price)
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "DECO", "DECO", 401);
        var before = await client.Ask<ToC_heartbeat>(new ToS_heartbeat());
        var buy = new ToS_roomdecobuy { roomId = 1, areaId = area, decoCode = code, costType = currency };
        if (price > 0)
        {
            await client.Ask<ToC_roomdecobuy>(buy);
            Assert.Equal(code, await Standing(client, area));
        }
        Assert.Equal(30000, await client.Refusal(buy));
        var after = await client.Ask<ToC_heartbeat>(new ToS_heartbeat());
        Assert.Equal(price, before.deco - after.deco + before.freeRuby - after.freeRuby);
    }

    [Fact]
    public async Task APackageBringsWhatIsMissingAndStandsWhole()
    {
        var client = await game.LogIn();
        var package = new ToS_purchaseroompackage { productCode = "RPG_ROOM_01" };
        Assert.Equal(26102, await client.Refusal(package));
        game.Server.Give(client.UserId, "RUBY", "RUBY", 40);
        game.Server.Give(client.UserId, "DECO_ITEM", Boat, 1);
        var reply = await client.Ask<ToC_purchaseroompackage>(package);
        Assert.Equal((0, true), (reply.freeRuby, reply.newGiftDecoTicket != 1));
        Assert.Equal((Boat, Duck), (await Standing(client, 6), await Standing(client, 9)));
        game.Server.Give(client.UserId, "RUBY", "RUBY", 90);
        Assert.Equal(30000, await client.Refusal(package));
    }

    /// <summary>The second one comes with the fourth episode, the third with the eighth. What was won for it earlier waits there.</summary>
    [Theory]
    [InlineData(2, 51, 8, "deco_acn_02_08_acornlamp")]
    [InlineData(3, 119, 10, "deco_gaz_03_10_globe")]
    public async Task ARoomOpensWithItsStage(int number, int lastStage, int area, string decoration)
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "DECO_ITEM", decoration, 1);
        foreach (var friend in new[] { "C_QJ01_001", "C_QW01_001" })
            game.Server.Give(client.UserId, "CHAR", friend, 1);
        var putUp = new ToS_roomdecochange { roomId = number, areaId = area, decoCode = decoration };
        game.Edit(client.UserId, "Progress", json => json.Replace("\"Highest\":1,", $"\"Highest\":{lastStage},"));
        Assert.Equal((number - 1, 30000), (await Rooms(), await client.Refusal(putUp)));
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = lastStage, charCode = Friend });
        await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1 });
        Assert.Equal(number, await Rooms());
        await client.Ask<ToC_roomdecochange>(putUp);
        // Somebody waits there.
        Assert.Contains((await client.Ask<ToC_lounge>(new ToS_lounge())).roomList![^1].areaList!, static home => home.decoCode.StartsWith("C_"));

        async Task<int> Rooms() => (await client.Ask<ToC_lounge>(new ToS_lounge())).roomList!.Count;
    }

    static async Task<string> Standing(TestClient client, int area) =>
        (await client.Ask<ToC_roomscene>(new ToS_roomscene())).roomList!.Single().areaList!.Find(held => held.areaId == area)!.decoCode;
}
