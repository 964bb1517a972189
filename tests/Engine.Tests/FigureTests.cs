using System.Numerics;

namespace Zuno.Engine.Tests;

public class FigureTests
{
    static readonly FigureLibrary library = new(new BuiltinResources(BuiltinResources.FindFolder()));

    static Figure Make(string figure) => new(library.Find(figure)!, new Random(1)) { Lives = false, Swings = false };

    [Theory]
    [InlineData("QZ", "JOY", 0.5f, "armL", 150, 400, 104.7f, 212.2f)]
    [InlineData("QJ", "IDLE", 1, "head", 256, 60, 269.5f, 54.5f)]
    [InlineData("QF", "WINNER", 1.7f, "eyes", 200, 200, 332.6f, 89.6f)]
    public void PartsAreWhereTheAnimationPutsThem(string name, string animation, float time, string part, float x, float y, float seenX, float seenY)
    {
        var figure = Make(name);
        figure.Play(animation);
        figure.Restart();
        figure.Step(time);
        var seen = figure.PointOf(part, new(x, y));
        Assert.Equal(seenX, seen.X, 0.05f);
        Assert.Equal(seenY, seen.Y, 0.05f);
    }

    [Fact]
    public void EveryRoundCompletesOnceAndTheQueueFollows()
    {
        var figure = Make("QZ");
        var heard = new List<string>();
        figure.Completed += heard.Add;
        figure.Reached += moment => heard.Add($"({moment})");

        figure.Play("WINNER");
        Advance(figure, 2.5f * figure.LengthOf("WINNER")!.Value);
        string[] round = ["(land)", "(land)", "(land)", "WINNER"];
        Assert.Equal(["(voice)", .. round, .. round, "(land)"], heard);

        heard.Clear();
        figure.Play("GOOD");
        figure.Enqueue("TAP");
        Advance(figure, figure.LengthOf("GOOD")!.Value + figure.LengthOf("TAP")!.Value + 0.1f);
        Assert.Equal(["GOOD", "(land)", "TAP"], heard);
        Assert.Equal("IDLE", figure.Animation);
    }

    [Fact]
    public void WhoCountsRoundsOfIdlingIsntDisturbedByGestures()
    {
        var figure = Make("QZ");
        var (rounds, stirred) = (0, false);
        figure.Completed += animation => rounds += animation == "IDLE" ? 1 : 100;
        for (var frame = 0; frame < 60 * 60; frame++)
        {
            figure.Step(1 / 60f);
            stirred |= figure.Animation == "IDLE2";
        }
        Assert.True(stirred);
        Assert.InRange(rounds, 10, 16);
    }

    [Fact]
    public void ListenersMayStartTheNextAnimation()
    {
        var figure = Make("QJ");
        figure.Completed += animation => figure.Play(animation == "JOY" ? "CLEAR" : "JOY");
        figure.Play("JOY");
        Advance(figure, figure.LengthOf("JOY")!.Value + 0.05f);
        Assert.Equal("CLEAR", figure.Animation);
        Assert.False(figure.Play("DANCE"));
        Assert.Equal("CLEAR", figure.Animation);
    }

    [Fact]
    public void AnAnimationDoesntJumpIntoTheNextOne()
    {
        var figure = Make("QZ");
        figure.Play("CLEAR");
        Advance(figure, 1);
        var before = figure.PointOf("head", new(256, 200));
        figure.Play("LOSE");
        figure.Step(1 / 60f);
        Assert.InRange(Vector2.Distance(before, figure.PointOf("head", new(256, 200))), 0.1f, 20);
        // After the mixture nothing is left of the old one.
        Advance(figure, 0.5f);
        var alone = Make("QZ");
        alone.Play("LOSE");
        alone.Restart();
        Advance(alone, 0.5f + 1 / 60f);
        Assert.True(Vector2.Distance(alone.PointOf("head", new(256, 200)), figure.PointOf("head", new(256, 200))) < 0.01f);
    }

    [Fact]
    public void EveryFigureWearsItsClothesInEveryAnimation()
    {
        var canvas = new CountingCanvas();
        foreach (var name in (string[])["QZ", "QJ", "QW", "QD", "QX", "QY", "QF", "VZ", "ZX"])
        {
            foreach (var costume in (string[])["001", "002", "003", "004", "005", "006", "007"])
            {
                var figure = new Figure(library.Find(name, costume)!, new Random(1));
                foreach (var animation in figure.Rig.Animations)
                {
                    figure.Play(animation);
                    figure.Step(0.3f);
                    var before = canvas.Quads;
                    figure.Draw(canvas, Matrix3x2.Identity, Color.White);
                    Assert.True(canvas.Quads - before >= 9, $"{name} {costume} {animation}");
                }
            }
        }
    }

    [Fact]
    public void InTheSceneAFigureBeginsAnewWhenItIsShownAndEndsWithItsObject()
    {
        using var host = new HeadlessHost();
        var view = host.World.Create("Friend").Add(new FigureView { Character = "QW", Costume = "005" });
        var completed = 0;
        view.Figure!.Completed += _ => completed++;
        view.Play("JOY", loop: false);
        host.Advance(0.5f);
        Assert.Equal(0.5f, view.Figure.Time, 0.02f);
        view.Object.Active = false;
        host.Advance(5);
        view.Object.Active = true;
        host.Advance(0.1f);
        Assert.Equal(("JOY", 0), (view.Animation, completed));
        Assert.Equal(0.1f, view.Figure.Time, 0.02f);
        host.Advance(view.Figure.LengthOf("JOY")!.Value);
        Assert.Equal(("IDLE", 1), (view.Animation, completed));

        var copy = view.Instantiate(null);
        Assert.NotSame(view.Figure, copy.Figure);
        Assert.Equal("005", copy.Costume);
        view.Object.Destroy();
        host.Advance(10);
        Assert.Equal(3, completed);
        Assert.InRange(copy.Height, 400, 520);
    }

    static void Advance(Figure figure, float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 60f)
            figure.Step(Math.Min(seconds, 1 / 60f));
    }
}
