using Zuno.Protocol;

namespace Zuno.Server.Tests;

public sealed class PlayTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task AGuestPlaysAndFindsEverythingAgainAfterARestart()
    {
        var client = await game.LogIn();
        var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Equal((1, 1, 5, 3000, 50), (lobby.maxStage, lobby.maxEpisode, lobby.heart, lobby.freeCoin, lobby.freeRuby));

        var start = await client.Ask<ToC_stagestart>(new ToS_stagestart { episode = 1, stage = 1, charCode = lobby.curCharCode });
        Assert.Equal(5, start.heart);
        var end = await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, score = 3100, acqCoin = 40 });
        Assert.Equal((2, 1, 0, 3140, 60), (end.star, end.nextStOpFlag, end.newDecoFlag, end.freeCoin, end.myBuddy!.exp));
        Assert.NotEqual(0, await client.Refusal(new ToS_stageresult { missionFlag = 1 }));

        game.Restart();
        var stages = await client.Ask<ToC_stagelist>(new ToS_stagelist());
        Assert.Equal([1, 2], stages.stageList!.Select(stage => stage.stage));
        Assert.Equal((false, false, 3140), (stages.stageList![0].decoFlag, stages.isClearMaxStage, stages.freeCoin));
        Assert.Equal(client.UserId, (await game.LogIn(client.Mid)).UserId);
    }

    /// <summary>The player left a stage open on one device, began another one elsewhere, and came back to win the first.</summary>
    [Fact]
    public async Task ALateWinDoesNotClearAnotherStage()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 50, charCode = "C_QY01_001" });
        Assert.Equal(30000, await client.Refusal(new ToS_stageresult { stage = 2, missionFlag = 1 }));
        Assert.Equal(1, (await client.Ask<ToC_stageresult>(new ToS_stageresult { stage = 50, missionFlag = 1 })).nextStOpFlag);
    }

    /// <summary>The third star brings the decoration, once. NIBBET's skill adds coins to a clear when it fires.</summary>
    [Theory]
    [InlineData("C_QY01_001", 0, 0)]
    [InlineData("C_QF01_001", 0, 30)]
    [InlineData("C_QF01_001", 1, 0)]
    public async Task AClearBringsWhatItShows(string charCode, int skillFails, int skillCoins)
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "CHAR", charCode, 1);
        var coins = (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeCoin;
        foreach (var (score, newDecoration, points) in new[] { (3999, 0, 0), (4000, 1, 100), (4000, 0, 100) })
        {
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = charCode });
            var end = await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, score = score, skillFailCount = skillFails });
            Assert.Equal((newDecoration, points, coins += 100 + skillCoins), (end.newDecoFlag, end.deco, end.freeCoin));
            var row = (await client.Ask<ToC_stagelist>(new ToS_stagelist())).stageList![0];
            Assert.Equal(row.star == 3, row.decoFlag);
        }
    }

    [Fact]
    public async Task WhoComesBackAfterDaysHasADayOfEasierPlays()
    {
        var client = await game.LogIn();
        var free = new ToS_stagecontinue { stage = 1, isFreeContinue = true };
        foreach (var (days, isEasier) in new[] { (0, false), (2, false), (3, true), (1, false) })
        {
            game.Now += days * 86_400;
            Assert.Equal(isEasier, (await client.Ask<ToC_lounge>(new ToS_lounge())).massMessage is [{ msgKey: "COMEBACK_GIFT" }]);
            var start = await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
            Assert.Equal((isEasier, isEasier), (start.cbuTurnBuffTime > 0, start.cbuContinueBuffTime > 0));
            if (isEasier)
            {
                // The game was left open over night.
                game.Now += 40 * 3_600;
                var paid = await client.Ask<ToC_stagecontinue>(free);
                Assert.Equal((1, start.freeRuby), (paid.continuation, paid.freeRuby));
            }
            Assert.NotEqual(0, await client.Refusal(free));
            await client.Ask<ToC_stageresult>(new ToS_stageresult());
        }
    }

    [Fact]
    public async Task WhoHadClearedTheLastStageGoesOnWhenNewOnesCome()
    {
        var client = await game.LogIn();
        await Play(client, 1);
        Assert.Equal((2, false), await Map());
        // As if there had been one stage only.
        game.Edit(client.UserId, "Progress", static json => json.Replace("\"Highest\":2,", "\"Highest\":1,"));
        Assert.Equal((2, true), await Map());
        Assert.Equal((2, false), await Map());

        async Task<(int, bool)> Map()
        {
            var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
            return (lobby.maxStage, lobby.maxClearNewEpOpen);
        }
    }

    /// <summary>The event with prizes on the way has some for everybody, wherever they are.</summary>
    [Fact]
    public async Task PrizeStagesLieAhead()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_STAGE_CLEAR");
        var first = await Prizes();
        Assert.True(first[0].stage < 10);
        game.Server.Enrich(client.UserId);
        Assert.Equal([.. first.Select(static prize => prize.stage)], (await Prizes()).Select(static prize => prize.stage));
        Assert.Contains(await Prizes(), static prize => prize.clearFlag == 1);

        game.Now += 60 * 86_400;
        game.Server.OpenEvent("EV_STAGE_CLEAR");
        var later = await Prizes();
        Assert.Equal(first.Count, later.Count);
        Assert.All(later, static prize => Assert.Equal((true, 0), (prize.stage >= 50, prize.clearFlag)));

        async Task<List<EventStageClearData>> Prizes() => (await client.Ask<ToC_lounge>(new ToS_lounge())).stageClearEvent!;
    }

    /// <summary>In each week of the calendar, for somebody who begins to play in it.</summary>
    [Fact]
    public async Task NoPrizeIsTickedThatNobodyGot()
    {
        var ticked = 0;
        for (var week = 0; week < 12; week++, game.Now += 7 * 86_400)
        {
            var client = await game.LogIn();
            List<int> given = [];
            for (var stage = 1; stage <= 6; stage++)
                if ((await Play(client, stage)).eventReward is { } prize)
                    given.Add(prize.stage);
            var cleared = (await client.Ask<ToC_lounge>(new ToS_lounge())).stageClearEvent!.Where(static prize => prize.clearFlag == 1).Select(static prize => prize.stage).ToList();
            Assert.Equal(given, cleared);
            ticked += cleared.Count;
        }
        Assert.True(ticked > 0);
    }

    [Fact]
    public async Task APrizeThatWasPromisedAtTheStartOutlivesItsEvent()
    {
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_STAGE_CLEAR");
        var prize = (await client.Ask<ToC_lounge>(new ToS_lounge())).stageClearEvent![0];
        for (var stage = 1; stage < prize.stage; stage++)
            await Play(client, stage);
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = prize.stage, charCode = "C_QY01_001" });
        game.Now += 7 * 86_400;
        Assert.Equal(prize.rewardCode, (await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1 })).eventReward!.rewardCode);
    }

    [Fact]
    public async Task WhatASkippedStageBringsComesByMail()
    {
        const int prize = 18, party = 25;
        var client = await game.LogIn();
        game.Server.OpenEvent("EV_STAGE_CLEAR");
        game.Server.Mail(client.UserId, "TICKET", "TICKET_SC", 2);
        for (var stage = 1; stage <= party; stage++)
            if (stage is prize or party)
                Assert.Equal(stage, (await client.Ask<ToC_stageclear>(new ToS_stageclear())).stage);
            else
                await Play(client, stage);
        var mails = (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!;
        Assert.Equal(150, mails.Single(static mail => mail.mailType == (int)MAIL_TYPE.MT_STAGE_RWD).attachCount);
        Assert.Contains(mails, static mail => mail.attachCode == "TICKET_CG");
    }

    [Fact]
    public async Task ACharacterGrowsToItsLimitAndBeyondItForCoins()
    {
        var client = await game.LogIn();
        var limitBreak = new ToS_limitbreakwithcoin { charCode = "C_QY01_001" };
        Assert.Equal(30000, await client.Refusal(limitBreak));

        var full = await Train(client);
        Assert.Equal((10, 0), (full.level, full.breakCount));
        var coins = (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).freeCoin;
        Assert.Equal(coins - 500, (await client.Ask<ToC_limitbreakwithcoin>(limitBreak)).freeCoin);

        var grown = await Train(client);
        Assert.Equal((12, 1), (grown.level, grown.breakCount));
    }

    [Fact]
    public async Task HeartsComeBackOneByOne()
    {
        var client = await game.LogIn();
        for (var stage = 1; stage <= 10; stage++)
            await Play(client, stage);
        game.Now += 7;
        await Play(client, 11);
        Assert.Equal((5, 0), await Hearts());
        await Play(client, 11, isWon: false);
        await Play(client, 1, isWon: false);
        Assert.Equal((3, 1800), await Hearts());

        game.Now += 1900;
        Assert.Equal((4, 1700), await Hearts());
        game.Now += 1700;
        Assert.Equal((5, 0), await Hearts());

        async Task<(int, int)> Hearts()
        {
            var reply = await client.Ask<ToC_heartbeat>(new ToS_heartbeat());
            return (reply.heart, reply.heartChgTime);
        }
    }

    /// <summary>Plays until the character learns nothing more.</summary>
    static async Task<CharacterData> Train(TestClient client)
    {
        while (true)
        {
            var buddy = (await Play(client, 1)).myBuddy!;
            if (buddy.exp == buddy.prevExp)
                return buddy;
        }
    }

    static async Task<ToC_stageresult> Play(TestClient client, int stage, bool isWon = true)
    {
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = stage, charCode = "C_QY01_001" });
        return await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = isWon ? 1 : 0 });
    }
}
