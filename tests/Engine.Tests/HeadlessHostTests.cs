using System.Numerics;

namespace Zuno.Engine.Tests;

public class HeadlessHostTests
{
    [Fact]
    public void AnswersComeInTheNextFrameOrWhenTheTestSaysSo()
    {
        using var host = new HeadlessHost();
        var background = host.World.Background;

        var slowWork = background.Run(() => { Thread.Sleep(50); return 1; });
        background.Delay = 2;
        var late = background.Run(() => 2);
        background.Delay = float.PositiveInfinity;
        var lost = background.Run(() => 3);
        background.Delay = 0;
        var failing = background.Run<int>(() => throw new IOException("no disk"));

        host.Step();
        Assert.Equal((true, false, false), (slowWork.Done, late.Done, lost.Done));
        Assert.Equal("no disk", failing.Error!.Message);

        host.Advance(1.9f);
        Assert.False(late.Done);
        host.Advance(0.2f);
        Assert.Equal(2, late.Result);
        host.Advance(1000);
        Assert.False(lost.Done);
        lost.Cancel();
        host.Step();
        Assert.IsType<OperationCanceledException>(lost.Error);
    }

    [Fact]
    public void WhatIsCoveredCantBePressed()
    {
        using var host = new HeadlessHost();
        var clicks = 0;
        var button = host.World.Create("BTN_Ok").Add(new Button { Size = new(100, 40) });
        button.Clicks.Add(() => clicks++);
        host.Press("BTN_Ok");
        Assert.Equal(1, clicks);

        var guard = host.World.Create("Guard").Add(new HitArea { Size = new(640, 1136) });
        Assert.Throws<InvalidOperationException>(() => host.Press("BTN_Ok"));
        guard.Object.Active = false;
        host.Press("BTN_Ok");
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void AnErrorOfTheGameEndsTheTest()
    {
        using var host = new HeadlessHost();
        host.World.Create("Faulty").Add(new Button { Size = Vector2.One }).Clicks.Add(() => throw new FormatException("bad number"));
        Assert.Contains("bad number", Assert.Throws<InvalidOperationException>(() => host.Press("Faulty")).Message);
    }
}
