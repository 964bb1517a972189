using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>The guided tour, as the server remembers it.</summary>
public sealed class GuidedTourTests : IDisposable
{
    readonly GameServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TheTourGoesOnWhereItWasAndGivesEachGiftOnce()
    {
        var client = await game.LogIn();
        Assert.Equal(30000, await client.Refusal(new ToS_tutorialfirst { tutorialIndex = 0 }));
        var gifts = new List<string>();
        for (var step = 1; step <= 60; step++)
        {
            var first = await client.Ask<ToC_tutorialfirst>(new ToS_tutorialfirst { tutorialIndex = step });
            var again = await client.Ask<ToC_tutorialfirst>(new ToS_tutorialfirst { tutorialIndex = step });
            Assert.Equal(Told(first), Told(again));
            Assert.Equal((first.myBuddy?.exp, first.infHeartTime), (again.myBuddy?.exp, again.infHeartTime));
            gifts.AddRange(Told(first));
        }
        Assert.Equal(["C_QZ02_004", "deco_spc_01_08_rover", "deco_spc_01_09_rocket", "deco_spc_01_05_planets", "HEART_APPLY_1H"], gifts);

        static List<string> Told(ToC_tutorialfirst reply) => [.. reply.myBuddy == null ? [] : new[] { reply.myBuddy.charCode }, .. (reply.rewards ?? []).Select(static gift => gift.rewardCode)];
    }
}
