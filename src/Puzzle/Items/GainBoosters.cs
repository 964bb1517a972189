using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>More turns, more time, a fuller fever gauge: as a booster before the stage, or as a continue after it was lost.</summary>
public sealed class GainBoosters(Stage stage)
{
    const float ShownSeconds = 1.9f;
    const float GaugeSeconds = 1;

    public IEnumerator<Wait> Cor_ProcessBoosterTurnPlus(int turns, bool fromGameEnd)
    {
        if (fromGameEnd)
            stage.drawing.inputStatus = IN_STAT.BLOCK;
        yield return Wait.Run(Show(ITEMCODE.BS_ADDTURN, "bs_addturn_use", turns));
        stage.View.Sound("game_turn_add");
        stage.statistics.addRemainTurnCount(turns);
        stage.View.TurnsChanged();
        stage.View.BoosterGiven(ITEMCODE.BS_ADDTURN);
        if (!fromGameEnd)
            yield break;
        if (stage.ends.CheckNoRoom())
            stage.noRoom.GiveSingleBlock();
        stage.continues.Resume();
    }

    public IEnumerator<Wait> Cor_ProcessBoosterTimePlus(int seconds, bool fromGameEnd)
    {
        if (fromGameEnd)
            stage.drawing.inputStatus = IN_STAT.BLOCK;
        yield return Wait.Run(Show(ITEMCODE.BS_ADDTIME, "bs_addturn_use", seconds));
        stage.View.Sound("game_turn_add");
        stage.timer.AddTime(seconds);
        stage.View.BoosterGiven(ITEMCODE.BS_ADDTIME);
        if (!fromGameEnd)
            yield break;
        stage.timer.b_TimeOverProcessing = false;
        stage.continues.Resume();
    }

    /// <param name="percent">Of the whole gauge.</param>
    public IEnumerator<Wait> Cor_ProcessBoosterFeverValuePlus(int percent)
    {
        yield return Wait.Run(Show(ITEMCODE.BS_FEVERCHARGE, "bs_fever", percent));
        stage.fever.AddValue(stage.statistics.MaxFeverValue * percent / 100);
        yield return Wait.Seconds(GaugeSeconds);
        stage.View.BoosterGiven(ITEMCODE.BS_FEVERCHARGE);
    }

    IEnumerator<Wait> Show(ITEMCODE booster, string sound, int amount)
    {
        stage.View.Sound(sound);
        stage.View.BoosterShown(booster, amount, ShownSeconds);
        yield return Wait.Seconds(ShownSeconds);
    }
}
