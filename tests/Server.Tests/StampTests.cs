using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Stamps are filled by playing, on the chosen page alone, and pay once.</summary>
public sealed class StampTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task AFullLinePaysAndIsShownAsNewOnce()
    {
        var client = await game.LogIn();
        Assert.Equal(26004, await client.Refusal(new ToS_stampscene()));
        game.Server.OpenEvent("STAMP_01");
        Assert.Equal(30000, await client.Refusal(new ToS_stampscene { page = 4 }));
        var coins = (await client.Ask<ToC_eventclick>(new ToS_eventclick { questCode = "TAP_BTN_GACHA" })).freeCoin;
        Assert.Equal(coins, (await client.Ask<ToC_eventclick>(new ToS_eventclick { questCode = "TAP_BTN_GACHA" })).freeCoin);

        ToC_stageresult end = new();
        for (var i = 0; i < 3; i++)
        {
            await client.Ask<ToC_stagestart>(new ToS_stagestart { stage = 1, charCode = "C_QY01_001" });
            end = await client.Ask<ToC_stageresult>(new ToS_stageresult { missionFlag = 1, lineCrushes = 15 });
        }
        Assert.Equal(1, end.stampQuestFlag);
        Assert.Equal(1, (await client.Ask<ToC_lounge>(new ToS_lounge())).collectStampsEvent!.completeFlag);

        var page = (await client.Ask<ToC_stampscene>(new ToS_stampscene())).page!;
        Assert.Equal([1, 1, 1, 1], page.lines![0].quests!.Append(page.lines[0]).Select(static stamp => stamp.oldCompFlag));
        Assert.Equal((0, 3), (page.oldCompFlag, page.curValue));
        Assert.Equal(2, (await client.Ask<ToC_stampscene>(new ToS_stampscene { page = 2, selectFlag = 1 })).selPage);
        Assert.Equal(2, (await client.Ask<ToC_stampscene>(new ToS_stampscene { page = 1 })).page!.lines![0].oldCompFlag);
    }
}
