using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Steps that show how much is left of a time that the server told, and call back when it is over.
/// They read the clock anew each time, so that nothing drifts.</summary>
public static class Countdown
{
    /// <summary>Runs these steps in the place of those that the handle still holds.</summary>
    public static void Restart(this Component owner, ref Routine? running, IEnumerator<Wait> steps)
    {
        running?.Stop();
        running = null;
        owner.StartRoutine(ref running, steps);
    }

    /// <param name="startTime">Unix time at which the remaining time was right.</param>
    /// <param name="remainTime">Seconds left then.</param>
    /// <param name="targetLabel">Shows the two largest units, "01d 02h".</param>
    /// <param name="timeEnd">Comes once, a second after the time is up.</param>
    /// <param name="isMSstr">Writes like a clock.</param>
    public static IEnumerator<Wait> timeCheck(long startTime, long remainTime, ZNLabel? targetLabel, Action? timeEnd = null, bool isMSstr = false) =>
        Run(startTime, remainTime, timeEnd, time =>
        {
            if (targetLabel.Alive())
                targetLabel.SetLiteral(isMSstr ? StringHelper.convertTimeToStrHMS(time) : StringHelper.convertTimeToStrDHMS(time));
        });

    /// <summary>The same within a sentence of the string table. A time that is over already ends at once.</summary>
    public static IEnumerator<Wait> timeCheckForFormat(long startTime, long remainTime, ZNLabel? targetLabel, string stringKey, Action? timeEnd = null) =>
        Run(startTime, remainTime, timeEnd, time => Show(targetLabel, stringKey, time), endsAtOnce: true);

    /// <summary>The same for several labels.</summary>
    /// <param name="stringKey">Empty for the plain time.</param>
    public static IEnumerator<Wait> timeCheckForList(long startTime, long remainTime, IReadOnlyList<ZNLabel>? targetLabel, string? stringKey, Action? timeEnd = null) =>
        Run(startTime, remainTime, timeEnd, time =>
        {
            foreach (var label in targetLabel ?? [])
                Show(label, stringKey, time);
        });

    static IEnumerator<Wait> Run(long startTime, long remainTime, Action? timeEnd, Action<MathHelper.CustomTime> show, bool endsAtOnce = false)
    {
        while (true)
        {
            var left = Remaining.Of(remainTime, startTime);
            if (endsAtOnce && left < 0)
                break;
            var time = MathHelper.convertToCustomTime(Math.Max(0, left));
            show(time);
            // What shows hours only changes seldom. The clock counts, not the frames: the machine may have slept, or the clock was set.
            var (shown, pause) = (World.Current.Time.UnixNow, time.day != 0 ? 3_610 : time.hour != 0 ? 63 : 1);
            yield return Wait.Until(() => Math.Abs(World.Current.Time.UnixNow - shown) >= pause);
            if (!endsAtOnce && left <= 0)
                break;
        }
        timeEnd?.Invoke();
    }

    static void Show(ZNLabel? label, string? key, MathHelper.CustomTime time)
    {
        if (!label.Alive())
            return;
        var text = StringHelper.convertTimeToStrDHMS(time);
        if (string.IsNullOrEmpty(key))
        {
            label.SetLiteral(text);
            return;
        }
        label.usingStrTable = true;
        label.Format(key, text);
    }
}
