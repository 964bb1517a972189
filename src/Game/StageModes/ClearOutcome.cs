using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the clear screens show of the reply to a won stage.</summary>
public sealed record ClearOutcome
{
    public CharacterData? Buddy { get; init; }
    public int Score { get; init; }
    public int Coins { get; init; }

    /// <summary>Stars or likes.</summary>
    public int Marks { get; init; }
    public bool NewDecorations { get; init; }

    /// <summary>The run goes on at once with this stage.</summary>
    public WaveStage? NextStage { get; init; }

    /// <summary>Another stage has opened for the first time.</summary>
    public bool OpensStage { get; init; }

    /// <summary>It was the last stage of a story.</summary>
    public bool IsFinale { get; init; }

    /// <summary>Has joined the player.</summary>
    public CharacterData? Friend { get; init; }

    /// <summary>Handed out with this text before the clear screen, formatted with the stage.</summary>
    public EventReward? Reward { get; init; }
    public string RewardText { get; init; } = "";

    /// <summary>A decoration for a whole run.</summary>
    public EventReward? Decoration { get; init; }
}
