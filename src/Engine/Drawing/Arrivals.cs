namespace Zuno.Engine;

/// <summary>Keeps what opens out of sight until its pictures are read. So it comes a moment later, but whole, and the game doesn't stand still for it.</summary>
sealed class Arrivals(World world)
{
    const double LongestSeconds = 0.5;

    readonly List<(SceneObject Object, double Latest)> coming = [];

    /// <summary>Somebody looks on in real time.</summary>
    public bool CanWait { get; private set; }

    /// <summary>Where nobody watches, or each picture counts, it is there at once.</summary>
    public void Add(SceneObject opened)
    {
        if (CanWait && !Has(opened))
            coming.Add((opened, world.Time.RealNow + LongestSeconds));
    }

    public bool Has(SceneObject opened)
    {
        foreach (var (other, _) in coming)
        {
            if (other == opened)
                return true;
        }
        return false;
    }

    /// <summary>Whether it belongs to something that is still to come.</summary>
    public bool Hide(SceneObject? part)
    {
        if (coming.Count == 0)
            return false;
        while (part != null && !Has(part))
            part = part.Parent;
        return part != null;
    }

    /// <summary>Begins a frame: lets those appear that have all that they show.</summary>
    public void Continue(Canvas canvas)
    {
        CanWait = canvas.CanWait;
        if (coming.Count > 0)
            ShowRead(canvas);
    }

    void ShowRead(Canvas canvas)
    {
        var missing = canvas.Missing;
        foreach (var drawable in world.Drawing.Shown)
        {
            if (drawable.Runs && Hide(drawable.Object))
                drawable.Prepare(canvas);
        }
        coming.RemoveAll(one => canvas.Missing == missing || one.Latest < world.Time.RealNow || !one.Object.Alive());
    }
}
