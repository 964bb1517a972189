using Zuno.Engine;

namespace Zuno.Game.Tests;

public sealed class IntroTests : IDisposable
{
    readonly OpenGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, 18.9f, 0.2f)]
    [InlineData(true, 0.2f, 0.2f)]
    public void TheFilmLeadsToTheLobbyOnce(bool skipped, float before, float after)
    {
        game.World.Scenes.Add("Episode", static () => new SceneObject("Episode"));
        var film = game.World.Layouts.Load("intro/Intro")!.Instantiate(null).Get<IntroManager>()!;
        var ends = 0;
        film.Ended += () => ends++;
        film.PlayIntro();
        game.Host.Advance(1);
        if (skipped)
        {
            game.Host.Press("BTN_Skip");
            film.Clicked_Skip();
        }
        game.Host.Advance(skipped ? before : before - 1);
        Assert.Equal((0, 1), (ends, OpenGame.Popups.disableEscapeKey));
        game.Host.Advance(after);
        SceneManager.instance.closeLoadingPopup();
        Assert.Equal((1, 0, "Episode"), (ends, OpenGame.Popups.disableEscapeKey, game.World.Scenes.Active));
        game.Host.Advance(20);
        Assert.Equal(1, ends);
    }
}
