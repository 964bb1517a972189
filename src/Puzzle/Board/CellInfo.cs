namespace Zuno.Puzzle;

/// <summary>One cell of the board: its tile and the block that lies in it.</summary>
public sealed class CellInfo(Board board, int x, int y)
{
    public readonly int x = x;
    public readonly int y = y;

    Block? lying;
    EN_DSTAT state = EN_DSTAT.NA;

    /// <summary>Blocks with one id belong together: a drawn piece or a generated group. 0 for an empty cell.</summary>
    public int dolID;

    public EN_DOL dolKind;

    /// <summary>The block can't leave the cell.</summary>
    public bool stuck;

    /// <summary>None means a hole in the map.</summary>
    public Tile? tile;

    public EN_TILE tileKind = EN_TILE.NA;
    public EN_SUB subType = EN_SUB.NA;

    /// <summary>The tile is a belt on a closed loop.</summary>
    public bool isCircuit;

    /// <summary>Layers still to break: 1 for a plain tile, 0 after the tile was removed, -1 for pipes.</summary>
    public int layer { get; set => Change(ref field, value); } = 1;

    /// <summary>The player may trace a piece over the cell.</summary>
    public bool drawAble { get; set => Change(ref field, value); } = true;

    public CellPos Pos => new(x, y);

    public Block? block
    {
        get => lying;
        set
        {
            if (lying != null && lying.Cell == this)
                lying.Cell = null;
            lying = value;
            value?.Cell = this;
        }
    }

    public EN_DSTAT dolStat
    {
        get => state;
        set
        {
            if (value == state)
                return;
            if (value == EN_DSTAT.FALL)
                board.fallingCount++;
            else if (state == EN_DSTAT.FALL)
                board.fallingCount--;
            Change(ref state, value);
        }
    }

    public void makeEmptyBlock()
    {
        block = null;
        dolID = 0;
        dolKind = EN_DOL.NONE;
        dolStat = EN_DSTAT.NONE;
        stuck = false;
    }

    /// <summary>Puts a block into the cell; without a block the cell becomes empty.</summary>
    public void setBlock(Block? newBlock, int id = 0, EN_DOL kind = EN_DOL.NONE, bool firm = false)
    {
        if (newBlock == null)
        {
            makeEmptyBlock();
            return;
        }
        dolKind = kind;
        block = newBlock;
        dolID = id;
        dolStat = firm ? EN_DSTAT.FIRM : EN_DSTAT.FALL;
        stuck = firm && newBlock.paperBoxStat == 0 && (EnumUtility.IsIronDol(kind) || newBlock.chainStat > 0);
        if (firm)
            newBlock.SetFirm(FirmType.firm);
    }

    /// <summary>Turns the block of the cell into another kind.</summary>
    public void setBlockType(EN_DOL dol, int grade, bool playSound)
    {
        if (lying == null)
            return;
        dolKind = dol;
        lying.setBlockType(dol, grade, playSound);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        board.changes++;
    }

    /// <summary>Takes the content of another cell, which is empty afterwards.</summary>
    internal void TakeFrom(CellInfo source)
    {
        block = source.block;
        dolID = source.dolID;
        dolKind = source.dolKind;
        dolStat = source.dolStat;
        stuck = source.stuck;
        source.makeEmptyBlock();
    }
}
