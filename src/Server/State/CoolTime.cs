namespace Zuno.Server;

/// <summary>
/// Something that comes back after a while. It is kept as its beginning and its length. A clock that shows an earlier time had run ahead before,
/// and it counts from now; or it is set back, and will be right again.
/// </summary>
sealed class CoolTime
{
    /// <summary>Seconds that the client's countdowns may be ahead.</summary>
    public const int Tolerance = 5;

    public long Since { get; set; }

    public long Seconds { get; set; }

    /// <summary>The first time before the beginning at which the clock was seen; 0 when there is none.</summary>
    public long SetBackTo { get; set; }

    public void Start(long now, long seconds) => (Since, Seconds, SetBackTo) = (now, seconds, 0);

    /// <summary>Seconds since it began.</summary>
    public long Passed(long now)
    {
        SetBackTo = now >= Since ? 0 : SetBackTo == 0 ? now : Math.Min(SetBackTo, now);
        return now - (SetBackTo == 0 ? Since : SetBackTo);
    }

    /// <summary>Seconds until it is over.</summary>
    public int Left(long now) => (int)Math.Max(0, Seconds - Passed(now));

    /// <summary>Whether the player may go on.</summary>
    public bool IsOver(long now) => Left(now) <= Tolerance;
}
