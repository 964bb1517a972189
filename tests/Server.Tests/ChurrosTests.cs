using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The churros that are found in stages, their gifts, and the league.</summary>
public sealed class ChurrosTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task GiftsAndThePrizeOfTheLeagueComeOnce()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_CHURROS_01");
        Assert.Equal(0, (await Play(client, churros: 9)).inChurrosEvent);
        Assert.True((await Look(client)).newParticipation);

        await client.Ask<ToC_fcjoin>(new ToS_fcjoin());
        Assert.Equal(1, (await Play(client, churros: 7)).inChurrosEvent);
        var found = await Look(client);
        Assert.Equal((7, 7, 0), (found.churros, found.gettingChurros, found.rewards!.Count));
        await Play(client, churros: 7);
        found = await Look(client);
        Assert.Equal((14, 7, "COIN 200"), (found.churros, found.gettingChurros, Assert.Single(found.rewards!) is var gift ? $"{gift.rewardCode} {gift.rewardCount}" : ""));
        Assert.True(found.rank < found.oldRank);
        Assert.Equal(found.rank, found.ranking!.Find(row => row.userId == client.UserId)!.rank);
        found = await Look(client);
        Assert.Equal((0, 0), (found.gettingChurros, found.rewards!.Count));

        // The last play outlives the event.
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
        game.Now += 7 * 86_400;
        await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, churros = 3 });
        var over = await Look(client);
        Assert.True(over is { rmnTime: <= 0, churros: 17, getRankReward: false, rankReward: not null });
        Assert.True(await Look(client) is { getRankReward: true, rankReward: null });
        game.Now += 2 * 86_400;
        Assert.Equal(26004, await client.Refusal(new ToS_fcscene()));
    }

    /// <summary>The lobby opens the screen of the event for a climb, so it hears only of those that are worth it.</summary>
    [Fact]
    public async Task TheLobbyTellsOfAClimbToABetterPrizeOnly()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_CHURROS_01");
        await client.Ask<ToC_fcjoin>(new ToS_fcjoin());
        game.Now += 3 * 86_400;
        Assert.Equal(0, (await Look(client)).rank);
        await Play(client, churros: 1);
        var places = new List<int> { (await Look(client)).rank };
        var told = new List<(int From, int To)>();
        for (var i = 0; i < 6; i++)
        {
            await Play(client, churros: 1);
            var found = (await client.Ask<ToC_lounge>(new ToS_lounge())).findingChurrosEvent!;
            places.Add(found.rank);
            if (found.rank < found.oldRank)
                told.Add((found.oldRank, found.rank));
        }
        // The prizes get better from place 20 on.
        Assert.Equal([(places[0], places.First(static place => place <= 20))], told);
        Assert.True(places.Distinct().Count() > 2);
    }

    static async Task<FindingChurrosEvent> Look(TestClient client) => (await client.Ask<ToC_fcscene>(new ToS_fcscene())).findingChurrosEvent!;

    static async Task<ToC_stagestart> Play(TestClient client, int churros)
    {
        var info = await client.Ask<ToC_stageinfo>(new ToS_stageinfo { stage = 1 });
        var start = await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
        Assert.Equal(info.inChurrosEvent, start.inChurrosEvent);
        await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, churros = churros });
        return start;
    }
}
