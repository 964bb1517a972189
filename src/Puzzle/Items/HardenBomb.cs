using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The harden-bomb item: a bomb appears in a free cell and takes its eight neighbours with it.</summary>
public sealed class HardenBomb(Stage stage)
{
    const float EndSeconds = 0.1f;

    /// <summary>The bomb is at work; it takes no second touch.</summary>
    public bool b_usingHardenBomb { get; private set; }

    public void Use(CellPos at)
    {
        if (!b_usingHardenBomb)
            stage.Clock.Start(processHardenBomb(at));
    }

    IEnumerator<Wait> processHardenBomb(CellPos at)
    {
        b_usingHardenBomb = true;
        stage.rows.PrepareBurst(first: true);
        stage.generation.GenSimpleBlock(at.X, at.Y, EN_CNST.BOMB_HARDEN, BlockCap.None, firm: true);
        stage.bombs.addBomb(at, EN_DOL.BOMB_HARDEN);
        stage.bombs.AddSplash(at);
        yield return Wait.Run(stage.bombs.processBomb(0, 0));
        yield return Wait.Run(stage.blastEnds.FollowBlast());
        yield return Wait.Run(stage.thunder.BreakAwayInBurst());
        stage.rows.PrepareBurst(first: true);
        yield return Wait.Seconds(EndSeconds);
        b_usingHardenBomb = false;
        stage.items.ItemUseSuccess(ITEMCODE.IT_HARDENBOMB);
        stage.ends.TestMission();
    }
}
