namespace Zuno.Server;

/// <summary>The characters a player owns, by code.</summary>
sealed class Characters
{
    public string Playing { get; set; } = "";

    public Dictionary<string, Character> Owned { get; set; } = [];

    /// <summary>Those that this version of the game doesn't have. They wait for one that does.</summary>
    public Dictionary<string, Character> Waiting { get; set; } = [];

    /// <summary>When each complete set gives again, by its id.</summary>
    public Dictionary<string, CoolTime> NextGifts { get; set; } = [];

    /// <summary>Sets aside those that don't exist, and takes back those that do again.</summary>
    public void Sort(Func<string, bool> exists)
    {
        Move(Owned, Waiting, code => !exists(code));
        Move(Waiting, Owned, exists);
        if (!Owned.ContainsKey(Playing))
            Playing = Owned.Keys.FirstOrDefault("");
    }

    static void Move(Dictionary<string, Character> from, Dictionary<string, Character> to, Func<string, bool> which)
    {
        foreach (var code in from.Keys.Where(which).ToList())
        {
            to.TryAdd(code, from[code]);
            from.Remove(code);
        }
    }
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
