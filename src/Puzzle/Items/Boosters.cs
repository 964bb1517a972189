using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The boosters bought before a stage, applied one after the other when it starts.</summary>
public sealed class Boosters(Stage stage)
{
    const int PlusTurns = 3;
    const float DoubleBlockSeconds = 2.1f;
    const float ComboSeconds = 2.9f;
    const float SkillTurnsSeconds = 1.9f;

    public IEnumerator<Wait> processBooster()
    {
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        var start = stage.start;
        var gains = stage.gainBoosters;
        if (Has(ITEMCODE.BS_ADDTURN))
            yield return Wait.Run(gains.Cor_ProcessBoosterTurnPlus(PlusTurns, fromGameEnd: false));
        if (start.EventType == INGAME_EVENT_TYPE.WAVEDECO && start.PlusTurns > 0)
            yield return Wait.Run(gains.Cor_ProcessBoosterTurnPlus(start.PlusTurns, fromGameEnd: false));
        if (Has(ITEMCODE.BS_SWAP))
            yield return Wait.Run(stage.swaps.Cor_ProcessBosterSwap());
        if (Has(ITEMCODE.BS_CTBOMB))
            yield return Wait.Run(stage.superBomb.Cor_ProcessBoosterSuperBomb());
        if (Has(ITEMCODE.BS_DBLBLOCK))
            yield return Wait.Run(Cor_ProcessBoosterDoubleBlock());
        if (Has(ITEMCODE.BS_ADDTIME))
            yield return Wait.Run(gains.Cor_ProcessBoosterTimePlus(start.TimedValue("BS_ADDTIME_SEC"), fromGameEnd: false));
        if (Has(ITEMCODE.BS_FEVERCHARGE))
            yield return Wait.Run(gains.Cor_ProcessBoosterFeverValuePlus(start.TimedValue("BS_FEVERCHARGE_VALUE")));
        if (Has(ITEMCODE.BS_COMBO))
            yield return Wait.Run(Cor_ProcessBoosterCombo());
        stage.combo.m_isNoBreakCombo = Has(ITEMCODE.BS_COMBO);
        if (start.Skill is { Code: "start_addturn" } skill)
        {
            stage.View.BoosterShown(ITEMCODE.BS_ADDTURN, skill.Share, SkillTurnsSeconds);
            yield return Wait.Seconds(SkillTurnsSeconds);
            stage.statistics.addRemainTurnCount(skill.Share);
            stage.View.TurnsChanged();
        }
    }

    bool Has(ITEMCODE booster) => stage.start.Boosters.Contains(booster);

    /// <summary>A double block comes first; more of them follow among the next pieces.</summary>
    IEnumerator<Wait> Cor_ProcessBoosterDoubleBlock()
    {
        stage.View.Sound("bs_dblblock_use");
        stage.View.BoosterShown(ITEMCODE.BS_DBLBLOCK, 1, DoubleBlockSeconds);
        yield return Wait.Seconds(DoubleBlockSeconds);
        stage.shapeManager.boosterDoubleBlk_Count++;
        stage.shapeManager.InsertCnstToWindow(0, EN_CNST.DB, subTurn: true);
        stage.shapeManager.ApplyCnstWindows();
    }

    IEnumerator<Wait> Cor_ProcessBoosterCombo()
    {
        stage.View.Sound("bs_addturn_use");
        stage.View.BoosterShown(ITEMCODE.BS_COMBO, 0, ComboSeconds);
        yield return Wait.Seconds(ComboSeconds);
        stage.View.BoosterGiven(ITEMCODE.BS_COMBO);
    }
}
