using System.Text;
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
        Assert.Equal((2, 1, 1, 3140, 60), (end.star, end.nextStOpFlag, end.newDecoFlag, end.freeCoin, end.myBuddy!.exp));
        Assert.NotEqual(0, await client.Refusal(new ToS_stageresult { missionFlag = 1 }));

        game.Restart();
        var stages = await client.Ask<ToC_stagelist>(new ToS_stagelist());
        Assert.Equal([1, 2], stages.stageList!.Select(stage => stage.stage));
        Assert.Equal((true, false, 3140), (stages.stageList![0].decoFlag, stages.isClearMaxStage, stages.freeCoin));
        Assert.Equal(client.UserId, (await game.LogIn(client.Mid)).UserId);
    }
}
