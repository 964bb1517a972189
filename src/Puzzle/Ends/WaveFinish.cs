using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The end of a won event stage: its turns become coins, or go on to the next stage of the wave.</summary>
public sealed class WaveFinish(Stage stage)
{
    const float TitleSeconds = 1;
    const float BulletsSeconds = 0.6f;
    const float QuietSeconds = 0.3f;
    const float EndSeconds = 1.5f;

    /// <summary>The turns that were left. The next stage of a run begins with them.</summary>
    public int TurnsLeft { get; private set; }

    public IEnumerator<Wait> displayWaveClear(string prefix)
    {
        var statistics = stage.statistics;
        stage.View.WaveCleared();
        stage.View.Sound("fanfare_lastbounus");
        yield return Wait.Seconds(TitleSeconds);
        var start = stage.start;
        TurnsLeft = statistics.RemainTurnCount;
        if (start.EventType is INGAME_EVENT_TYPE.WAVE2 or INGAME_EVENT_TYPE.WAVEDECO && !start.IsLastOfWave)
        {
            yield return Wait.Seconds(EndSeconds);
            yield break;
        }

        stage.lastBonus.lastBonusCoinTime = true;
        if (start.EventType == INGAME_EVENT_TYPE.ZNCHALLENGE && stage.goal == EN_CND.SUPERSCORE)
        {
            yield return Wait.Seconds(QuietSeconds);
        }
        else
        {
            stage.View.Sound("coin_buy");
            stage.View.TurnsBecomeCoins();
            yield return Wait.Seconds(BulletsSeconds);
        }
        var share = start.EventValue($"{prefix}_COINFORMULA_CORRECTION");
        var coins = start.EventValue($"{prefix}_COINFORMULA_MIN") + (share == 0 ? 0 : statistics.PaidTurnCount / share);
        statistics.RemainTurnCount = 0;
        stage.View.TurnsChanged();
        statistics.addCoinRemainTurn(coins);
        stage.View.ScoreChanged();
        yield return Wait.Seconds(EndSeconds);
    }
}
