using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Black-hole tiles swallow the lollipops and black-hole blocks that come to lie on them.</summary>
public sealed class BlackHoles(Stage stage)
{
    const float SwallowSeconds = 0.7f;

    /// <summary>A belt carried something onto a black hole; cascades wait until it is gone.</summary>
    public bool b_LollipopFromConvey;

    /// <summary>Swallows everything that lies on a black hole, and tests whether that wins the stage.</summary>
    public IEnumerator<Wait> checkBlackHole()
    {
        var caught = CatchAll();
        if (caught)
            yield return Wait.Seconds(SwallowSeconds);
        b_LollipopFromConvey = false;
        if (caught)
            TestMission();
    }

    /// <summary>Swallows what a blow has freed on a black hole. The caller tests the mission.</summary>
    public IEnumerator<Wait> SwallowFreed()
    {
        if (CatchAll())
            yield return Wait.Seconds(SwallowSeconds);
    }

    bool CatchAll()
    {
        var caught = false;
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
                caught |= Catch(stage.board.cells[x, y]);
        }
        return caught;
    }

    /// <summary>A new block may lie on a black hole.</summary>
    public void CheckBlackAfterGeneration(int x, int y)
    {
        if (Catch(stage.board.cells[x, y]))
            stage.Clock.After(SwallowSeconds, TestMission);
    }

    /// <summary>An item that strikes tests it at its end.</summary>
    void TestMission()
    {
        if (!stage.items.IsStriking)
            stage.ends.TestMission();
    }

    /// <summary>Starts to swallow what lies in a cell. False when nothing there can be caught.</summary>
    public bool Catch(CellInfo cell)
    {
        if (cell is not { subType: EN_SUB.BLACKHOLE, block: { isNormalNeutronBlock: true } block })
            return false;
        if (!block.isBlockDelayBursting)
            stage.Clock.Start(processRollipopBlockBurst(block));
        return true;
    }

    IEnumerator<Wait> processRollipopBlockBurst(Block block)
    {
        stage.View.Sound(block.dolKind == EN_DOL.NEUTRON ? "game_block_candy_down" : "game_block_blackhole_out");
        block.setBlockAnimation(BlockAnimationState.POP);
        block.isBlockDelayBursting = true;
        yield return Wait.Seconds(SwallowSeconds);
        if (block.Cell is { } cell)
            stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.BLACKHOLE);
        block.isBlockDelayBursting = false;
    }
}
