namespace Zuno.Engine;

/// <summary>
/// A change between two states that runs by itself, started by <see cref="Tweens"/>. Every tween ends and tells so exactly once, also when it is told to end at once.
/// Hiding its object completes it; one that is started on a hidden object waits until that shows. Only when its object dies it is dropped in silence.
/// </summary>
public sealed class Tween
{
    // Sums of frame times may miss the end by this much.
    const float Tolerance = 1e-4f;

    readonly float seconds;
    readonly Action<float> show;
    Action? begin;
    Func<bool>? over;
    Action? ended;
    float time;

    /// <param name="begin">Remembers where the change starts from; called when it really begins.</param>
    /// <param name="show">Shows the state at a share of the way: 0 is the start, 1 the end.</param>
    internal Tween(SceneObject owner, float seconds, Action? begin, Action<float> show)
    {
        Owner = owner;
        this.seconds = seconds;
        this.begin = begin;
        this.show = show;
    }

    public bool Running { get; private set; } = true;

    public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>How fast it runs; 1 is as it was told.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds until it begins.</summary>
    public float Delay { get; set; }

    /// <summary>How often the change runs; 0 goes on until it is stopped.</summary>
    public int Rounds { get; set; } = 1;

    /// <summary>Goes back every second time, instead of beginning at the start again.</summary>
    public bool TurnsBack { get; set; }

    /// <summary>Doesn't slow down with the game's time.</summary>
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

    internal SceneObject Owner { get; }

    /// <summary>The frame in which it began; it moves from the next one on.</summary>
    internal int FirstFrame { get; set; }

    internal bool Dropped => Owner.Destroyed;

    /// <summary>Waits for its end: <c>yield return icon.MoveTo(place, 0.3f);</c></summary>
    public static implicit operator Wait(Tween tween) => Wait.Until(tween.over ??= () => !tween.Running);

    /// <summary>Goes to its end at once.</summary>
    public void Complete()
    {
        if (!Running || Dropped)
            return;
        Begin();
        Show(1, Math.Max(0, Rounds - 1));
        End();
    }

    /// <summary>Ends where it is.</summary>
    public void Stop()
    {
        if (!Dropped)
            End();
    }

    internal void Advance(float step)
    {
        if (Dropped)
            Running = false;
        if (!Running || !Owner.ActiveInHierarchy || Speed <= 0)
            return;
        step *= Speed;
        if (Delay > 0)
        {
            Delay -= step;
            if (Delay > 0)
                return;
            (step, Delay) = (-Delay, 0);
        }
        Begin();
        time += step;
        var round = seconds > 0 ? (int)((time + Tolerance) / seconds) : Rounds;
        if (Rounds > 0 && round >= Rounds)
        {
            Complete();
            return;
        }
        // An endless loop forgets its past, so that its time stays exact.
        if (Rounds == 0 && round > 1)
        {
            time -= round / 2 * 2 * seconds;
            round %= 2;
        }
        Show(seconds > 0 ? Math.Max(0, time / seconds - round) : 0, round);
    }

    void Begin()
    {
        begin?.Invoke();
        begin = null;
    }

    void Show(float share, int round) => show(Ease.At(TurnsBack && round % 2 == 1 ? 1 - share : share));

    void End()
    {
        // The last change may have hidden the object, which ends the tween too.
        if (!Running)
            return;
        Running = false;
        ended?.Invoke();
    }
}
