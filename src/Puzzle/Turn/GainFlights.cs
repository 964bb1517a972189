/*
 * Credits what blocks give and shows it flying to its display. Coins count at once; the other
 * gains each start a coroutine on the stage's clock that shows the gain, waits, and changes the
 * statistics or the timer at its own moment. Callers don't wait for these flights, so several can
 * overlap and the game can end during one.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Time, score and turns won from blocks: they fly to their display and count on the way or when they arrive.</summary>
public sealed class GainFlights(Stage stage)
{
    public const int TurnBlockTurns = 2;

    const float PopSeconds = 0.05f;
    const float TimeFlightSeconds = 1;
    const float FlightSeconds = 0.8f;

    public void AddCoins(CellPos at, int coins)
    {
        stage.statistics.addGainCoin(coins);
        stage.View.Gained(Gain.Coins, coins, at);
    }

    public void AddTime(CellPos at, int seconds) => stage.Clock.Start(showAddTime(at, seconds));

    public void AddScore(CellPos at, int score) => stage.Clock.Start(showAddScore(at, score));

    public void AddTurns(CellPos at, int turns, bool fromBox) => stage.Clock.Start(showAddTurn(at, turns, fromBox));

    /// <summary>Time that arrives after the end of the play adds nothing.</summary>
    IEnumerator<Wait> showAddTime(CellPos at, int seconds)
    {
        // The time is added 0.05 + 1 = 1.05 seconds after this, and the state is tested again
        // after each pause because play may end meanwhile.
        stage.View.Gained(Gain.Time, seconds, at);
        yield return Wait.Seconds(PopSeconds);
        if (stage.gameState == GameState.GS_END)
            yield break;
        yield return Wait.Seconds(TimeFlightSeconds);
        if (stage.timer.b_TimeOverProcessing)
            yield break;
        stage.View.Sound("game_turn_add");
        stage.timer.list_TimeBlock.Add(seconds);
        stage.timer.AddTime(seconds);
    }

    IEnumerator<Wait> showAddScore(CellPos at, int score)
    {
        stage.View.Gained(Gain.Score, score, at);
        yield return Wait.Seconds(PopSeconds);
        // Counted at the start of the flight, so the score is right before the display catches up
        // 0.8 seconds later.
        stage.statistics.addScoreByCharacterBox(score);
        yield return Wait.Seconds(FlightSeconds);
        stage.View.ScoreChanged();
    }

    IEnumerator<Wait> showAddTurn(CellPos at, int turns, bool fromBox)
    {
        stage.View.Gained(fromBox ? Gain.TurnsFromBox : Gain.Turns, turns, at);
        // Turns from a box count after 0.05 seconds, those from a block without that pause. Either
        // way the display follows 0.8 seconds later.
        if (fromBox)
            yield return Wait.Seconds(PopSeconds);
        stage.statistics.addRemainTurnCount(turns);
        yield return Wait.Seconds(FlightSeconds);
        stage.View.TurnsChanged();
    }
}
