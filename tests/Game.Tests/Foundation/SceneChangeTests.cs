using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>From scene to scene: nothing of the old one is left, and the player is never locked out.</summary>
public sealed class SceneChangeTests : IDisposable
{
    readonly OpenGame game = new();

    public SceneChangeTests()
    {
        foreach (var name in new[] { "Episode", "Ingame" })
            game.World.Scenes.Add(name, () => new SceneObject(name));
    }

    HeadlessHost Host => game.Host;

    static PopupManager Popups => PopupManager.instance;

    static SceneManager Scenes => SceneManager.instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void NothingOfTheOldSceneIsLeft()
    {
        UIManager.instance.list_Banner.Add(4);
        Popups.Open<PopupSystem>();
        Popups.Open<PopupWait>();
        Popups.FrontGuard.Take();
        SoundManager.instance.importingEpisodeSound();
        game.World.Time.Scale = 0.5f;

        Scenes.ChangeScene("Ingame");
        Assert.True(Host.Shows(nameof(PopupLoading)));
        Host.Step(2);

        Assert.Empty(UIManager.instance.list_Banner);
        Assert.Equal((0, 0, 0), (Popups.guardCount, Popups.frontGuardCount, Popups.openPopups.Count));
        Assert.Null(Popups.FindPopup<PopupSystem>());
        Assert.Null(Popups.wait);
        Assert.True(Host.Shows(nameof(PopupLoading)));
        Assert.False(SoundManager.instance.ContainBGM("bgm_lobby"));
        Assert.Equal(1, game.World.Time.Scale);
        Assert.Equal(1, Popups.disableEscapeKey);

        var gone = 0;
        Scenes.setLoadingPopupClose(() => gone++);
        Scenes.closeLoadingPopup();
        Scenes.closeLoadingPopup();
        Assert.Equal((0, 1), (Popups.disableEscapeKey, gone));
        Assert.False(Host.Shows(nameof(PopupLoading)));
    }

    /// <summary>Each would flash over the loading screen, with its sound.</summary>
    [Fact]
    public void MessagesWaitForTheNextSceneOrEndWithTheirOwn()
    {
        Message.TellText("Log in again", static () => Scenes.ChangeScene("Episode"));
        Message.TellText("of this scene");
        var shown = Popups.Openings;
        Host.Find<PopupSystem>().Clicked_Ok();
        Message.TellText("of this scene, too");
        Message.Show(static popup =>
        {
            popup.Init();
            popup.IgnoreSetSystemText("for any scene");
        }, outlivesScene: true);
        Host.Step(3);
        Assert.Equal(("Episode", "for any scene", shown + 1), (Scenes.GetRunningSceneName(), Host.Text(nameof(PopupSystem)), Popups.Openings));
    }

    [Fact]
    public void AnErrandIsDoneOnceAndEndsWithTheNextChange()
    {
        Scenes.ChangeScene("Episode", new EnterEvent("EV_WAVE"));
        Host.Step(2);
        Assert.Null(Errand.Take<GivePotions>());
        Assert.Equal("EV_WAVE", Errand.Take<EnterEvent>()?.Key);
        Assert.Null(Errand.Take<EnterEvent>());

        Scenes.ChangeScene("Episode", new EnterEvent("EV_WAVE"));
        Host.Step(2);
        Scenes.ChangeScene("Ingame");
        Assert.Null(Errand.Take<EnterEvent>());
    }

    [Fact]
    public void TwoChangesAtOnceGiveTheBackKeyBack()
    {
        Scenes.ChangeScene("Ingame");
        Scenes.ChangeScene("Episode");
        Host.Step(3);
        Scenes.closeLoadingPopup();
        Assert.Equal(0, Popups.disableEscapeKey);
    }

    [Fact]
    public void ThePreviousSceneIsTheOneThatWasLeft()
    {
        var left = new List<string>();
        Scenes.Leaving += (from, _) => left.Add(from);
        foreach (var name in new[] { "Ingame", "Episode", "Episode" })
        {
            Scenes.ChangeScene(name);
            Host.Step(2);
        }
        Assert.Equal(("Ingame", "Episode"), (Scenes.prevSceneName, Scenes.GetRunningSceneName()));
        // A scene that begins anew leaves itself, and nobody comes from the title a second time.
        Assert.Equal(["", "Ingame", "Episode"], left);
    }
}
