/*
 * Keeps one value per board cell in a flat array, row after row, filled once at construction by
 * calling the factory for each cell.
 */
namespace Zuno.Puzzle;

/// <summary>One value for each cell of the board, by column and row.</summary>
public sealed class CellGrid<T>(Func<int, int, T> create)
{
    readonly T[] values = Fill(create);

    public T this[int x, int y]
    {
        // With 8 columns, (3, 2) is index 19; x must stay below 8, since (8, 0) lands on (0, 1).
        get => values[y * IngameDefines.xSize + x];
        set => values[y * IngameDefines.xSize + x] = value;
    }

    public T this[CellPos pos]
    {
        get => this[pos.X, pos.Y];
        set => this[pos.X, pos.Y] = value;
    }

    static T[] Fill(Func<int, int, T> create)
    {
        var values = new T[IngameDefines.xSize * IngameDefines.ySize];
        for (var i = 0; i < values.Length; i++)
            values[i] = create(i % IngameDefines.xSize, i / IngameDefines.xSize);
        return values;
    }
}
