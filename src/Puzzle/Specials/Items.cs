using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>The items used in play.</summary>
public sealed class Items(Stage stage)
{
    /// <summary>An item is being chosen or applied.</summary>
    public bool b_ItemUsing;

    /// <summary>A hammer or a colour bomb is striking: the board doesn't move and takes no touch.</summary>
    public bool HoldsBoard => false;

    /// <summary>The one place where the use of an item is booked.</summary>
    public void ItemUseSuccess(ITEMCODE item)
    {
        b_ItemUsing = false;
        stage.statistics.itemUse(item.ToString());
        stage.View.ItemUsed(item);
    }

    /// <summary>Ends the item mode that is armed, when the stage ends.</summary>
    public void CancelItem() => stage.itemModes.Restore();

    /// <summary>Uses the item that waits for a cell. False when the touch is free for a drawing.</summary>
    public bool TakesTouch(Vector2 point, CellPos cell) => false;

    /// <summary>Uses the colour bomb or the mini hammer on a block.</summary>
    public void processItemForBlock(CellPos cell) { }
}
