using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Pages that explain a screen, turned by taps.</summary>
public sealed class TextureScrollerTests : IDisposable
{
    readonly OpenGame game = new();
    int closed;

    public void Dispose() => game.Dispose();

    [Fact]
    public void TapsTurnThePagesAndTheLastOneCloses()
    {
        Open(3);
        Assert.Equal(3, game.Host.Find("PageIndicator").Children.Count);
        game.Host.Press("Tap");
        // A tap while the pages slide does nothing.
        game.Host.Press("Tap");
        game.Host.Advance(0.6f);
        Assert.Equal(0, game.Host.Find("1").Position.X);
        game.Host.Press("Tap");
        game.Host.Advance(0.6f);
        Assert.Equal(0, closed);
        game.Host.Press("Tap");
        Assert.Equal((1, 0), (closed, OpenGame.Popups.disableEscapeKey));
    }

    [Fact]
    public void TheBackKeyClosesAtAnyPage()
    {
        Open(1);
        Assert.False(game.Host.Shows("PageIndicator"));
        Assert.Equal(1, OpenGame.Popups.disableEscapeKey);
        game.Host.PressKey(Key.Escape);
        Assert.Equal((1, 0), (closed, OpenGame.Popups.disableEscapeKey));
    }

    void Open(int pages)
    {
        var viewer = game.World.Layouts.Load("popup/TextureScroller")!.Instantiate(OpenGame.Popups.Object).Get<TextureScroller>()!;
        viewer.closeAction = () => closed++;
        viewer.initObjs([.. Enumerable.Range(0, pages).Select(page => new SceneObject(page.ToString(), viewer.Object))]);
        game.Host.Step();
    }
}
