namespace Zuno.Puzzle;

/// <summary>The boxes of running events that may appear in a stage, and how far the player is, which limits them.</summary>
public sealed record BoxDrops
{
    /// <summary>Key boxes of the daily mystery box appear. The grade is the one of the box that they open.</summary>
    public bool KeyBoxes { get; init; }
    public int KeyBoxGrade { get; init; }

    /// <summary>The configuration of the churros event by name ("FC_…"); none while it doesn't run.</summary>
    public IReadOnlyDictionary<string, float>? Churros { get; init; }

    /// <summary>What the event's boxes look like.</summary>
    public string ChurrosAtlas { get; init; } = "";

    /// <summary>The stages that the player has reached.</summary>
    public int FurthestStage { get; init; }

    /// <summary>Episodes from the stage's own to the furthest that the player has reached.</summary>
    public int EpisodesBehind { get; init; }

    /// <summary>The stage was started from a special quest.</summary>
    public bool SpecialQuest { get; init; }

    /// <summary>A developer tries a stage out.</summary>
    public bool TestPlay { get; init; }
}
