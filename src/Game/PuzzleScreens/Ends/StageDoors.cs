using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The screens of other rooms that open from a stage; each room sets its own. Where one is missing, the stage goes on without it.</summary>
public sealed class StageDoors
{
    public static StageDoors Now => World.Current.State<StageDoors>();

    /// <summary>Explains something at its moment: "FAIL_OPEN", "SUCCESS_OPEN", "USE_IT_MINIHAM" …
    /// False when there is nothing to explain; else the action runs when it is over.</summary>
    public Func<string, Action, bool> Explain { get; set; } = static (_, _) => false;

    /// <summary>Whether a tutorial hands out an item of this code for free.</summary>
    public Func<string, bool> GivesItem { get; set; } = static _ => false;

    /// <summary>Tutorials finished since the last report; the server hears of them with the end of the play.</summary>
    public List<int> FinishedTutorials { get; } = [];
}
