using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The entries planned for one row before they are made, and the search for room beside them.</summary>
public sealed class RowBuffer(Board board, RandomSource random)
{
    const int Columns = IngameDefines.xSize;

    readonly GenInfo?[] slots = new GenInfo?[Columns];

    public GenInfo? this[int column]
    {
        get => slots[column];
        set => slots[column] = value;
    }

    public void Clear() => Array.Clear(slots);

    /// <summary>A column whose slot and cell are free; -1 when there is none.</summary>
    public int FindEmptyPosition(int y) => Find(y, 1, deletes: false);

    /// <summary>The first of some free columns side by side.</summary>
    public int FindGroupEmptyPosition(int y, int size) => Find(y, size, deletes: false);

    /// <summary>The first of some columns side by side that a deletion takes. One that takes a single block spares special ones.</summary>
    public int FindDeletePosition(int y, int size) => Find(y, size, deletes: true);

    int Find(int y, int size, bool deletes)
    {
        var last = board.randMax - size + 1;
        var start = last >= board.randMin ? random.Next(board.randMin, last + 1) : random.Next(last, board.randMin + 1);
        var run = 0;
        for (var i = 0; i < Columns + size - 1; i++)
        {
            var column = (start + i + Columns) % Columns;
            if (column == 0)
                run = 0;
            if (!(deletes ? MayDelete(column, y, spares: size == 1) : slots[column] == null && board.AbleToGen(column, y)))
                run = 0;
            else if (++run >= size)
                return column - size + 1;
        }
        return -1;
    }

    bool MayDelete(int column, int y, bool spares) => board.cells[column, y].dolStat != EN_DSTAT.NA
        && !(spares && slots[column] is { dol: >= EN_DOL.NORMAL_MAX });
}
