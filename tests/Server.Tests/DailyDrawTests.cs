using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The wheel, the draws for amethysts, and GIMO's visit: what they give, and when they refuse.</summary>
public sealed class DailyDrawTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TheWheelIsFreeNowAndThenAndManySpinsBringAGift()
    {
        var client = await game.LogIn();
        game.Now += (await client.Ask<ToC_logineventscene>(new ToS_logineventscene())).rmnTime;
        Assert.Equal(30000, await client.Refusal(new ToS_logineventreward()));
        ToC_logineventproc spin = new();
        for (var spins = 0; spins < 14; spins++)
        {
            spin = await client.Ask<ToC_logineventproc>(new ToS_logineventproc());
            Assert.Equal(1, spin.newGiftFlag);
            Assert.Equal(26502, await client.Refusal(new ToS_logineventproc()));
            game.Now += spin.cooltime;
        }
        Assert.Equal((14, 1), (spin.eventProc!.procCount, spin.eventProc.completeFlag));
        Assert.Equal(2, (await client.Ask<ToC_logineventreward>(new ToS_logineventreward())).eventProc!.completeFlag);
        Assert.Equal(30000, await client.Refusal(new ToS_logineventreward()));

        await client.Ask<ToC_adwatchforspinqf>(new ToS_adwatchforspinqf());
        Assert.Equal(26502, await client.Refusal(new ToS_adwatchforspinqf()));
    }

    [Fact]
    public async Task AGiftOfTheWheelThatNobodyTookComesByMailWhenTheFairIsOver()
    {
        var client = await game.LogIn();
        game.Now += (await client.Ask<ToC_logineventscene>(new ToS_logineventscene())).rmnTime;
        await client.Ask<ToC_lounge>(new ToS_lounge());
        for (var spins = 0; spins < 14; spins++)
            game.Now += (await client.Ask<ToC_logineventproc>(new ToS_logineventproc())).cooltime;
        Assert.Equal(1, (await client.Ask<ToC_lounge>(new ToS_lounge())).loginEvent!.completeFlag);
        game.Now += 35 * 86_400;
        // The gift of an ad is the last one.
        Assert.Equal(14 + 1 + 1, (await client.Ask<ToC_lounge>(new ToS_lounge())).mailCount);
        Assert.Equal(14 + 1 + 1, (await client.Ask<ToC_lounge>(new ToS_lounge())).mailCount);
    }

    [Fact]
    public async Task DrawsForAmethystsFillTheGaugeAndKeepToTheirLimits()
    {
        var client = await game.LogIn();
        Assert.Equal(26004, await client.Refusal(new ToS_agachascene()));
        game.Server.OpenEvent("EV_AMETHYST");
        game.Server.Enrich(client.UserId);
        var owned = (await client.Ask<ToC_agachascene>(new ToS_agachascene())).freeAmethyst;
        var draw = await client.Ask<ToC_agachagetting>(new ToS_agachagetting { costKey = "AG_COST_9" });
        Assert.Equal((9, owned - 80, 9), (draw.rewards!.Count, draw.freeAmethyst, draw.gettingCount));
        Assert.Equal(30000, await client.Refusal(new ToS_agachaspecial()));
        Assert.Equal(30000, await client.Refusal(new ToS_agachagetting { costKey = "NR_CONTINUE_COST_01" }));
        await client.Ask<ToC_agachagetting>(new ToS_agachagetting { costKey = "AG_COST_9" });
        Assert.Equal((8, 1), await client.Ask<ToC_agachaspecial>(new ToS_agachaspecial()) is var special ? (special.gettingCount, special.specialCount) : default);

        var rewards = new List<EventReward>();
        for (var i = 0; i < 40; i++)
            rewards.AddRange((await client.Ask<ToC_agachagetting>(new ToS_agachagetting { costKey = "AG_COST_9" })).rewards!);
        Assert.All(rewards.Where(static reward => reward.rewardType == "CHAR").GroupBy(static reward => reward.rewardCode), static friend => Assert.Single(friend));
    }

    [Fact]
    public async Task AGiftADayLeadsToGimoAndToOneGuestAfterTheOther()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        List<string> guests = [];
        for (var days = 1; guests.Count < 3; days++)
        {
            var visit = (await client.Ask<ToC_lounge>(new ToS_lounge())).collectGimo!;
            var isLast = days % 14 == 0;
            Assert.Equal((14 - days % 14, isLast, isLast), (visit.dday, visit.isTakenDailyReward, visit.gimo != null));
            if (isLast)
                guests.Add(visit.gimo!.charCode);
            else
                await client.Ask<ToC_gimoDailyRewards>(new ToS_gimoDailyRewards());
            Assert.Equal(30000, await client.Refusal(new ToS_gimoDailyRewards()));
            game.Now += 86_400;
        }
        Assert.Equal("C_ZX05_001", guests[0]);
    }

    [Fact]
    public async Task AFullBoxOpensUntilMidnightAndComesByMailAfterwards()
    {
        var client = await game.LogIn();
        await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
        await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, key = 3 });
        game.Now += (await client.Ask<ToC_lounge>(new ToS_lounge())).mysteryBoxEvent!.rmnTime - 1;
        Assert.Equal((1, 2), await client.Ask<ToC_znboxreward>(new ToS_znboxreward()) is { box: { } box } ? (box.boxGrade, box.key) : default);
        game.Now++;
        Assert.Equal((0, 0), (await client.Ask<ToC_lounge>(new ToS_lounge())).mysteryBoxEvent is { } next ? (next.boxGrade, next.key) : default);
        await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Single((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!, static mail => mail.mailType == (int)MAIL_TYPE.MT_ZN_BOX_RWD);
    }
}
