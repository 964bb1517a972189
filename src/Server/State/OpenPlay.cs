namespace Zuno.Server;

/// <summary>The kinds of plays, named like those of the client. Open plays are saved with the number, so a new kind comes last.</summary>
public enum PlayMode
{
    None = -1,
    Normal,
    Season,
    Azit,
    FizzoGun,
    Wave,
    CheerUp,
    Wave2,
    ZnChallenge,
    WaveDeco,
    TeamBattle,
}

/// <summary>The play that was started and has not ended yet.</summary>
sealed class OpenPlay
{
    public PlayMode Mode { get; set; } = PlayMode.None;

    /// <summary>The run of the event that it belongs to, if any; for a normal stage, of the one that may have a prize for it.</summary>
    public string Run { get; set; } = "";

    /// <summary>When the special quest began that has asked for it; 0 for none.</summary>
    public long StageQuest { get; set; }

    /// <summary>The stage as its mode counts it.</summary>
    public int Stage { get; set; }

    /// <summary>The stage file and the record in it.</summary>
    public string Episode { get; set; } = "";

    public int Record { get; set; }

    public string Character { get; set; } = "";

    /// <summary>A developer has opened it from wherever the player stood.</summary>
    public bool IsTried { get; set; }

    /// <summary>Whether its start took a heart.</summary>
    public bool CostHeart { get; set; }

    /// <summary>It began on the day of easier plays after a comeback.</summary>
    public bool IsEasier { get; set; }

    public int Continues { get; set; }

    /// <summary>Where in a run of several stages this one stands, from 0.</summary>
    public int Index { get; set; }

    /// <summary>Coins of that run that were booked already.</summary>
    public int CoinsBooked { get; set; }

    /// <summary>Keys likewise.</summary>
    public int KeysBooked { get; set; }
}
