using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Two teams, one choice, and three prizes at the end.</summary>
public sealed class TeamBattleTests : IDisposable
{
    const int Refused = 30000, EventOver = 26004;
    const string Team = "C_QZ01_001";

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task WhoPlaysGetsAPlaceAndItsPrizesOnce()
    {
        var client = await Join();
        var before = (await Lobby(client))!;
        Assert.Equal((-1, "open", 3), (before.rank, before.type, before.leftCnt));
        var first = await Play(client, 30_000);
        var better = await Play(client, 900_000);
        Assert.Equal((30_000, 900_000, 1), (better.beforeScore, better.maxScore, better.ranking!.rank));
        Assert.InRange(first.ranking!.rank, 100, 900);
        Assert.True(better.teamScore > first.teamScore);
        Assert.Equal(900_000, (await Play(client, 5)).maxScore);
        Assert.Equal(0, (await Lobby(client))!.leftCnt);

        var scene = await client.Ask<ToC_teambattlescene>(new ToS_teambattlescene());
        Assert.Equal((client.UserId, 1, 1), (scene.teambattle!.ranking![0].userId, scene.teambattle.myRanking!.ranking!.rank, scene.teambattle.myRanking.teamRanking!.rank));
        Assert.Equal(100, scene.teambattle.teamRanking!.Count(static row => row.teamCharCode == Team));

        game.Now += 7 * 86_400;
        var rubies = (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeRuby;
        var lounge = await client.Ask<ToC_lounge>(new ToS_lounge());
        var result = lounge.teambattleInfo!;
        Assert.Equal(("reward", 300, 100, rubies + 400), (result.type, result.reward!.rewardCount, result.teamRankReward!.rewardCount, lounge.freeRuby));
        Assert.Equal(result.winnerTeam == Team ? "TICKET_RG" : "TICKET_CG", result.teamReward!.rewardCode);
        // It is told again, in case the game was ended before it showed.
        lounge = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Equal((300, rubies + 400), (lounge.teambattleInfo!.reward!.rewardCount, lounge.freeRuby));
        game.Now += 3 * 86_400;
        Assert.NotEqual("reward", (await Lobby(client))?.type);
    }

    [Fact]
    public async Task WhatTheServerRefuses()
    {
        var client = await game.LogIn();
        Assert.Equal(EventOver, await client.Refusal(new ToS_teambattlescene()));
        game.Server.OpenEvent("EV_TEAMBATTLE_01");
        Assert.Equal(Refused, await client.Refusal(new ToS_teambattlescene()));
        Assert.Equal(Refused, await client.Refusal(Start()));
        Assert.Equal(Refused, await client.Refusal(new ToS_teambattleselectteam { teamCharCode = "C_QW01_001" }));
        await client.Ask<ToC_teambattleselectteam>(new ToS_teambattleselectteam { teamCharCode = Team });
        Assert.Equal(Refused, await client.Refusal(new ToS_teambattleselectteam { teamCharCode = "C_QJ01_001" }));
        Assert.Equal(Refused, await client.Refusal(new ToS_teambattleend()));
        await client.Ask<ToC_teambattlestart>(Start());
        await client.Ask<ToC_teambattlecontinue>(new ToS_teambattlecontinue());
        Assert.Equal(Refused, await client.Refusal(new ToS_teambattlecontinue()));

        // Who never played has no place, but a team.
        game.Now += 7 * 86_400;
        for (var visit = 0; visit < 2; visit++)
            Assert.Null((await Lobby(client))!.reward);
        Assert.Single((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!, static mail => mail.attachCode is "TICKET_RG" or "TICKET_CG");
    }

    async Task<TestClient> Join()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_TEAMBATTLE_01");
        game.Server.Enrich(client.UserId);
        await client.Ask<ToC_teambattleselectteam>(new ToS_teambattleselectteam { teamCharCode = Team });
        return client;
    }

    static ToS_teambattlestart Start() => new() { charCode = "C_QY01_001" };

    static async Task<ToC_teambattleend> Play(TestClient client, int score)
    {
        await client.Ask<ToC_teambattlestart>(Start());
        return await client.Ask<ToC_teambattleend>(new ToS_teambattleend { score = score });
    }

    static async Task<EventTeamBattleData?> Lobby(TestClient client) => (await client.Ask<ToC_lounge>(new ToS_lounge())).teambattleInfo;
}
