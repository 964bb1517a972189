namespace Zuno.Server;

/// <summary>A player's brand challenge.</summary>
sealed class ChallengeState
{
    /// <summary>The chosen set; the last stage needs the others.</summary>
    public List<ChallengeStage> Stages { get; set; } = [];

    public int SeasonPoints { get; set; }

    public int TotalPoints { get; set; }

    /// <summary>Points to spend on characters.</summary>
    public int Points { get; set; }
}

/// <summary>A stage of the chosen set: a record of a stage file.</summary>
sealed class ChallengeStage
{
    public string Episode { get; set; } = "";

    public int Number { get; set; }

    public bool IsCleared { get; set; }
}
