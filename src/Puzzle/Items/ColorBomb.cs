using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The colour-bomb item: every coloured block bursts, the chosen one first.</summary>
public sealed class ColorBomb(Stage stage)
{
    const float FirstMarkSeconds = 0.5f;
    const float MarkSeconds = 0.07f;
    const float AllMarkedSeconds = 0.5f;
    const float BurstSeconds = 0.1f;
    const float EndSeconds = 0.5f;

    readonly List<Block> marked = [];

    /// <summary>The bomb is at work; it takes no second touch.</summary>
    public bool b_usingColorBomb { get; private set; }

    /// <summary>Coloured blocks without a paper box.</summary>
    public static bool Takes(Block? block) => block is { paperBoxStat: 0 } && EnumUtility.IsNormalDol(block.dolKind);

    public void Use(Block chosen)
    {
        if (!b_usingColorBomb)
            stage.Clock.Start(processAllColorBomb(chosen));
    }

    IEnumerator<Wait> processAllColorBomb(Block chosen)
    {
        b_usingColorBomb = true;
        marked.Clear();
        stage.View.ColorBombShown(active: true);
        Mark(chosen);
        yield return Wait.Seconds(FirstMarkSeconds);
        for (var x = Board.xMax; x >= 0; x--)
        {
            for (var y = Board.yMax; y >= 0; y--)
            {
                if (stage.board.getBlock(x, y) is not { } block || block == chosen || !Takes(block))
                    continue;
                stage.View.Sound("IT_colorbomb_use");
                Mark(block);
                yield return Wait.Seconds(MarkSeconds);
            }
        }
        yield return Wait.Seconds(AllMarkedSeconds);
        foreach (var block in marked)
        {
            if (block.Cell is not { } cell)
                continue;
            stage.View.Sound("IT_colorbomb_explosion");
            stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.COLORBOMB);
            stage.View.Effect("ColorBomb_Block_destroy", cell.Pos);
            yield return Wait.Seconds(BurstSeconds);
        }
        marked.Clear();
        stage.View.ColorBombShown(active: false);
        yield return Wait.Seconds(EndSeconds);
        b_usingColorBomb = false;
        stage.items.ItemUseSuccess(ITEMCODE.IT_CLBOMB);
        stage.ends.TestMission();
    }

    void Mark(Block block)
    {
        marked.Add(block);
        block.setBlockAnimation(BlockAnimationState.COLOR);
        stage.View.ColorBombMarks(block);
    }
}
