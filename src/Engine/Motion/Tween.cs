namespace Zuno.Engine;

/// <summary>
/// A change that runs by itself, started by <see cref="Tweens"/>. Every tween ends and tells so exactly once, also when it is told to end at once.
/// Hiding its object completes it; one that is started on a hidden object waits until that shows. Only when its object dies it is dropped in silence.
/// </summary>
public abstract class Tween
{
    readonly SceneObject? owner;
    Func<bool>? over;
    Action? ended;

    private protected Tween(SceneObject? owner) => this.owner = owner;

    public bool Running { get; private set; } = true;

    /// <summary>How fast it runs; 1 is as it was told.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds until it begins.</summary>
    public float Delay { get; set; }

    /// <summary>Doesn't slow down with the game's time. In a group that of the group counts.</summary>
    public bool InRealTime { get; set; }

    /// <summary>Raised once, at the end; at once for a tween that has ended.</summary>
    public event Action Ended
    {
        add
        {
            if (Running)
                ended += value;
            else if (!Dropped)
                value();
        }
        remove => ended -= value;
    }

    /// <summary>The frame in which it began; it moves from the next one on.</summary>
    internal int FirstFrame { get; set; }

    internal TweenRunner? Runner { get; set; }

    internal virtual bool Dropped => owner is { Destroyed: true };

    internal virtual bool Moves(SceneObject changed) => owner == changed;

    /// <summary>Waits for its end: <c>yield return icon.MoveTo(place, 0.3f);</c></summary>
    public static implicit operator Wait(Tween tween) => Wait.Until(tween.over ??= () => !tween.Running);

    /// <summary>Goes to its end at once.</summary>
    public void Complete()
    {
        if (!Running || Dropped)
            return;
        Finish();
        End();
    }

    /// <summary>Ends where it is.</summary>
    public void Stop()
    {
        if (Running && !Dropped)
            End();
    }

    /// <summary>Moves on. Returns the time that is left over after its end, and less than 0 while it runs.</summary>
    internal float Advance(float seconds)
    {
        if (Dropped)
            Running = false;
        if (!Running)
            return seconds;
        if (owner is { ActiveInHierarchy: false } || Speed <= 0)
            return -1;
        seconds *= Speed;
        if (Delay > 0)
        {
            Delay -= seconds;
            if (Delay > 0)
                return -1;
            (seconds, Delay) = (-Delay, 0);
        }
        var left = Run(seconds);
        if (left < 0 || !Running)
            return left;
        End();
        return left / Speed;
    }

    private protected abstract float Run(float seconds);

    private protected abstract void Finish();

    /// <summary>Ends what changes an object that has just been hidden.</summary>
    internal virtual void Hide(SceneObject hidden)
    {
        if (owner == hidden)
            Complete();
    }

    private protected void End()
    {
        // The last change may have hidden the object, which ends the tween too.
        if (!Running)
            return;
        Running = false;
        ended?.Invoke();
    }
}
