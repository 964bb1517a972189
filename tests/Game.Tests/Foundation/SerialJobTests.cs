using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Jobs that wait for one another.</summary>
public sealed class SerialJobTests : IDisposable
{
    readonly HeadlessHost host = new();
    string done = "";

    public void Dispose() => host.Dispose();

    [Fact]
    public void OneRunsAfterTheOther()
    {
        SerialJobManager.AddJob(() => done += "a");
        SerialJobManager.AddJob(Slow);
        SerialJobManager.AddJob(text => done += text, "c");
        Assert.Equal("", done);
        Assert.Equal(0.3f, SerialJobManager.totalJobCount(), 0.001f);
        host.Advance(1.5f);
        Assert.Equal(("a", false), (done, SerialJobManager.IsJobClear()));
        host.Advance(1);
        Assert.Equal(("abc", true, 3), (done, SerialJobManager.IsJobClear(), SerialJobManager.EndedJobCount()));
    }

    [Fact]
    public void TheSameJobTwiceRunsTwiceInTurn()
    {
        SerialJobManager.AddJob(Slow);
        SerialJobManager.AddJob(Slow);
        host.Advance(2.5f);
        Assert.Equal("b", done);
        host.Advance(2);
        Assert.Equal("bb", done);
    }

    [Fact]
    public void ForgottenOnesNeverRun()
    {
        SerialJobManager.AddJob(Slow);
        SerialJobManager.AddJob(() => done += "x");
        host.Advance(1);
        SerialJobManager.ClearAllJob();
        SerialJobManager.AddJob(() => done += "y");
        host.Advance(3);
        Assert.Equal("yb", done);
    }

    [Fact]
    public void TheNextSceneWaitsForNoJobOfTheLast()
    {
        SerialJobManager.AddJob(Slow);
        host.World.Scenes.Add("next", () => new SceneObject("next"));
        host.World.Scenes.Load("next");
        Assert.True(SerialJobManager.IsJobClear());
        SerialJobManager.AddJob(() => done += "n");
        host.Advance(3);
        Assert.Equal("n", done);
    }

    IEnumerator<Wait> Slow()
    {
        yield return Wait.Seconds(2);
        done += "b";
    }
}
