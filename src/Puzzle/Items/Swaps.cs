using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The swap booster: the current and the next piece change places. However often that happens in a turn, it uses one swap.</summary>
public sealed class Swaps(Stage stage)
{
    const float ShownSeconds = 2;

    bool swappedInTurn;

    /// <summary>The turns in which the player may still swap.</summary>
    public int swap_Count { get; private set; }

    public IEnumerator<Wait> Cor_ProcessBosterSwap()
    {
        stage.View.Sound("bs_swap_use");
        stage.View.BoosterShown(ITEMCODE.BS_SWAP, stage.start.Swaps, ShownSeconds);
        yield return Wait.Seconds(ShownSeconds);
        swap_Count = stage.start.Swaps;
        stage.View.SwapsChanged(swap_Count);
    }

    /// <summary>The player presses the swap button.</summary>
    public void Swap()
    {
        var pieces = stage.shapeManager;
        if (!stage.items.MayChangePiece || swap_Count == 0 || pieces.cnst0 == pieces.cnst1)
            return;
        if (!stage.fit.isExistSpace(pieces.cnst1))
        {
            stage.drawing.inputStatus = IN_STAT.BLOCK;
            stage.View.ItemRefused("POP_ITEM_UNABLE_DESC", stage.pausing.AllowInput);
            return;
        }
        pieces.changeCurrentCnst();
        swappedInTurn = true;
        if (swap_Count > 1)
            stage.View.SwapsChanged(swap_Count - 1);
    }

    /// <summary>The first drawing after a swap uses it up.</summary>
    public void CountSwap()
    {
        if (!swappedInTurn)
            return;
        swappedInTurn = false;
        stage.View.SwapsChanged(--swap_Count);
    }
}
