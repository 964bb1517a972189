using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Players who are away when an event ends, and until its prizes are gone, find in the mailbox what they had won.</summary>
public sealed class PastEventTests : IDisposable
{
    const string Me = "C_QY01_001", Guns = "EV_FIZZOGUN1";

    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    public static TheoryData<string, ToS_Base[], string> Events => new()
    {
        { "EV_AMETHYST", [new ToS_agachagetting { costKey = "AG_COST_9" }, new ToS_agachagetting { costKey = "AG_COST_9" }], "TICKET_NC 1" },
        { "EV_AZIT", [new ToS_azitstart { stage = 1, charCode = Me }, new ToS_azitend { missionFlag = 1 }], "COIN 800" },
        { Guns, [new ToS_qygunscene { eventType = Guns }, new ToS_qygunshoot { eventType = Guns, count = 1 }], "COIN 400" },
        { "EV_CHURROS", [new ToS_fcjoin()], "" },
        { "EV_CHURROS", [new ToS_fcjoin(), new ToS_stagestart { stage = 1, charCode = Me }, new ToS_stageresult { missionFlag = 1, churros = 1 }], "COIN 300" },
        { "EV_MINIGAME", [new ToS_minigamescene(), new ToS_minigamestart(), new ToS_minigameend { score = 5 }], "COIN 300" },
        { "EV_MINIGAME", [new ToS_minigamescene(), new ToS_minigamegain { gaincode = "GAIN_AD_GIFT" }], "COIN 300" },
        { "EV_CHEERUP", [new ToS_cheerupbuddy { rounds = [new() { roundNo = 1, charCode = Me }] }, new ToS_cheerupstart { roundNo = 1, charCode = Me }, new ToS_cheerupend { score = 30_000 }], "COIN 500 COIN 500" },
        { "EV_TEAMBATTLE_01", [new ToS_teambattleselectteam { teamCharCode = "C_QZ01_001" }, new ToS_teambattlestart { charCode = Me }, new ToS_teambattleend { score = 900_000 }], "RUBY 100 RUBY 300 TICKET_CG 1" },
    };

    [Theory]
    [MemberData(nameof(Events))]
    public async Task PrizesWaitForWhoeverIsAway(string eventName, ToS_Base[] plays, string prizes)
    {
        var client = await game.LogIn();
        game.Server.Give(client.UserId, "AMETHYST", "AMETHYST", 500);
        game.Server.OpenEvent(eventName);
        foreach (var play in plays)
        {
            game.Now += 10;
            await client.Ask<ToC_Base>(play);
        }
        await client.Ask<ToC_lounge>(new ToS_lounge());
        var before = (await Mails()).Count;
        game.Now += 40 * 86_400;
        for (var visit = 0; visit < 2; visit++)
            await client.Ask<ToC_lounge>(new ToS_lounge());
        var mails = await Mails();
        Assert.Equal(prizes, string.Join(' ', mails.SkipLast(before).Select(static mail => $"{mail.attachCode} {mail.attachCount}")));
        Assert.DoesNotContain(mails, static mail => mail.messageKey == "MT_EVENT");

        async Task<List<MailBoxData>> Mails() => (await client.Ask<ToC_mailbox>(new ToS_mailbox())).gift!;
    }
}
