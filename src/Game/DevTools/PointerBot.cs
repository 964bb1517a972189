using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Plays the stage on show like a player, with the pointer.</summary>
public static class PointerBot
{
    const float CellSeconds = 0.06f;
    const double PatienceSeconds = 20;

    /// <summary>Waits for the board and draws one piece; does nothing when the stage is over or takes no drawing.</summary>
    public static IEnumerator<Wait> PlayTurn()
    {
        var stage = GameManager.instance!.stage;
        var bot = new StageBot(stage, seed: (ulong)stage.statistics.UsedTurnCount);
        var limit = World.Current.Time.Now + PatienceSeconds;
        yield return Wait.Until(() => bot.MayDraw || World.Current.Time.Now > limit);
        if (!bot.MayDraw || StageBot.IsOver(stage) || bot.FindRoute() is not { } route)
            yield break;
        yield return Wait.Run(Trace(stage, route));
    }

    /// <summary>Presses on the first cell of a route and drags through the others.</summary>
    public static IEnumerator<Wait> Trace(Stage stage, IReadOnlyList<CellPos> route, bool release = true)
    {
        var input = World.Current.Input;
        input.Press(stage.board.idxToPosition(route[0]));
        yield return Wait.NextFrame;
        for (var i = 1; i < route.Count; i++)
            yield return Wait.Run(ScriptedPointer.MoveTo(stage.board.idxToPosition(route[i]), CellSeconds));
        if (release)
            input.Release(stage.board.idxToPosition(route[^1]));
        yield return Wait.NextFrame;
    }
}
