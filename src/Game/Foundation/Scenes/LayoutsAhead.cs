using System.Diagnostics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Makes the templates of what will show soon, a few in each frame, so that none comes late.</summary>
static class LayoutsAhead
{
    static readonly TimeSpan longestInFrame = TimeSpan.FromMilliseconds(8);

    /// <summary>Where nobody looks on, templates are made when they are needed.</summary>
    public static IEnumerator<Wait> Load(string layout)
    {
        if (!World.Current.Drawing.IsWatched)
            yield break;
        yield return Wait.NextFrame; // this one has enough to do: something has just opened or closed
        var start = Stopwatch.GetTimestamp();
        foreach (var _ in World.Current.Layouts.LoadSteps(layout))
        {
            if (Stopwatch.GetElapsedTime(start) < longestInFrame)
                continue;
            yield return Wait.NextFrame;
            start = Stopwatch.GetTimestamp();
        }
    }
}
