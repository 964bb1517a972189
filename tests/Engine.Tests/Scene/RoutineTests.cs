namespace Zuno.Engine.Tests;

/// <summary>When the steps of routines run.</summary>
public class RoutineTests
{
    readonly RoutineRunner runner = new();
    readonly List<string> told = [];

    [Fact]
    public void RunsAtOnceToItsFirstWaitAndThenInTheOrderInWhichWaitsBegan()
    {
        runner.Start(Tell("a", 0.2f, 0.1f));
        runner.Start(Tell("b", 0.3f));
        Assert.Equal(["a0", "b0"], told);
        Run(seconds: 0.3f);
        // Both are due at 0.3; b has waited longer.
        Assert.Equal(["a0", "b0", "a1", "b1", "a2"], told);
    }

    [Fact]
    public void OneThatStopsItselfRunsOnToItsNextWaitAndReleasesWhatItHeld()
    {
        Routine? handle = null;
        runner.Start(ref handle, Steps());
        Run(seconds: 1);
        Assert.Equal(["after the stop", "released"], told);
        Assert.False(handle!.Running);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.NextFrame;
                handle!.Stop();
                told.Add("after the stop");
                yield return Wait.NextFrame;
                told.Add("never");
            }
            finally
            {
                told.Add("released");
            }
        }
    }

    [Fact]
    public void WaitingForAnEndGoesOnInTheSameFrameAsTheEnd()
    {
        var inner = runner.Start(Tell("inner", 0.2f));
        runner.Start(Outer());
        Run(seconds: 0.2f);
        Assert.Equal(["inner0", "inner1", "outer", "nested0"], told);
        Run(seconds: 0.1f);
        Assert.Equal(["inner0", "inner1", "outer", "nested0", "nested1", "end"], told);

        IEnumerator<Wait> Outer()
        {
            yield return Wait.End(inner);
            told.Add("outer");
            yield return Wait.Run(Tell("nested", 0.1f));
            told.Add("end");
        }
    }

    IEnumerator<Wait> Tell(string name, params float[] waits)
    {
        told.Add(name + "0");
        for (var i = 0; i < waits.Length; i++)
        {
            yield return Wait.Seconds(waits[i]);
            told.Add($"{name}{i + 1}");
        }
    }

    void Run(float seconds)
    {
        for (var i = 0; i < (int)MathF.Round(seconds * 10); i++)
        {
            runner.BeginFrame(runner.Time + 0.1, runner.RealTime + 0.1);
            runner.Run();
        }
    }
}
