using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Times that are left, as labels show them while they pass.</summary>
public sealed class CountdownTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly ZNLabel label;

    public CountdownTests() => label = host.World.Create("Time").Add<ZNLabel>();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(90_000, 3_605, "01d 01h", "01d 01h")]
    [InlineData(90_000, 3_611, "01d 01h", "23h 59m")]
    [InlineData(3_605, 63.5f, "01h 00m", "59m 02s")]
    [InlineData(62, 3.5f, "01m 02s", "59s")]
    [InlineData(-5, 0, "00s", "00s")]
    public void LabelsChangeWhenTheirUnitsDo(int left, float passed, string before, string after)
    {
        label.StartRoutine(Countdown.timeCheck(host.World.Time.UnixNow, left, label));
        Assert.Equal(before, label.Printed);
        host.Advance(passed);
        Assert.Equal(after, label.Printed);
    }

    /// <summary>The machine sleeps, or the clock is set.</summary>
    [Theory]
    [InlineData(25, "01h 00m")]
    [InlineData(-24, "02d 02h")]
    public void TheClockCountsNotTheFrames(int hours, string after)
    {
        label.StartRoutine(Countdown.timeCheck(host.World.Time.UnixNow, 93_610, label));
        host.LetPass(TimeSpan.FromHours(hours));
        host.Step(2);
        Assert.Equal(after, label.Printed);
    }

    [Fact]
    public void ANewCountdownTakesThePlaceOfTheOldOne()
    {
        var ended = "";
        Routine? running = null;
        foreach (var name in new[] { "first", "second" })
            label.Restart(ref running, Countdown.timeCheck(host.World.Time.UnixNow, 2, label, () => ended += name));
        host.Advance(10);
        Assert.Equal("second", ended);
    }

    /// <summary>As an ad's button that was grey before: the screen tells it to count while it opens.</summary>
    [Fact]
    public void ALabelThatShowsLaterCountsFromTheBeginning()
    {
        label.Object.Active = false;
        label.CountDown(62);
        host.Advance(2);
        label.Object.Active = true;
        Assert.Equal("01m 00s", label.Printed);
        host.Advance(10);
        Assert.Equal("50s", label.Printed);
    }
}
