using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The lobby as a player meets it.</summary>
public sealed class LobbyTests : IDisposable
{
    readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ItGreetsANewPlayer()
    {
        (int Stage, int Episode) opened = default;
        game.Host.World.State<QuestTargets>().OpenStage = (stage, episode) => opened = (stage, episode);
        game.GoTo("Episode");
        game.Host.Until(() => UIManager.instance.isEndLoungePacket);
        Assert.Equal(GlobalDataManager.UserData.userCharCode, game.Host.Find<FigureView>().Object.Name);
        Assert.Equal("STAGE 1", game.Host.Text("BTN_StageStart"));
        opened = (-1, -1);
        game.Host.Press("BTN_StageStart");
        Assert.Equal((0, 0), opened);
    }
}
