namespace Zuno.Server;

/// <summary>The quests of a player, until their times are over.</summary>
sealed class Quests
{
    public List<Quest> Normal { get; set; } = [];

    public CoolTime NextNormal { get; set; } = new();

    public Quest? Special { get; set; }

    public CoolTime NextSpecial { get; set; } = new();

    /// <summary>Normal quests finished: ever, and since the special quest came.</summary>
    public int Finished { get; set; }

    public int FinishedForSpecial { get; set; }

    /// <summary>Until a quest can be changed for an ad again.</summary>
    public CoolTime Ad { get; set; } = new();

    /// <summary>The player hasn't seen them yet.</summary>
    public bool AreNew { get; set; }

    /// <summary>What finished quests bring and the player hasn't been shown yet: the groups of the normal ones.</summary>
    public List<int> DueGroups { get; set; } = [];

    public bool IsSpecialDue { get; set; }
}

/// <summary>A quest and how far it is.</summary>
sealed class Quest
{
    public string Key { get; set; } = "";

    public int Group { get; set; }

    /// <summary>The stage that it names, if any.</summary>
    public int Stage { get; set; }

    public int Value { get; set; }

    public int Goal { get; set; }

    public bool IsDone => Value >= Goal;
}

/// <summary>What was done for the quests of the episodes, by quest id, and which of them were paid.</summary>
sealed class EpisodeQuestBook
{
    public SortedDictionary<int, int> Values { get; set; } = [];

    public SortedSet<int> Paid { get; set; } = [];
}
