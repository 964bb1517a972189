namespace Zuno.Server;

/// <summary>What can happen to a request on a bad line.</summary>
public enum Fault
{
    None,

    /// <summary>The connection breaks before the server has read the request.</summary>
    Lost,

    /// <summary>The server does what was asked, but the reply never arrives.</summary>
    ReplyLost,

    /// <summary>The same, and the reply arrives, but nobody can read it.</summary>
    Unreadable,

    /// <summary>The same, and the reply tells nothing, as that of another maker's server might.</summary>
    Empty,

    /// <summary>The server refuses.</summary>
    Refused,

    /// <summary>The server has trouble of its own, such as a full disk.</summary>
    Trouble,

    /// <summary>The reply comes late.</summary>
    Late,
}

/// <summary>Makes a share of the requests go wrong, the same ones for the same seed.</summary>
public sealed class Faults
{
    readonly Dictionary<Fault, double> shares = [];
    Random random = new(0);

    /// <summary>How long a late reply takes.</summary>
    public TimeSpan Delay { get; set; } = TimeSpan.FromMilliseconds(50);

    /// <summary>The code of a refusal. Another maker's server has codes of its own.</summary>
    public int RefusalCode { get; set; } = Refusal.General;

    /// <summary>Only requests for which this is true can go wrong.</summary>
    public Func<string, bool> Hits { get; set; } = static _ => true;

    /// <summary>Lets a share, from 0 to 1, of the requests go wrong in this way.</summary>
    public void Set(Fault fault, double share)
    {
        lock (shares)
            shares[fault] = share;
    }

    /// <summary>Lets each request of this name go wrong, and no other; <see cref="Fault.None"/> lets it through again.</summary>
    public void Always(Fault fault, string operation)
    {
        Reset();
        Hits = asked => asked == operation;
        Set(fault, 1);
    }

    /// <summary>Starts again from a seed, with no faults.</summary>
    public void Reset(int seed = 0)
    {
        lock (shares)
        {
            shares.Clear();
            random = new Random(seed);
        }
    }

    internal Fault Next(string operation)
    {
        lock (shares)
        {
            if (shares.Count == 0 || !Hits(operation))
                return Fault.None;
            var dice = random.NextDouble();
            foreach (var (fault, share) in shares)
                if ((dice -= share) < 0)
                    return fault;
            return Fault.None;
        }
    }
}
