namespace Zuno.Server;

/// <summary>A player's brand challenge: points that stay, a season's ranking, and the stages of a day.</summary>
sealed class ChallengeState
{
    /// <summary>Points of all seasons.</summary>
    public int TotalPoints { get; set; }

    /// <summary>Points to spend on characters.</summary>
    public int Points { get; set; }

    /// <summary>Which season the next points count for, by its <see cref="EventRun.Id"/>.</summary>
    public string Season { get; set; } = "";

    public int SeasonPoints { get; set; }

    /// <summary>The points of other seasons, for which the prizes were sent. A clock that is set right may lead back to one.</summary>
    public Dictionary<string, int> Paid { get; set; } = [];

    /// <summary>The stages of the season's chosen sets, each as often as it came.</summary>
    public List<string> Met { get; set; } = [];

    /// <summary>The day of the sets.</summary>
    public int Day { get; set; }

    /// <summary>How often that day's sets were changed for rubies.</summary>
    public int Resets { get; set; }

    /// <summary>Those to choose from; empty until the player looks at them, and after the choice.</summary>
    public List<ChallengeSet> Sets { get; set; } = [];

    /// <summary>The friend of the chosen set; empty before the choice.</summary>
    public string CharType { get; set; } = "";

    /// <summary>The chosen set; the last stage needs the others.</summary>
    public List<ChallengeStage> Stages { get; set; } = [];

    public bool HasChosen => CharType != "";

    /// <summary>Makes room for other sets.</summary>
    public void Clear() => (Sets, CharType, Stages) = ([], "", []);
}

/// <summary>Five stages to choose, and the friend who stands for them.</summary>
sealed class ChallengeSet
{
    public string CharType { get; set; } = "";

    public List<ChallengeStage> Stages { get; set; } = [];
}

/// <summary>A stage of a set: a record of a stage file.</summary>
sealed class ChallengeStage
{
    public string Episode { get; set; } = "";

    public int Number { get; set; }

    public bool IsCleared { get; set; }

    /// <summary>Names it among all stages.</summary>
    public string Id => $"{Episode} {Number}";
}
