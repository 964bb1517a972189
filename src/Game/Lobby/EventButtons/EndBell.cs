using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Rings on the button of an event in its last hour.</summary>
public sealed class EndBell : Component
{
    const int RingingSeconds = 3_600;

    public SceneObject obj_Bell;

    Routine? waiting;

    /// <param name="left">Seconds until the event ends. At 0 the bell is silent.</param>
    public void Show(long left)
    {
        waiting?.Stop();
        obj_Bell.Active = left is > 0 and <= RingingSeconds;
        if (left > RingingSeconds)
            this.Restart(ref waiting, Countdown.timeCheck(World.Time.UnixNow, left - RingingSeconds, null, () => obj_Bell.Active = true));
    }
}
