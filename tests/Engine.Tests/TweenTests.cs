using System.Numerics;

namespace Zuno.Engine.Tests;

public class TweenTests
{
    [Fact]
    public void EveryTweenEndsOnceWhateverHappens()
    {
        using var host = new HeadlessHost();
        var thing = host.World.Create("Thing");
        var ends = new List<string>();

        var moved = thing.MoveTo(new(100, 0), 0.5f).OnEnd(() => ends.Add("moved"));
        thing.FadeTo(0, 0.2f).After(0.1f).OnEnd(() => ends.Add("faded"));
        host.Advance(0.25f);
        Assert.Equal(75, thing.Position.X, 0.5f);
        Assert.Equal([], ends);
        host.Advance(0.1f);
        Assert.Equal((0, true), (thing.Alpha, moved.Running));
        moved.Complete();
        moved.Complete();
        Assert.Equal(100, thing.Position.X);
        Assert.Equal(["faded", "moved"], ends);

        // Endless ones end when they are told, those of a destroyed object are dropped.
        thing.ScaleTo(2, 0.3f).With(Ease.Linear).Loop(turnsBack: true).OnEnd(() => ends.Add("pulse"));
        host.Advance(0.45f);
        Assert.Equal(1.5f, thing.Scale.X, 0.01f);
        thing.CompleteTweens();
        Assert.Equal("pulse", ends[^1]);
        thing.MoveTo(Vector2.Zero, 1).OnEnd(() => ends.Add("dead"));
        thing.Destroy();
        host.Advance(2);
        Assert.Equal(3, ends.Count);
    }

    [Fact]
    public void HidingEndsWhatMovesAndWhatStartsHiddenWaits()
    {
        using var host = new HeadlessHost();
        var screen = host.World.Create("Screen");
        var icon = new SceneObject("Icon", screen);
        var ends = new List<string>();
        icon.MoveTo(new(100, 0), 1).OnEnd(() => ends.Add("moved"));
        icon.Count(0, 1, 1, share => icon.Active = share < 1).OnEnd(() => ends.Add("counted"));
        icon.TurnTo(90, 1).After(1).OnEnd(() => ends.Add("turned"));
        host.Advance(0.5f);
        screen.Active = false;
        Assert.Equal((100, 90), (icon.Position.X, icon.Rotation));
        Assert.Equal(["moved", "counted", "turned"], ends);

        icon.Active = true;
        icon.MoveTo(new(200, 0), 1).With(Ease.Linear);
        host.Advance(5);
        Assert.Equal(100, icon.Position.X);
        screen.Active = true;
        host.Advance(0.5f);
        Assert.Equal(150, icon.Position.X, 2f);
    }

    [Fact]
    public void ARoutineWaitsForTheEndOfATween()
    {
        using var host = new HeadlessHost();
        var thing = host.World.Create("Thing").Add(new SpriteView());
        host.World.Time.Scale = 0;
        var steps = 0;
        thing.StartRoutine(Steps());
        host.Advance(0.4f);
        Assert.Equal(0, steps);
        host.Advance(0.2f);
        Assert.Equal(1, steps);

        IEnumerator<Wait> Steps()
        {
            var tween = thing.ColorTo(Color.Black, 0.5f);
            tween.InRealTime = true;
            yield return tween;
            steps++;
        }
    }

    [Fact]
    public void AWayLeadsThroughItsPoints()
    {
        using var host = new HeadlessHost();
        var thing = host.World.Create("Thing");
        thing.MoveAlong([new(0, 0), new(100, 0), new(100, 100)], 2).With(Ease.Linear);
        host.Advance(1);
        Assert.True(Vector2.Distance(thing.Position, new(100, 0)) < 3);
        host.Advance(0.5f);
        // The corner is rounded off to the outside.
        Assert.InRange(thing.Position.X, 101, 115);
        host.Advance(0.55f);
        Assert.Equal(new(100, 100), thing.Position);
    }

    [Theory]
    [InlineData("linear", 0.25f)]
    [InlineData("inQuad", 0.0625f)]
    [InlineData("OutQuad", 0.4375f)]
    [InlineData("inOutCubic", 0.0625f)]
    [InlineData("outBack", 0.8174f)]
    [InlineData("inExpo", 0.0055f)]
    [InlineData("jump", 0.75f)]
    [InlineData("0 0, .25 1.3, 1 1", 1.3f)]
    public void EasesAreKnownByName(string name, float atAQuarter) => Assert.Equal(atAQuarter, Ease.Parse(name).At(0.25f), 0.001f);

    [Fact]
    public void AllEasesLeadFromStartToEnd()
    {
        foreach (var ease in Ease.All)
        {
            Assert.Equal(0, ease.At(0), 0.0001f);
            Assert.Equal(ease == Ease.Punch || ease == Ease.Jump ? 0 : 1, ease.At(1), 0.0001f);
        }
        Assert.NotEmpty(Ease.All);
    }

    [Fact]
    public void TweensOfALayoutPlayBothWaysAndReplay()
    {
        using var host = new HeadlessHost();
        var root = host.World.Create("Panel");
        var slide = root.Add(new PositionTween { From = new(0, 0), To = new(100, 0), Seconds = 0.5f, PlaysOnShow = true });
        var bob = root.Add(new ScaleTween { From = new(1), To = new(2), Seconds = 0.2f, Repeat = TweenRepeat.PingPong, Enabled = false });
        var finished = 0;
        slide.Finished += () => finished++;
        host.Advance(0.25f);
        Assert.Equal(50, root.Position.X, 4f);
        Assert.Equal(1, root.Scale.X);
        host.Advance(1);
        Assert.Equal((100, 1, false), (root.Position.X, finished, slide.Enabled));

        slide.PlayReverse();
        bob.Restart();
        host.Advance(0.3f);
        Assert.Equal(40, root.Position.X, 4f);
        Assert.Equal(1.5f, root.Scale.X, 0.1f);
        host.Advance(1);
        Assert.Equal((0, 2), (root.Position.X, finished));

        var stamp = new SceneObject("Stamp", root).Add(new ScaleTween { From = new(3), Seconds = 0.2f, Delay = 0.5f, Appears = true, PlaysOnShow = true });
        host.Advance(0.4f);
        stamp.Restart();
        host.Advance(0.4f);
        Assert.Equal(0, stamp.Object.Alpha);
        host.Advance(0.2f);
        Assert.Equal(1, stamp.Object.Alpha);
        Assert.Equal(2, stamp.Object.Scale.X, 0.5f);

        bob.Enabled = false;
        root.Active = false;
        root.Active = true;
        host.Advance(0.1f);
        Assert.Equal(20, root.Position.X, 4f);
    }
}
