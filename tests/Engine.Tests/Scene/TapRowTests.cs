using System.Numerics;

namespace Zuno.Engine.Tests;

/// <summary>Impatient taps press nothing that has just come up. Nobody who looks notices.</summary>
public class TapRowTests
{
    const int Calm = 45, Unhurried = 32, Brisk = 22, Hasty = 9;

    readonly World world = TestWorld.Create();
    readonly List<string> clicked = [];

    [Theory]
    [InlineData(6)]
    [InlineData(12)]
    [InlineData(18)]
    [InlineData(24)]
    [InlineData(30)]
    [InlineData(38)]
    public void WhatComesUpBelowARowOfTapsWaitsForAPause(int pace)
    {
        Button("buy", isHidden: true);
        Button("start").Clicks.Add(() => Replace("start", "buy"));
        for (var i = 0; i < 10; i++)
            Tap(Vector2.Zero, pace);
        Assert.Equal(["start"], clicked);
        Pass(Calm - pace);
        Tap(Vector2.Zero);
        Assert.Equal(["start", "buy"], clicked);
    }

    [Fact]
    public void ARowAsksForOneThingOnce()
    {
        Button("buy").Clicks.Add(world.Input.EndTaps);
        for (var i = 0; i < 5; i++)
            Tap(Vector2.Zero, Brisk);
        Assert.Equal(["buy"], clicked);
    }

    [Fact]
    public void WhoeverDrawsDoesntPressWhatComesUpInTheNextCell()
    {
        var offer = Button("continue", at: new(80, 0), isHidden: true);
        Tap(Vector2.Zero);
        offer.Object.Active = true;
        Pass(Brisk);
        Tap(new(80, 0));
        Assert.Empty(clicked);
        Pass(Calm);
        Tap(new(80, 0));
        Assert.Equal(["continue"], clicked);
    }

    /// <summary>A board below a closed window hears strokes at once, but no left-over taps.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(40, true)]
    public void APictureBelowAClosedWindowOnlyGetsStrokes(float way, bool isMeant)
    {
        Button("ok").Clicks.Add(() => Replace("ok", ""));
        Tap(Vector2.Zero, Hasty);
        var isPressed = false;
        world.Input.Press(Vector2.Zero);
        Pass(1, () => isPressed |= world.Input.Pressed);
        world.Input.Move(new(way, 0));
        Pass(1, () => isPressed |= world.Input.Pressed && world.Input.Trail[0] == Vector2.Zero);
        Assert.Equal(isMeant, isPressed);
    }

    [Fact]
    public void AButtonThatCameAnewWhileItWasHeldIsNotClicked()
    {
        var ok = Button("ok");
        world.Input.Press(Vector2.Zero);
        Pass(Calm);
        ok.Object.Active = false;
        ok.Object.Active = true;
        Pass(Calm);
        world.Input.Release(Vector2.Zero);
        Pass(1);
        Assert.Empty(clicked);
    }

    [Fact]
    public void NobodyWhoLooksNoticesIt()
    {
        // More and more of something, and tabs.
        Button("plus");
        Button("tab", at: new(100, 0));
        Tap(Vector2.Zero, Hasty);
        Tap(Vector2.Zero, Hasty);
        Tap(new(100, 0), Hasty);
        Tap(Vector2.Zero, Hasty);
        Assert.Equal(["plus", "plus", "tab", "plus"], clicked);
        clicked.Clear();

        // One word after the other.
        foreach (var (now, next) in new[] { ("first", "second"), ("second", "third"), ("third", "plus") })
        {
            var word = Button(now, at: new(0, 300), isHidden: now != "first");
            word.LeadsOn = true;
            word.Clicks.Add(() => Replace(now, next));
        }
        Pass(Calm);
        for (var i = 0; i < 3; i++)
            Tap(new(0, 300), Brisk);
        Assert.Equal(["first", "second", "third"], clicked);
        clicked.Clear();

        // One window after the other.
        Button("inner", at: new(0, -300), isHidden: true).Closes = true;
        Button("outer", at: new(0, -300)).Clicks.Add(() => Replace("outer", "inner"));
        Tap(new(0, -300), Unhurried);
        Tap(new(0, -300));
        Assert.Equal(["outer", "inner"], clicked);
    }

    /// <param name="look">Runs in each frame.</param>
    void Pass(int frames, Action? look = null)
    {
        for (var i = 0; i < frames; i++)
        {
            world.Frame(1 / 60f);
            look?.Invoke();
            world.EndFrame();
        }
    }

    Button Button(string name, Vector2 at = default, bool isHidden = false)
    {
        var button = world.Create(name).Add(new Button { Size = new(90, 90) });
        button.Object.Position = at;
        button.Object.Active = !isHidden;
        button.Clicks.Add(() => clicked.Add(name));
        Pass(Calm);
        return button;
    }

    void Replace(string old, string next)
    {
        foreach (var root in world.Roots)
            root.Active = root.Name == old ? false : root.Name == next || root.Active;
    }

    void Tap(Vector2 at, int pace = 2)
    {
        world.Input.Press(at);
        Pass(1);
        world.Input.Release(at);
        Pass(pace - 1);
    }
}
