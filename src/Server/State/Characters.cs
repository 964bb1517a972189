namespace Zuno.Server;

/// <summary>The characters a player owns, by code.</summary>
sealed class Characters
{
    public string Playing { get; set; } = "";

    public Dictionary<string, Character> Owned { get; set; } = [];

    /// <summary>When each complete set gives again, by its id.</summary>
    public Dictionary<string, CoolTime> NextGifts { get; set; } = [];
}

/// <summary>How far a character has grown.</summary>
sealed class Character
{
    public int Exp { get; set; }

    public int Breaks { get; set; }

    public long AcquiredAt { get; set; }

    public bool IsNew { get; set; }

    /// <summary>Failed skill attempts in a row, carried from play to play.</summary>
    public int SkillFails { get; set; }
}
