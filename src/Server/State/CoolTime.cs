namespace Zuno.Server;

/// <summary>
/// Something that comes back after a while. It is kept as its beginning and its length: when the clock ran ahead and was set right,
/// it counts from now.
/// </summary>
sealed class CoolTime
{
    /// <summary>Seconds that the client's countdowns may be ahead.</summary>
    public const int Tolerance = 5;

    public long Since { get; set; }

    public long Seconds { get; set; }

    public void Start(long now, long seconds) => (Since, Seconds) = (now, seconds);

    /// <summary>Seconds since it began.</summary>
    public long Passed(long now) => now - (Since = Math.Min(Since, now));

    /// <summary>Seconds until it is over.</summary>
    public int Left(long now) => (int)Math.Max(0, Seconds - Passed(now));

    /// <summary>Whether the player may go on.</summary>
    public bool IsOver(long now) => Left(now) <= Tolerance;
}
