namespace Zuno.Server;

/// <summary>What the friends in the lobby have to say to a player.</summary>
sealed class Bubbles
{
    /// <summary>Until new ones are offered.</summary>
    public CoolTime Pause { get; set; } = new();

    /// <summary>Those that may be answered.</summary>
    public List<string> Offered { get; set; } = [];

    /// <summary>Those of earlier offers that nobody has answered. They may still wait in the lobby when new ones are offered.</summary>
    public List<string> OfferedBefore { get; set; } = [];

    /// <summary>Until a bubble that was answered can come again, by its code.</summary>
    public Dictionary<string, CoolTime> Answered { get; set; } = [];

    public long LastVisit { get; set; }

    /// <summary>The player came back after days, and wasn't welcomed yet.</summary>
    public bool WasAway { get; set; }

    /// <summary>Stages lost in a row.</summary>
    public int Losses { get; set; }
}
