using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The player reads comics.</summary>
public sealed class ComicsTests() : PlayedTests(PlayedGame.InLobby())
{
    [Fact]
    public void PagesAreTurnedAndTheBackKeyLeadsOutStepByStep()
    {
        Open();
        Host.Press("BTN_Episode");
        Assert.Equal("The first line", Page());
        Swipe(-190);
        Assert.Equal("The first line", Page());
        Swipe(-220);
        Assert.Equal("Sunny playroom", Page());
        Swipe(400);
        Swipe(400);
        Assert.Equal("The first line", Page());
        for (var i = 0; i < 9; i++)
            Swipe(-300);
        Assert.Equal((5, 1f), (Strip.Children.Count, Host.Find<Slider>().Value));

        Host.PressKey(Key.Escape);
        Host.Press("BTN_Saga");
        Assert.Equal("The runaway hat", Host.Text("TXT_Title"));
        Host.Press("BTN_Item");
        Assert.False(Host.Shows("TXT_Title"));
        Assert.Equal(0, Host.Find<Slider>().Value);
        Swipe(-300);
        Assert.Equal(1, Host.Find<Slider>().Value);
        Host.PressKey(Key.Escape);
        Assert.True(Host.Shows("TXT_Title"));
        Host.PressKey(Key.Escape);
        Host.PressKey(Key.Escape);
        Assert.Empty(PopupManager.instance.openPopups);

        Open();
        Assert.Equal(5, Strip.Children.Count);
    }

    static SceneObject Strip => PopupManager.instance.FindPopup<PopupComics>()!.strip.Object;

    void Open()
    {
        Host.Press("BTN_Comics");
        Host.Advance(1.5f);
    }

    void Swipe(float right)
    {
        Host.Drag(new(0, 0), new(right, 0));
        Host.Advance(0.2f);
    }

    /// <summary>The title of the page that fills the screen.</summary>
    string Page() => Strip.Children.Single(static page => MathF.Abs(page.WorldPosition.X) < 1).FindBelow("Ink")!.GetBelow<Label>()!.Printed;
}
