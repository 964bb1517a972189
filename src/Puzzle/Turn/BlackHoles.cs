namespace Zuno.Puzzle;

/// <summary>Black-hole tiles catch lollipops and black-hole blocks.</summary>
public sealed class BlackHoles(Stage stage)
{
    /// <summary>A new block may lie on a black-hole tile.</summary>
    public void CheckBlackAfterGeneration(int x, int y)
    {
        if (stage.board.cells[x, y] is { subType: EN_SUB.BLACKHOLE, block.isNormalNeutronBlock: true })
            stage.bursts.BurstGem(x, y, EN_BSTSQ.BLACKHOLE);
    }
}
