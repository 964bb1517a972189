using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets a label count down.</summary>
public sealed class CountdownText : Component
{
    Routine? running;
    Action? waiting;

    /// <summary>The screen around a label may be about to open; then it counts as soon as it shows.</summary>
    internal void Begin(long seconds, Action? over)
    {
        var since = World.Time.UnixNow;
        waiting = () => this.Restart(ref running, Countdown.timeCheck(since, seconds, this.Get<ZNLabel>(), over));
        if (Object.ActiveInHierarchy)
            OnShown();
    }

    protected override void OnShown() => OnceOnly.Take(ref waiting)?.Invoke();
}

public static class CountdownLabels
{
    extension(ZNLabel label)
    {
        public void CountDown(long seconds, Action? over = null) => label.Object.GetOrAdd<CountdownText>().Begin(seconds, over);
    }
}
