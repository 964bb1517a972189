namespace Zuno.Engine;

/// <summary>The clocks of a world.</summary>
public sealed class GameTime
{
    readonly Func<DateTimeOffset> utcNow;

    internal GameTime(Func<DateTimeOffset> utcNow) => this.utcNow = utcNow;

    /// <summary>Seconds of game time since the start; the scale slows and stops it.</summary>
    public double Now { get; private set; }

    public double RealNow { get; private set; }

    /// <summary>Seconds of game time between the last frame and this one.</summary>
    public float Step { get; private set; }

    public float RealStep { get; private set; }

    public float Scale { get; set; } = 1;

    public int Frame { get; private set; }

    /// <summary>Drawn frames a second that the window aims at.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>The date and time outside the game, given by the host: a test's moves with its frames.</summary>
    public DateTimeOffset UtcNow => utcNow();

    /// <summary>The same in whole seconds since 1970, as the server tells times.</summary>
    public long UnixNow => utcNow().ToUnixTimeSeconds();

    internal void Advance(float realSeconds)
    {
        RealStep = realSeconds;
        Step = realSeconds * Scale;
        RealNow += RealStep;
        Now += Step;
        Frame++;
    }
}
