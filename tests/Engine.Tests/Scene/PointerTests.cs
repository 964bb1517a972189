using System.Numerics;

namespace Zuno.Engine.Tests;

/// <summary>Who gets the pointer.</summary>
public class PointerTests
{
    readonly World world = TestWorld.Create();

    [Fact]
    public void TheTopmostGetsThePressAndKeepsTheReleaseUnderAGuard()
    {
        var below = Area("below", panelDepth: 1, depth: 50);
        var above = Area("above", panelDepth: 2, depth: 0);
        world.Input.Press(Vector2.Zero);
        world.Run();
        Assert.Equal("press ", above.Told);

        var guard = Area("guard", panelDepth: 9, depth: 0);
        world.Input.Release(Vector2.Zero);
        world.Run();
        Assert.Equal("press release ", above.Told);

        guard.Object.Active = false;
        world.Input.Press(Vector2.Zero);
        world.Input.Release(Vector2.Zero);
        world.Run(frames: 2);
        Assert.Equal("press release press release click ", above.Told);
        Assert.Equal("", below.Told);
        Assert.Equal("", guard.Told);
    }

    [Fact]
    public void AControlThatMovesOnUnderARestingFingerIsClicked()
    {
        var arriving = Area("arriving", panelDepth: 1, depth: 0);
        world.Input.Press(new(40, 0));
        world.Run();
        arriving.Object.Position = new(-200, 0);
        world.Input.Release(new(40, 0));
        world.Run();
        Assert.Equal("press release click ", arriving.Told);
    }

    /// <summary>Whoever has drawn on the board, for instance, doesn't mean what comes up when the drawing is done.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void AButtonThatTurnsUsableUnderARestingFingerIsntClicked(bool before, int expected)
    {
        var clicks = 0;
        var button = world.Create("button").Add(new Button { Size = new(100, 100), IsEnabled = before });
        button.Clicks.Add(() => clicks++);
        world.Run(frames: 4);
        world.Input.Press(Vector2.Zero);
        world.Run();
        button.IsEnabled = true;
        world.Input.Release(Vector2.Zero);
        world.Run();
        Assert.Equal(expected, clicks);
    }

    /// <summary>The player may let go elsewhere, and nobody tells.</summary>
    [Fact]
    public void APressEndsWhenTheWindowLosesThePlayer()
    {
        var area = Area("area", panelDepth: 1, depth: 0);
        world.Input.Press(Vector2.Zero);
        world.Run();
        world.Input.SetWindowFocus(false);
        world.Run();
        Assert.Equal("press release ", area.Told);
        world.Input.Release(Vector2.Zero);
        world.Run();
        Assert.Equal("press release ", area.Told);
    }

    [Fact]
    public void ADoubleClickDoesntReachTheButtonBelowTheOneThatItClosed()
    {
        var clicked = new List<string>();
        Button Closing(string name, int depth)
        {
            var button = world.Create(name).Add(new Button { Size = new(100, 100), Depth = depth });
            button.Clicks.Add(() => clicked.Add(name));
            button.Clicks.Add(() => button.Object.Active = false);
            return button;
        }
        Closing("below", depth: 1);
        Closing("above", depth: 2);
        world.Run(frames: 4);
        Click();
        Click();
        Assert.Equal(["above"], clicked);
        world.Run(frames: 4);
        Click();
        Assert.Equal(["above", "below"], clicked);

        void Click()
        {
            world.Input.Press(Vector2.Zero);
            world.Input.Release(Vector2.Zero);
            world.Run(frames: 2);
        }
    }

    [Fact]
    public void WhatAClipWindowHidesGetsNoPress()
    {
        var area = Area("area", panelDepth: 1, depth: 0);
        area.Object.Parent!.Get<Panel>()!.ClipSize = new(10, 10);
        world.Input.Press(new(20, 0));
        world.Run();
        Assert.Equal("", area.Told);
    }

    [Fact]
    public void AFaultInAnAnswerToThePlayerDoesntEndTheFrame()
    {
        var told = "";
        void Note(LogLevel level, string text, string stack) => told += level;
        Log.Received += Note;
        world.Input.FocusChanged += _ => throw new InvalidOperationException("broken");
        var area = Area("area", panelDepth: 1, depth: 0);
        world.Input.SetWindowFocus(false);
        world.Input.Press(Vector2.Zero);
        world.Run();
        Log.Received -= Note;
        Assert.Equal(("Exception", "press "), (told, area.Told));
    }

    [Fact]
    public void ASliderTellsOnlyChanges()
    {
        var changes = 0;
        var slider = world.Create("slider").Add(new Slider());
        slider.Object.GetOrAdd<HitArea>().Size = new(100, 20);
        slider.Changed += () => changes++;
        world.Input.Press(new(25, 0));
        world.Run();
        world.Input.Move(new(25, 5));
        world.Run();
        Assert.Equal((0.75f, 1), (slider.Value, changes));
    }

    Listener Area(string name, int panelDepth, int depth)
    {
        var panel = world.Create(name + " panel");
        panel.Add<Panel>().Depth = panelDepth;
        return new SceneObject(name, panel).Add(new Listener { Size = new(100, 100), Depth = depth });
    }

    sealed class Listener : HitArea
    {
        public string Told = "";

        protected internal override void OnPress() => Told += "press ";

        protected internal override void OnRelease() => Told += "release ";

        protected internal override void OnClick() => Told += "click ";
    }
}
