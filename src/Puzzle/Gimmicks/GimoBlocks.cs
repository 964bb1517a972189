using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>GIMO neon blocks switch off again when the next cascade doesn't hit them.</summary>
public sealed class GimoBlocks(Stage stage)
{
    const int FullVital = 2;

    public IEnumerator<Wait> processResetGimo()
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (stage.board.getBlock(x, y) is not { paperBoxStat: 0, dolKind: EN_DOL.GIMO } block)
                    continue;
                if (!block.gimoBurst && block.vitalStat == 1)
                    SwitchOff(block);
                block.gimoBurst = false;
            }
        }
        yield return Wait.NextFrame;
    }

    void SwitchOff(Block block)
    {
        block.setVital(FullVital);
        block.setBlockAnimation(BlockAnimationState.BORN);
        stage.View.Sound("game_block_gimo_off");
    }
}
