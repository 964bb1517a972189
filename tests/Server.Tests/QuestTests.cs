using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Quests count what players do and pay once.</summary>
public sealed class QuestTests : IDisposable
{
    const int Finished = 2, Ready = 1, Paid = 3;

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TheFirstClearFromStageSixOnFinishesTheFirstQuest()
    {
        var client = await game.LogIn();
        for (var stage = 1; stage <= 5; stage++)
            Assert.NotEqual(1, (await Play(client, stage)).isQuestComplete);
        Assert.Equal("NQ_FIRST 0/1", Show(await client.Ask<ToC_quest>(new ToS_quest())));
        Assert.Equal(1, (await Play(client, 6)).isQuestComplete);
        Assert.Equal("NQ_FIRST 1/1", Show(await client.Ask<ToC_quest>(new ToS_quest())));

        var coins = (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeCoin;
        var paid = await client.Ask<ToC_checkquest>(new ToS_checkquest());
        Assert.Equal((200, coins + 200), (paid.quest!.normalRewards!.Single().rewardCount, paid.freeCoin));
        Assert.Empty((await client.Ask<ToC_checkquest>(new ToS_checkquest())).quest!.normalRewards!);

        game.Now += 43_200;
        var next = await client.Ask<ToC_quest>(new ToS_quest());
        Assert.DoesNotContain("NQ_FIRST", Show(next));
        Assert.All(next.normalQuests!, static quest => Assert.True(quest is { isComplete: 0, curValue: 0, maxValue: > 0 }));
        Assert.True(next is { nqRmnTime: > 0, sqRmnTime: > 0, specialQuests: [{ curCount: 1, unlockCount: 5 }] });
    }

    [Fact]
    public async Task AnotherQuestCostsRubiesOrAnAd()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        var quests = await client.Ask<ToC_quest>(new ToS_quest());
        var rubies = quests.freeRuby + quests.chargedRuby;
        var changed = await client.Ask<ToC_changequest>(Change(1, "QUEST_NORMAL_CHANGE"));
        Assert.Equal(rubies - 3, changed.freeRuby + changed.chargedRuby);
        Assert.NotEqual(quests.normalQuests![0].questKey, changed.normalQuests![0].questKey);
        Assert.Equal(quests.normalQuests[1].questKey, changed.normalQuests[1].questKey);
        Assert.True((await client.Ask<ToC_changequest>(Change(2, "AD"))).adCooltime > 0);
        foreach (var refused in new[] { Change(2, "AD"), Change(9, "QUEST_NORMAL_CHANGE"), Change(1, "FREE") })
            Assert.NotEqual(0, await client.Refusal(refused));

        static ToS_changequest Change(int group, string cost) => new() { questType = "NQ", groupNo = group, costKey = cost };
    }

    /// <summary>It asks for a stage, which counts only when the quest has led there.</summary>
    /// <param name="seconds">How long its stage is played: another quest may come meanwhile.</param>
    [Theory]
    [InlineData(60, Finished)]
    [InlineData(259_200, 0)]
    public async Task TheSpecialQuestOpensAfterFiveOthersAndPaysOnce(int seconds, int complete)
    {
        var client = await game.LogIn();
        for (var stage = 1; stage <= 6; stage++)
            await Play(client, stage);
        for (var halfDay = 1; halfDay <= 4; halfDay++)
        {
            game.Now += 43_200;
            for (var i = 0; i < 4; i++)
                await Play(client, 1, lines: 40);
        }
        var quest = await Special(client);
        Assert.Equal(("SQ_STAGE", 5, 0), (quest.questKey, quest.curCount, quest.isComplete));
        await client.Ask<ToC_checkquest>(new ToS_checkquest());
        await Play(client, quest.stage);
        Assert.Equal(0, (await Special(client)).isComplete);
        Assert.Equal(1, (await Play(client, quest.stage, fromQuest: true, seconds: seconds)).isQuestComplete);
        Assert.Equal(complete, (await Special(client)).isComplete);
        Assert.Equal(["RUBY", "TICKET"], (await Rewards()).Select(static reward => reward.rewardType));
        await Play(client, quest.stage, fromQuest: true);
        Assert.Empty(await Rewards());

        static async Task<SpecialQuestData> Special(TestClient client) => (await client.Ask<ToC_quest>(new ToS_quest())).specialQuests!.Single();

        async Task<List<EventReward>> Rewards() => (await client.Ask<ToC_checkquest>(new ToS_checkquest())).quest!.specialRewards!;
    }

    /// <summary>Nobody pays for the quest that they have.</summary>
    [Fact]
    public async Task TheFirstQuestsCanAllBeChanged()
    {
        var client = await game.LogIn();
        for (var stage = 1; stage <= 5; stage++)
            await Play(client, stage);
        var first = (await client.Ask<ToC_quest>(new ToS_quest())).normalQuests!;
        foreach (var quest in first)
        {
            var change = new ToS_changequest { questType = "NQ", groupNo = quest.questGroup, costKey = "QUEST_NORMAL_CHANGE" };
            Assert.DoesNotContain((await client.Ask<ToC_changequest>(change)).normalQuests!, other => other.questKey == quest.questKey);
        }
    }

    [Fact]
    public async Task TheQuestsOfAnEpisodeArePaidOnceAndThenAllTogether()
    {
        var client = await game.LogIn();
        for (var stage = 1; stage <= 17; stage++)
            await Play(client, stage, lines: 20);
        var quests = await client.Ask<ToC_episodequest>(new ToS_episodequest { episode = 1 });
        Assert.Equal([Ready, Ready], quests.quest!.Where(static quest => quest.questType == "CLEARSTAGE_NUM").Select(static quest => quest.completeFlag));
        var lines = quests.quest!.Find(static quest => quest.questType == "QUEST_DO_LINE")!;
        Assert.Equal((150, 150, Ready), (lines.curValue, lines.maxValue, lines.completeFlag));

        var coins = quests.freeCoin;
        var paid = await client.Ask<ToC_episodequestreward>(new ToS_episodequestreward { questId = lines.questId });
        Assert.Equal((Paid, coins + lines.rewardCount), (paid.reward!.completeFlag, paid.freeCoin));
        foreach (var refused in new[] { lines.questId, quests.questState!.questId, 12345 })
            Assert.NotEqual(0, await client.Refusal(new ToS_episodequestreward { questId = refused }));
        Assert.NotEqual(0, await client.Refusal(new ToS_episodequest { episode = 3 }));

        // The next episode has nothing to take yet, but leads back.
        var next = await client.Ask<ToC_episodequest>(new ToS_episodequest { episode = 2 });
        Assert.All(next.quest!, static quest => Assert.NotEqual(Ready, quest.completeFlag));
        Assert.Equal((true, next.earlierRewardCount), (next.earlierRewardCount >= 2, (await client.Ask<ToC_lounge>(new ToS_lounge { episode = 2 })).epQuestRwdCount));
    }

    [Fact]
    public async Task ATapCountsForItsStampUntilThatIsDone()
    {
        var client = await game.LogIn();
        Assert.NotEqual(0, await client.Refusal(Tap("TASK_LINE")));
        game.Server.OpenEvent("EV_STAMP");
        for (var taps = 1; taps <= 4; taps++)
        {
            var tap = await client.Ask<ToC_eventclick>(Tap("TAP_MAIN_CHAR"));
            Assert.Equal((Math.Min(taps, tap.maxValue), true), (tap.curValue, tap.csKey != ""));
        }
        Assert.NotEqual(0, await client.Refusal(Tap("TASK_LINE")));

        static ToS_eventclick Tap(string code) => new() { questCode = code };
    }

    static string Show(ToC_quest reply) => reply.normalQuests![0] is var first && first.isComplete is 0 or Finished ? $"{first.questKey} {first.curValue}/{first.maxValue}" : "";

    async Task<ToC_stageresult> Play(TestClient client, int stage, int lines = 0, bool fromQuest = false, int seconds = 0)
    {
        // A heart comes back.
        game.Now += 1800;
        var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = stage, charCode = lobby.curCharCode });
        game.Now += seconds;
        return await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, lineCrushes = lines, inSpecialQuest = fromQuest });
    }
}
