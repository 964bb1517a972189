using System.Text;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Requests that nobody would send are answered or refused. They never make the server fail, and whoever sent them can go on playing.</summary>
public sealed class AttackTests
{
    const int Requests = 500;

    static readonly Type[] requests = [.. typeof(ToS_Base).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ToS_UBase)))];

    static readonly string[] events =
    [
        "EV_AMETHYST", "EV_AZIT", "EV_CHEERUP", "EV_CHURROS", "EV_FIZZOGUN1", "EV_MINIGAME", "EV_SEASON", "EV_STAGE_CLEAR", "EV_STAMP", "EV_TEAMBATTLE", "EV_WAVE", "EV_WAVE2", "EV_WAVEDECO",
    ];

    [Fact]
    public void StrangeRequests() => Attack.Repeat(few: 3, attack: static seed => SendMany(seed).GetAwaiter().GetResult());

    static async Task SendMany(int seed)
    {
        using var game = new GameServer();
        foreach (var name in events)
            game.Server.OpenEvent(name);
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        var random = new Random(seed);
        var maker = new StrangeRequests(random);
        for (var sent = 0; sent < Requests; sent++)
        {
            game.Now += random.Next(10) == 0 ? random.Next(100_000) : 1;
            var request = maker.Next(requests[random.Next(requests.Length)]);
            var body = client.Frame(request);
            maker.Learn(await client.Send(Packets.parsePacketName(request), body));
            Assert.True(game.Mistakes.Count == 0, $"{Encoding.UTF8.GetString(body)} failed: {game.Mistakes.FirstOrDefault()}");
        }
        game.Restart();
        await client.LogIn(client.Mid);
        var now = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.All([now.freeCoin, now.chargedCoin, now.freeRuby, now.chargedRuby, now.freeAmethyst, now.heart, now.gachaTicket, now.deco], static balance => Assert.True(balance >= 0));
    }
}
