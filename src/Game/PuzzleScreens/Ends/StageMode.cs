using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What sets the plays of one mode apart: requests, prices, titles, buttons, and where it leads. Each event hangs its own on its row.</summary>
public sealed record StageMode
{
    /// <summary>Prices rise up to this continue of a play.</summary>
    const int DearestContinue = 10;

    /// <summary>The mode of the running stage.</summary>
    public static StageMode Now => StageModes.Of(UIManager.instance.stageType, PlayState.Now.ingameEventType);

    /// <summary>The stages that it is for: those of an event, and of a contest against the clock by their type alone.</summary>
    public INGAME_EVENT_TYPE EventType { get; init; }
    public STAGETYPE Type { get; init; }

    /// <summary>How the start popup starts them; null for a start screen of its own.</summary>
    public StartMode? Start { get; init; }

    /// <summary>The scene to which the player returns, and the one after a lost play.</summary>
    public required string Scene { get; init; }
    public string? SceneAfterFail { get; init; }

    // Requests. Their common fields are filled where they are sent.
    public Func<ItemInfo, ToS_Base?> UseItem { get; init; } = static _ => null;
    public required Func<ToS_UBase> Continue { get; init; }
    public required Func<ToS_UBase> End { get; init; }

    /// <summary>Takes over what the reply to a won stage tells, and gives what the clear screens show.</summary>
    public Func<ToC_Base, ClearOutcome>? ReadClear { get; init; }

    /// <summary>A value and a price of the mode's configuration, by its name without the mode.</summary>
    public Func<string, (int Value, int Cost)?> Setting { get; init; } = static _ => null;

    // Pause
    public required Func<Caption> PauseTitle { get; init; }
    public AgainButton AgainInPause { get; init; }
    public Func<Stage, Caption> LeaveQuestion { get; init; } = static _ => new("POP_PAUSE_USEHEART");

    /// <summary>Asks before leaving whether or not it costs a heart.</summary>
    public bool AlwaysAsks { get; init; }

    // A lost play
    public Func<Caption>? FailTitle { get; init; }
    public Refusal AfterRefusal { get; init; }

    /// <summary>A stage of the map. Early ones cost no heart, and the first continue can be had for an ad, or for free by players who came back after a long time.</summary>
    public bool IsNormal { get; init; }

    // A won play
    public Func<Caption>? ClearTitle { get; init; }
    public ClearMarks Marks { get; init; } = ClearMarks.Stars;
    public AgainButton AgainAfterClear { get; init; } = AgainButton.Grey;

    /// <summary>Whether another stage follows the running one.</summary>
    public Func<bool> HasNext { get; init; } = static () => true;

    /// <summary>On the button that leads on, and behind the last stage.</summary>
    public string NextCaption { get; init; } = "RESULT_CLEAR_NEXT";
    public string LeaveCaption { get; init; } = "AZ_BTN_MAIN";

    /// <summary>The banner with the character's experience.</summary>
    public bool ShowsExperience { get; init; } = true;

    /// <summary>Opens the start popup of the same stage anew. Gets what to do when it shows, and when the player closes it without a start or it can't open.
    /// Null where a stage can't be played again.</summary>
    public Action<Action?, Action>? StartAgain { get; init; }

    /// <summary>Several stages in one run: coins and keys add up.</summary>
    public bool IsRun { get; init; }

    /// <summary>Turns that are left are paid in coins, which the score display shows.</summary>
    public bool PaysTurns { get; init; }

    /// <summary>Likes take the place of stars.</summary>
    public bool CountsLikes => Marks == ClearMarks.Likes;

    /// <summary>Rubies for the next continue of this play; null when the shop sells it.</summary>
    public int? ContinuePrice =>
        Setting($"CONTINUE_COST_{Math.Min(PlayState.Now.continueCount + 1, DearestContinue):D2}")?.Cost;

    /// <summary>How many continues a play allows.</summary>
    public int? MostContinues => Setting("CONTINUE_COUNT")?.Value;
}

/// <summary>A text of the string table with its arguments.</summary>
public readonly record struct Caption(string Key, params object?[] Arguments)
{
    /// <summary>The key is the text itself.</summary>
    public bool IsPlain { get; init; }

    public static Caption Plain(string text) => new(text) { IsPlain = true };

    public void Show(ZNLabel label)
    {
        if (IsPlain)
            label.SetLiteral(Key);
        else
            label.SetKey(Key, Arguments);
    }
}

/// <summary>The button that starts the same stage anew.</summary>
public enum AgainButton { Offered, Grey, Hidden }

/// <summary>What follows when the player wants no continue.</summary>
public enum Refusal { TryAgain, Message, SecondChance, None }

/// <summary>What a won stage is marked with. Where nothing marks it, the clear screen tells no score either.</summary>
public enum ClearMarks { Stars, Likes, None }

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
