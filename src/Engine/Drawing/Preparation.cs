using System.Diagnostics;

namespace Zuno.Engine;

/// <summary>Reads the textures and makes the letters of what will show soon, a little in each frame, so that opening it takes no time.</summary>
sealed class Preparation
{
    static readonly TimeSpan longestInFrame = TimeSpan.FromMilliseconds(4);

    readonly Queue<Drawable> expected = [];
    bool drawn;

    /// <summary>Takes the object and all below it, hidden ones too. Nothing is prepared before a first picture, nor in a run without pictures.</summary>
    public void Add(SceneObject from)
    {
        if (!drawn)
            return;
        foreach (var component in from.Components)
        {
            if (component is Drawable drawable)
                expected.Enqueue(drawable);
        }
        foreach (var child in from.Children)
            Add(child);
    }

    public void Continue(Canvas canvas)
    {
        drawn = true;
        if (expected.Count == 0)
            return;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < longestInFrame && expected.TryDequeue(out var drawable))
        {
            if (!drawable.Alive())
                continue;
            try
            {
                drawable.Prepare(canvas);
            }
            catch (Exception error)
            {
                // It may never show; if it does, its drawing tells.
                Log.Warning($"'{drawable.Object}' can't be made ready: {error.Message}");
            }
        }
    }
}
