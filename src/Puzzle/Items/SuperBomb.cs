using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The super-bomb booster: a nuclear block lands on the board and goes off before play begins.</summary>
public sealed class SuperBomb(Stage stage)
{
    const float ShownSeconds = 1.1f;
    const float FlightSeconds = 0.6f;
    const float FuseSeconds = 0.5f;

    /// <summary>Where the bomb landed; None without one.</summary>
    CellPos nuclearPos = CellPos.None;

    public IEnumerator<Wait> Cor_ProcessBoosterSuperBomb()
    {
        var to = stage.finder.FindRandomEmptyBlockPosition(LeavesRoom);
        if (to == CellPos.None)
            yield break;
        stage.View.Sound("bs_ctbomb_fx");
        stage.View.BoosterShown(ITEMCODE.BS_CTBOMB, 1, ShownSeconds);
        yield return Wait.Seconds(ShownSeconds);
        stage.View.SuperBombFlies(to, FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);
        stage.View.Sound("bs_ctbomb_drop");
        if (stage.supply.MustGenDolAnywhere(to.X, to.Y, EN_CNST.NUCLEAR, entry: null))
            nuclearPos = to;
    }

    /// <summary>Sets off the bomb that has landed.</summary>
    public IEnumerator<Wait> SetOff()
    {
        if (nuclearPos == CellPos.None)
            yield break;
        yield return Wait.Seconds(FuseSeconds);
        stage.rows.PrepareBurst(first: true);
        stage.bombs.addBomb(nuclearPos, EN_DOL.NUCLEAR);
        yield return Wait.Run(stage.bombs.processBomb(0, 0));
        yield return Wait.Run(stage.blastEnds.FollowBlast());
        yield return Wait.Run(stage.thunder.BreakAwayInBurst());
        stage.missionCount.refreshMissionCount();
        if (stage.statistics.lastScore > 0 && stage.board.isSweeped())
            stage.Clock.Start(stage.sweep.DisplaySweepRoutine());
    }

    /// <summary>The current piece still fits somewhere when the cell is taken.</summary>
    bool LeavesRoom(CellInfo cell)
    {
        cell.dolStat = EN_DSTAT.FIRM;
        var fits = stage.fit.isExistSpace(stage.shapeManager.cnst0);
        cell.dolStat = EN_DSTAT.NONE;
        return fits;
    }
}
