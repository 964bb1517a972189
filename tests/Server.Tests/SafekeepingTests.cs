using Microsoft.Data.Sqlite;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>What happens to the disk and to the clock costs the player nothing.</summary>
public sealed class SafekeepingTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("no database")]
    [InlineData(null)]
    public async Task ADamagedSaveIsReplacedByItsCopyAndThePlayerIsToldOnce(string? damage)
    {
        var client = await game.LogIn();
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_SWAP_01" });
        game.Restart(beforeStart: file =>
        {
            File.Delete(file);
            if (damage != null)
                File.WriteAllText(file, damage);
        });

        var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Equal((2500, "NOTICE_SAVE_FROM_COPY"), (lobby.freeCoin, lobby.massMessage![0].msgKey));
        Assert.Null((await client.Ask<ToC_lounge>(new ToS_lounge())).massMessage);
    }

    [Fact]
    public async Task WithoutASoundCopyThePlayerIsToldAndBeginsAnew()
    {
        var client = await game.LogIn();
        game.Restart(beforeStart: static file =>
        {
            File.WriteAllText(file, "no database");
            File.WriteAllText(file + ".copy", "no database");
        });
        client = await game.LogIn(client.Mid);
        Assert.Equal("NOTICE_SAVE_LOST", (await client.Ask<ToC_lounge>(new ToS_lounge())).massMessage![0].msgKey);
    }

    /// <summary>Nothing had a hash in them, and names had a table of their own.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "NOTICE_SAVE_FROM_COPY")]
    public async Task FilesOfEarlierVersionsGoOn(bool isDamaged, string notice)
    {
        var client = await game.LogIn();
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_SWAP_01" });
        game.Restart(beforeStart: file =>
        {
            MakeOld(file);
            MakeOld(file + ".copy");
            if (isDamaged)
                File.WriteAllText(file, "no database");
        });
        for (var start = 0; start < 2; start++)
        {
            await client.LogIn(client.Mid);
            var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
            Assert.Equal((1, 2500, start == 0 ? notice : ""), (client.UserId, lobby.freeCoin, lobby.massMessage?[0].msgKey ?? ""));
            game.Restart();
        }
        Assert.Equal(2, (await game.LogIn()).UserId);

        static void MakeOld(string file)
        {
            using var connection = GameServer.OpenDatabase(file);
            Run(connection, """
                create table players (id integer primary key autoincrement);
                create table claims (name text primary key, player integer) without rowid;
                create table replies (player integer primary key, request blob, reply blob);
                create table earlier (player integer, name text, json blob, primary key (player, name)) without rowid;
                insert into players select distinct player from documents where player > 0;
                insert into claims select name, cast(cast(json as text) as integer) from documents where player = 0 and name <> 'changes';
                insert into replies values (1, x'01', cast('{}' as blob));
                insert into earlier select player, name, json from documents where player > 0;
                drop table documents;
                alter table earlier rename to documents;
                """);
        }
    }

    [Fact]
    public async Task TroubleOfTheServerIsNoRefusalAndPasses()
    {
        var client = await game.LogIn();
        using (var other = game.OpenDatabase())
        {
            Run(other, "alter table documents rename to gone");
            Assert.Equal(29004, await client.Refusal(new ToS_purchasegoods { productCode = "BS_SWAP_01" }));
            Run(other, "alter table gone rename to documents");
        }
        Assert.Equal(2500, (await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_SWAP_01" })).freeCoin);
        game.ForgiveMistakes();
    }

    [Fact]
    public async Task ACharacterThatAnUpdateTookAwayWaitsForOneThatBringsItBack()
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "CHAR", "C_QD01_001", 1);
        game.Server.Mail(client.UserId, "CHAR", "C_QY01_001", 1);
        Assert.Equal("C_QD01_001", await NamesAfter("C_QY01_001", "C_QY99_001"));
        Assert.Empty((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!);
        Assert.Equal("C_QD01_001", (await client.Ask<ToC_lounge>(new ToS_lounge())).curCharCode);
        Assert.Equal("C_QD01_001 C_QY01_001", await NamesAfter("C_QY99_001", "C_QY01_001"));
        Assert.Single((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!);

        async Task<string> NamesAfter(string code, string newCode)
        {
            foreach (var document in new[] { "Characters", "Mailbox" })
                game.Edit(client.UserId, document, json => json.Replace(code, newCode));
            await client.LogIn(client.Mid);
            return string.Join(' ', (await client.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene())).myBuddy!.Select(static buddy => buddy.charCode).Order());
        }
    }

    [Fact]
    public async Task WaitsCountFromNowWhenTheClockIsSetBack()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        var now = game.Now;
        game.Now += 365 * 86_400;
        var play = new ToS_stagestart { stage = 20, charCode = "C_QY01_001" };
        await client.Ask<ToC_stagestart>(play);
        await client.Ask<ToC_stagecontinue>(new ToS_stagecontinue { isAdContinue = true });
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "HEART_COIN" });
        Assert.NotNull((await client.Ask<ToC_lounge>(new ToS_lounge())).loginAttend);
        await client.Ask<ToC_gimoDailyRewards>(new ToS_gimoDailyRewards());
        await client.Ask<ToC_adwatchforgiftbox>(new ToS_adwatchforgiftbox());
        await client.Ask<ToC_purchaseadgoods>(new ToS_purchaseadgoods());
        await client.Ask<ToC_changequest>(new ToS_changequest { questType = "NQ", groupNo = 1, costKey = "AD" });
        var ahead = await client.Ask<ToC_stagestart>(play);

        game.Now = now;
        var back = await client.Ask<ToC_stagestart>(play);
        Assert.Equal((ahead.heart - 1, 1800), (back.heart, back.heartChgTime));
        game.Now += back.adContinueCoolTime;
        Assert.Equal(1, (await client.Ask<ToC_stagecontinue>(new ToS_stagecontinue { isAdContinue = true })).continuation);
        var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Equal((true, false), (lobby.loginAttend != null, lobby.collectGimo!.isTakenDailyReward));
        var limit = lobby.sellInfo!.Find(static product => product.productCode == "HEART_COIN")!;
        Assert.InRange(limit.limitCooltime, 0, 86_400);
        game.Now += limit.limitCooltime;
        await client.Ask<ToC_stagestart>(play);
        await client.Ask<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "HEART_COIN" });

        var quests = await client.Ask<ToC_quest>(new ToS_quest());
        var mails = await client.Ask<ToC_mailbox>(new ToS_mailbox());
        var shop = await client.Ask<ToC_shop>(new ToS_shop());
        Assert.All([quests.nqRmnTime, quests.sqRmnTime, quests.adCooltime, mails.adCooltime, shop.adCooltime],
            static seconds => Assert.InRange(seconds, 0, 7 * 86_400));
    }

    /// <summary>A flight west, or a clock that is set back for a while: gifts come once for each date, and what was paid for lasts as long as promised.</summary>
    [Fact]
    public async Task ADateThatComesTwiceBringsItsGiftsOnce()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        await TakeAll();
        game.Now += 86_400;
        await TakeAll();
        game.Server.Give(client.UserId, "HEART_FREE_APPLY", "HEART_2H", 1);
        var now = game.Now;
        var mails = (await client.Ask<ToC_lounge>(new ToS_lounge())).mailCount;
        foreach (var day in (int[])[-1, 0, -1, 0])
        {
            game.Now = now + day * 86_400 + 60;
            var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
            Assert.Equal((null, true, 1, mails), (lobby.loginAttend, lobby.collectGimo!.isTakenDailyReward, lobby.mysteryBoxEvent!.boxGrade, lobby.mailCount));
            Assert.True((await client.Ask<ToC_shop>(new ToS_shop())).dailyGoods![0].soldOut);
            Assert.InRange(lobby.infHeartTime, 7000, 7200);
        }
        game.Now = now + 86_400;
        await TakeAll();

        async Task TakeAll()
        {
            Assert.NotNull((await client.Ask<ToC_lounge>(new ToS_lounge())).loginAttend);
            await client.Ask<ToC_gimoDailyRewards>(new ToS_gimoDailyRewards());
            var shop = await client.Ask<ToC_shop>(new ToS_shop());
            await client.Ask<ToC_purchasedailygoods>(new ToS_purchasedailygoods { dgNo = shop.dailyGoods![0].dgNo });
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 20, charCode = "C_QY01_001" });
            await client.Ask<ToC_stageresult>(new ToS_stageresult { stage = 20, missionFlag = 1, key = 2 });
            await client.Ask<ToC_znboxreward>(new ToS_znboxreward());
        }
    }

    /// <summary>A clock that is set back for a while, and right again, takes nothing of what time had brought.</summary>
    [Fact]
    public async Task HeartsAndOffersOutlastAClockThatIsSetBack()
    {
        var client = await game.LogIn();
        game.Server.Enrich(client.UserId);
        await client.Ask<ToC_lounge>(new ToS_lounge());
        for (var i = 0; i < 4; i++)
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 20, charCode = "C_QY01_001" });
        game.Now += 3600;
        Assert.Equal(3, (await client.Ask<ToC_heartbeat>(new ToS_heartbeat())).heart);
        game.Now -= 5 * 86_400;
        Assert.Equal(3, (await client.Ask<ToC_lounge>(new ToS_lounge())).heart);
        game.Now += 5 * 86_400;
        var lobby = await client.Ask<ToC_lounge>(new ToS_lounge());
        Assert.Equal(3, lobby.heart);
        Assert.Contains(lobby.shop!.packageGroups!.SelectMany(static group => group.packages!), static package => package is { pgCode: "PG_FIRST2", rmnTime: > 2 * 86_400 });
    }

    /// <summary>What was bought while the clock was a year ahead still waits when the player was away some times.</summary>
    [Fact]
    public async Task MailsOutlastAClockThatWasAhead()
    {
        var client = await game.LogIn();
        game.Now += 365 * 86_400;
        await client.Ask<ToC_purchasedailygoods>(new ToS_purchasedailygoods { dgNo = (await client.Ask<ToC_shop>(new ToS_shop())).dailyGoods![0].dgNo });
        game.Now -= 365 * 86_400;
        for (var absence = 0; absence < 3; absence++)
        {
            await client.Ask<ToC_lounge>(new ToS_lounge());
            game.Now += 4 * 86_400;
        }
        Assert.Contains((await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!, static mail => mail.mailType == (int)MAIL_TYPE.MT_SHOP_GOODS);
    }

    static void Run(SqliteConnection connection, string text)
    {
        using var command = connection.CreateCommand();
        command.CommandText = text;
        command.ExecuteNonQuery();
    }
}
