namespace Zuno.Server;

/// <summary>The player's friends from a social account.</summary>
sealed class Friends
{
    /// <summary>Those who play.</summary>
    public List<Friend> Playing { get; set; } = [];

    /// <summary>By their social ids: until they may be invited again.</summary>
    public Dictionary<string, CoolTime> Invited { get; set; } = [];

    /// <summary>The day on which one of them last asked for a heart.</summary>
    public int AskedOn { get; set; }
}

/// <summary>A friend who plays.</summary>
sealed class Friend
{
    public int Number { get; set; }

    /// <summary>How far the friend was when the player got to know of it, and the day of that.</summary>
    public int FirstStage { get; set; }

    public int FirstDay { get; set; }

    public CoolTime Heart { get; set; } = new();

    public CoolTime Request { get; set; } = new();

    /// <summary>Unix time at which a heart comes that the player asked for; 0 for none.</summary>
    public long HeartDue { get; set; }
}

/// <summary>The invitations of a day.</summary>
sealed class Invitations
{
    public int Sent { get; set; }
}
