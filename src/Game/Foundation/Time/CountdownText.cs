using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets a label count down.</summary>
public sealed class CountdownText : Component
{
    Routine? running;

    internal void Begin(long seconds, Action? over) =>
        this.Restart(ref running, Countdown.timeCheck(World.Time.UnixNow, seconds, this.Get<ZNLabel>(), over));
}

public static class CountdownLabels
{
    extension(ZNLabel label)
    {
        public void CountDown(long seconds, Action? over = null) => label.Object.GetOrAdd<CountdownText>().Begin(seconds, over);
    }
}
