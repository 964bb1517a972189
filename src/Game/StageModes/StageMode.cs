using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What sets the plays of one mode apart: requests, prices, titles, buttons, and where it leads. Each event hangs its own on its row.</summary>
public sealed record StageMode
{
    /// <summary>Prices rise up to this continue of a play.</summary>
    const int DearestContinue = 10;

    /// <summary>The mode of the running stage.</summary>
    public static StageMode Now => StageModes.Of(PlayState.Now.stageType, PlayState.Now.ingameEventType);

    /// <summary>The stages that it is for: those of an event, and of a contest against the clock by their type alone.</summary>
    public INGAME_EVENT_TYPE EventType { get; init; }
    public STAGETYPE Type { get; init; }

    /// <summary>How the start popup starts them; null for a start screen of its own.</summary>
    public StartMode? Start { get; init; }

    /// <summary>Names the event on the start popup, in the colours of its skin; null for none.</summary>
    public Func<StartBadge.Look?> Badge { get; init; } = static () => null;

    /// <summary>The keys of the tips on the way there, such as "CU_POP_TIP_{0}"; without them the tips tell of the stage.</summary>
    public string? LoadingTips { get; init; }

    /// <summary>The scene to which the player returns, and the one after a lost play.</summary>
    public required string Scene { get; init; }
    public string? SceneAfterFail { get; init; }

    /// <summary>That scene still shows prizes when the event is over, and says so.</summary>
    public bool ShowsPrizesAfterEnd { get; init; }

    /// <summary>Tells whom it doesn't show any more.</summary>
    public string Goodbye { get; init; } = EventEnd.Goodbye;

    /// <summary>Shows first what nothing but that scene would have told.</summary>
    public Func<IEnumerator<Wait>>? BeforeGoodbye { get; init; }

    /// <summary>The time of the event is over. A play that has begun goes on, and no other one begins.</summary>
    public bool IsOver => GameEvents.Current.All.Any(row => row.Stages == this && row.IsOver);

    /// <summary>The configuration of the event, as far as the rules of its stages read it.</summary>
    public Func<Dictionary<string, int>> Rules { get; init; } = static () => [];

    /// <summary>Percent of the turns that are missing.</summary>
    public Func<int> TurnReduction { get; init; } = static () => 0;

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

    /// <summary>Players who came back after days go on once for free.</summary>
    public bool HasFreeContinue { get; init; }

    // A won play
    public Func<Caption>? ClearTitle { get; init; }
    public ClearMarks Marks { get; init; } = ClearMarks.Stars;
    public AgainButton AgainAfterClear { get; init; } = AgainButton.Grey;

    /// <summary>What the player plays for here, beside coins; null for nothing else.</summary>
    public Func<Prize?> Prize { get; init; } = static () => null;

    /// <summary>Shows the end of a play against the clock, with the coins won; null for stages that can be lost.</summary>
    public Action<ToC_Base, int>? ShowResult { get; init; }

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

    /// <summary>Half an hour without hearts, as it is sold for a run.</summary>
    public string HalfHourProduct { get; init; } = "HEART_APPLY_30M";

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

/// <summary>The button that starts the same stage anew.</summary>
public enum AgainButton { Offered, Grey, Hidden }

/// <summary>What follows when the player wants no continue.</summary>
public enum Refusal { TryAgain, Message, SecondChance, None }

/// <summary>What a won stage is marked with. Where nothing marks it, the clear screen tells no score either.</summary>
public enum ClearMarks { Stars, Likes, None }
