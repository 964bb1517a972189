namespace Zuno.Puzzle;

/// <summary>What a touch bursts in fever time: one block, or all that its bomb reaches.</summary>
public sealed class FeverTaps(Stage stage)
{
    const int BombDamage = 3;

    public void ProcessFeverBurst(CellInfo cell)
    {
        if (cell.block is not { } block)
            return;
        if (!IsBomb(cell.dolKind))
        {
            stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.KILL);
            stage.View.BoardShaken();
            return;
        }
        var cap = block.dolCap;
        if (!block.isCapsulaState)
            block.dealDamage(BombDamage);
        else if (!block.dealDamageCapsule(BombDamage, cell.x, cell.y))
            stage.scoring.computeCapsuleScore(cap);
        else
            block.dealDamage(BombDamage);
        stage.View.Sound("cl_fevertime_star");
        stage.View.Effect("Fever_magicstick_UI", cell.Pos);
        stage.Clock.Start(stage.blastWaves.ProcessFeverBomb(cell.Pos, cell.dolKind));
    }

    static bool IsBomb(EN_DOL kind) => EnumUtility.isBombDol(kind)
        || kind is EN_DOL.NUCLEAR or EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE;
}
