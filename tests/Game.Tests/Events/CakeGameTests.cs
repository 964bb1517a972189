using System.Numerics;

namespace Zuno.Game.Tests;

/// <summary>The friend on the pile of cakes.</summary>
public sealed class CakeGameTests : IDisposable
{
    readonly OpenGame game = new();
    readonly CakeGameMain main;
    readonly CakePlayer player;

    public CakeGameTests()
    {
        game.World.Scenes.Load("Cake");
        (main, player) = (game.Host.Find<CakeGameMain>(), game.Host.Find<CakePlayer>());
        game.Host.Step();
        main.SetState(CakeGameState.PAUSE);
        Assert.Equal(CakeGameState.READY, main.GameState);
        game.Host.Advance(1.1f);
        Assert.Equal(CakeGameState.PLAY, main.GameState);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATouchInTheAirDoesNothing()
    {
        game.Host.Press(Vector2.Zero);
        Assert.True(player.IsJump);
        var speed = player.m_rb2D.Speed;
        game.Host.Press(Vector2.Zero);
        Assert.True(player.m_rb2D.Speed < speed);
        game.Host.Until(() => !player.IsJump);
        Assert.Equal((0, CakePlayerState.IDLE), (player.m_rb2D.Height, player.m_playerState));
        game.Host.Press(Vector2.Zero);
        Assert.True(player.IsJump);
    }

    [Theory]
    [InlineData(4, CakePlayerState.IDLE, CakeGameState.PLAY)]
    [InlineData(20, CakePlayerState.INCLINE, CakeGameState.PLAY)]
    [InlineData(35, CakePlayerState.FALL, CakeGameState.GAMEOVER)]
    public void WhoLeansTooFarFalls(float degrees, CakePlayerState state, CakeGameState end)
    {
        player.m_rb2D.Angle = degrees;
        game.Host.Advance(4);
        Assert.Equal((state, end, end == CakeGameState.GAMEOVER), (player.m_playerState, main.GameState, player.m_isGround));
    }
}
