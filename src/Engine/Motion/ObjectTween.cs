namespace Zuno.Engine;

public enum TweenRepeat { Once, Loop, PingPong }

/// <summary>A tween that a layout gives to an object, which may have several. One that is enabled there plays as soon as the object shows, the others when code starts them.</summary>
public abstract class ObjectTween : Component
{
    // Sums of frame times may miss the end by this share.
    const float Tolerance = 1e-4f;

    float progress, waited;
    bool backward;
    float? alphaLater;

    /// <summary>Duration of one way.</summary>
    public float Seconds { get; set; } = 1;

    /// <summary>Seconds until it begins.</summary>
    public float Delay { get; set; }

    /// <summary>The object can't be seen before the tween begins. Otherwise it waits in the state in which the tween begins.</summary>
    public bool Appears { get; set; }

    /// <summary>A name such as "outBack", or a curve of its own: "0 0, .4 1.2, 1 1".</summary>
    public Ease Curve { get; set; } = Ease.Linear;

    public TweenRepeat Repeat { get; set; }

    /// <summary>Doesn't slow down with the game's time.</summary>
    public bool InRealTime { get; set; }

    /// <summary>Plays from the start each time the object is shown.</summary>
    public bool PlaysOnShow { get; set; }

    /// <summary>It came to its end, or back to its start; then it is switched off until it is played again.</summary>
    public event Action? Finished;

    /// <summary>Plays from the start on, after its delay.</summary>
    public void Restart()
    {
        backward = false;
        Reset();
        Enabled = true;
    }

    /// <summary>Puts the object back to where the tween begins.</summary>
    public void Reset()
    {
        (progress, waited) = (backward ? 1 : 0, 0);
        Sample();
        if (Appears && Object.Alpha > 0)
            (alphaLater, Object.Alpha) = (Object.Alpha, 0);
    }

    /// <summary>Plays on to the end, from where it is.</summary>
    public void PlayForward() => Play(backward: false);

    /// <summary>Plays back to the start, from where it is.</summary>
    public void PlayReverse() => Play(backward: true);

    protected override void OnCreated()
    {
        if (Enabled)
            Reset();
    }

    protected override void OnShown()
    {
        if (PlaysOnShow)
            Restart();
    }

    protected override void OnAnimate(float seconds)
    {
        if (InRealTime)
            seconds = World.Time.RealStep;
        waited += seconds;
        if (waited <= Delay)
            return;
        BeSeen();
        seconds = Math.Min(seconds, waited - Delay);
        progress += (backward ? -1 : 1) * (Seconds > 0 ? seconds / Seconds : 1);
        if (backward ? progress > Tolerance : progress < 1 - Tolerance)
        {
            Sample();
            return;
        }
        switch (Repeat)
        {
            case TweenRepeat.Loop:
                progress -= MathF.Floor(progress);
                Sample();
                break;
            case TweenRepeat.PingPong:
                progress = Math.Clamp(backward ? -progress : 2 - progress, 0, 1);
                backward = !backward;
                Sample();
                break;
            default:
                progress = Math.Clamp(progress, 0, 1);
                Sample();
                Enabled = false;
                Finished?.Invoke();
                break;
        }
    }

    /// <summary>Switched off while it waits, it leaves the object to be seen.</summary>
    protected override void EnabledChanged()
    {
        if (!Enabled)
            BeSeen();
    }

    /// <param name="share">0 is the start, 1 the end; the curve may lead beyond both.</param>
    protected abstract void Show(float share);

    void Sample() => Show(Curve.At(progress));

    void BeSeen()
    {
        if (alphaLater is { } alpha)
            Object.Alpha = alpha;
        alphaLater = null;
    }

    void Play(bool backward)
    {
        this.backward = backward;
        Enabled = true;
    }
}
