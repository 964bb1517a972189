using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The brand challenge as the server keeps it.</summary>
public sealed class BrandChallengeTests : IDisposable
{
    const string Friend = "C_QY01_001";

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task StagesAreChosenClearedOnceAndSpentOnFriends()
    {
        var client = await game.LogIn();
        Assert.Null((await client.Ask<ToC_lounge>(new ToS_lounge())).zncEvent);
        Assert.Equal(26004, await client.Refusal(new ToS_zncscene()));
        game.Server.OpenEvent("EV_ZNCHALLENGE");
        var scene = await client.Ask<ToC_zncscene>(new ToS_zncscene());
        Assert.Equal((0, 2), (scene.stageList!.Count, scene.selectSet!.Count));
        var offered = scene.selectSet.SelectMany(static set => set.stageList!).Select(static stage => (stage.episodeName, stage.stageNo)).ToList();
        Assert.Equal((10, 10), (offered.Count, offered.Distinct().Count()));
        Assert.NotEqual(scene.selectSet[0].charType, scene.selectSet[1].charType);

        await Refuses(client, new ToS_zncselect { selectNo = 0 }, new ToS_zncselect { selectNo = 3 }, new ToS_zncreset(), Start(scene.selectSet[0].stageList![0]),
            new ToS_znclevelup { charCode = Friend });
        var stages = (await client.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = 2 })).stageList!;
        Assert.Equal(offered[5..], stages.Select(static stage => (stage.episodeName, stage.stageNo)));
        await Refuses(client, new ToS_zncselect { selectNo = 1 }, Start(scene.selectSet[0].stageList![0]), Start(stages[4]));

        foreach (var stage in stages.Append(stages[0]))
            await Clear(client, stage);
        scene = await client.Ask<ToC_zncscene>(new ToS_zncscene());
        Assert.All(scene.stageList!, static stage => Assert.True(stage.isComplete));
        Assert.Equal((scene.seasonPoint, scene.seasonPoint, scene.seasonPoint), (scene.totalPoint, scene.currentPoint, scene.myRanking!.point));
        Assert.InRange(scene.seasonPoint, 100, 250);
        Assert.Equal(ZnChallengeEvent.Done, (await client.Ask<ToC_lounge>(new ToS_lounge())).zncEvent!.stageState);

        await Refuses(client, new ToS_znclevelup { charCode = "C_QZ01_001" });
        var level = (await client.Ask<ToC_buddyinfo>(new ToS_buddyinfo { charCode = Friend })).myBuddy!.level;
        var grown = await client.Ask<ToC_znclevelup>(new ToS_znclevelup { charCode = Friend });
        Assert.Equal((scene.currentPoint - 100, level + 1), (grown.currentPoint, grown.myBuddy!.level));
    }

    [Fact]
    public async Task OtherStagesCostRubiesAndComeEveryDayForNothing()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_ZNCHALLENGE");
        foreach (var rubies in (int[])[47, 44, 39])
        {
            await client.Ask<ToC_zncscene>(new ToS_zncscene());
            await client.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = 1 });
            Assert.Equal(rubies, (await client.Ask<ToC_zncreset>(new ToS_zncreset())).freeRuby);
        }
        var stage = (await client.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = 1 })).stageList![0];
        game.Now += (await client.Ask<ToC_zncscene>(new ToS_zncscene())).stageRemainTime - 60;
        await Refuses(client, new ToS_zncreset());

        // A play may last into the next day.
        await client.Ask<ToC_zncstagestart>(Start(stage));
        game.Now += 60;
        await client.Ask<ToC_zncstageend>(new ToS_zncstageend { missionFlag = 1 });
        foreach (var late in (ToS_UBase[])[Start(stage), new ToS_zncselect { selectNo = 1 }, new ToS_zncreset()])
            Assert.Equal(26004, await client.Refusal(late));
        var scene = await client.Ask<ToC_zncscene>(new ToS_zncscene());
        Assert.Equal((0, 0, 86_400), (scene.stageList!.Count, scene.stageResetCount, scene.stageRemainTime));
        Assert.True(scene.seasonPoint > 0);
    }

    [Fact]
    public async Task TheRankingOfASeasonPaysByMail()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        await client.Ask<ToC_zncscene>(new ToS_zncscene());
        await Clear(client, (await client.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = 1 })).stageList![0]);
        var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
        game.Now += lobby.zncEvent!.seasonRemainTime;
        Assert.Equal(lobby.mailCount + 1, (await client.Ask<ToC_lounge>(new ToS_lounge())).mailCount);
        Assert.Equal(lobby.mailCount + 1, (await client.Ask<ToC_lounge>(new ToS_lounge())).mailCount);
        var scene = await client.Ask<ToC_zncscene>(new ToS_zncscene());
        Assert.Equal((0, 0), (scene.seasonPoint, scene.myRanking!.rank));
        Assert.True(scene.totalPoint > 0);
    }

    [Fact]
    public async Task AFlightWestOnTheFirstDayOfASeasonTakesNoPoints()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        game.Now += (await client.Ask<ToC_lounge>(new ToS_lounge())).zncEvent!.seasonRemainTime + 3600;
        await client.Ask<ToC_zncscene>(new ToS_zncscene());
        await Clear(client, (await client.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = 1 })).stageList![0]);
        var won = await client.Ask<ToC_zncscene>(new ToS_zncscene());
        foreach (var hours in (int[])[-9, 9])
        {
            game.Now += hours * 3600;
            Assert.Equal(won.seasonPoint, (await client.Ask<ToC_zncscene>(new ToS_zncscene())).seasonPoint);
        }
        Assert.DoesNotContain((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!, static mail => mail.mailType == (int)MAIL_TYPE.MT_CHALLENGE_RWD);
    }

    [Fact]
    public async Task ASeasonGoesOnWhenTheClockIsRightAgain()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        await client.Ask<ToC_zncscene>(new ToS_zncscene());
        await Clear(client, (await client.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = 1 })).stageList![0]);
        var won = await client.Ask<ToC_zncscene>(new ToS_zncscene());
        foreach (var wrong in (int[])[14, -14])
        {
            game.Now += wrong * 86_400;
            Assert.Equal(0, (await client.Ask<ToC_zncscene>(new ToS_zncscene())).seasonPoint);
            game.Now -= wrong * 86_400;
            Assert.Equal(won.seasonPoint, (await client.Ask<ToC_zncscene>(new ToS_zncscene())).seasonPoint);
        }
        Assert.Single((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!, static mail => mail.mailType == (int)MAIL_TYPE.MT_CHALLENGE_RWD);
    }

    static ToS_zncstagestart Start(ZNCStage stage) => new() { episodeName = stage.episodeName, stage = stage.stageNo, charCode = Friend };

    static async Task Clear(TestClient client, ZNCStage stage)
    {
        await client.Ask<ToC_zncstagestart>(Start(stage));
        await client.Ask<ToC_zncstageend>(new ToS_zncstageend { missionFlag = 1 });
    }

    static async Task Refuses(TestClient client, params ToS_UBase[] requests)
    {
        foreach (var request in requests)
            await client.Refusal(request);
    }
}
