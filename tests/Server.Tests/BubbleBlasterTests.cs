using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Shots, their prizes and their league, as the server books them.</summary>
public sealed class BubbleBlasterTests : IDisposable
{
    const string Event = "EV_FIZZOGUN2";

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task ShotsArePaidWithBlastersAndTheLeagueIsPaidAtTheEnd()
    {
        var client = await game.LogIn();
        Assert.Equal(26004, await client.Refusal(new ToS_qygunscene { eventType = Event }));
        game.Server.OpenEvent("EV_GUN_02");
        Assert.True(await Lobby(client) is { newParticipation: true, newPartGun: 3, totalGun: 0, rank: 0 });
        var scene = await Look(client);
        Assert.Equal((3, 0, 30), (scene.totalGun, scene.rank, scene.ranking!.Count));
        Assert.Equal(30000, await client.Refusal(new ToS_qygunshoot { eventType = Event, count = 9 }));
        Assert.Equal(30000, await client.Refusal(new ToS_qygunshoot { eventType = Event, count = 2 }));
        Assert.Equal(30000, await client.Refusal(new ToS_qygundiffidown { eventType = Event }));

        Assert.Single(await Shoot(client, 1));
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "EV_FIZZOGUN_03" });
        var shots = await Shoot(client, 9);
        Assert.Equal(9, shots.Count);
        scene = await Look(client);
        Assert.Equal((4, 0, 10, 3), (scene.totalGun, scene.oldCollect, scene.lastCollect, scene.collectRewards!.Count));
        Assert.True(scene.rank > 0 && scene.myRanking!.point > shots.Sum(static shot => shot.point));
        Assert.Empty((await Look(client)).collectRewards!);

        game.Now += 7 * 86_400;
        Assert.True((await Look(client)).rmnTime <= 0);
        Assert.Equal(26004, await client.Refusal(new ToS_qygunshoot { eventType = Event, count = 1 }));
        Assert.NotEmpty((await Lobby(client))!.rankReward!);
        Assert.True(await Lobby(client) is { rankReward: null, getRankReward: true });
        game.Now += 2 * 86_400;
        Assert.Null(await Lobby(client));

        // What was bought and not shot waits for the next event.
        game.Server.OpenEvent("EV_GUN_02");
        Assert.Equal(3 + 4, (await Look(client)).totalGun);
    }

    /// <summary>The tables name what a shot hits in one word each.</summary>
    [Fact]
    public async Task EverythingThatCanBeHitIsBooked()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_GUN_02");
        game.Server.Enrich(client.UserId);
        await Look(client);
        // More blasters wait in a stage that stays until it is won.
        HashSet<int> stages = [];
        for (var look = 0; look < 5; look++)
            stages.Add((await client.Ask<ToC_qygunstageinfo>(new ToS_qygunstageinfo { eventType = Event })).realStage);
        Assert.InRange(Assert.Single(stages), 1, 50);
        HashSet<string> hit = [];
        for (var round = 0; round < 80; round++)
        {
            await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "EV_FIZZOGUN_03" });
            hit.UnionWith((await Shoot(client, 9)).Select(static shot => shot.grade == 4 ? "a friend" : shot.resultKey));
        }
        Assert.Equal(15, hit.Count);
    }

    static async Task<List<FizzoGunShootResult>> Shoot(TestClient client, int count) =>
        (await client.Ask<ToC_qygunshoot>(new ToS_qygunshoot { eventType = Event, count = count })).rewards!;

    static async Task<ToC_qygunscene> Look(TestClient client) => await client.Ask<ToC_qygunscene>(new ToS_qygunscene { eventType = Event });

    static async Task<FizzoGunEvent?> Lobby(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).fizzoGunEvent2;
}
