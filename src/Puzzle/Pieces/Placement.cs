namespace Zuno.Puzzle;

/// <summary>One way to lay a piece on the board.</summary>
public sealed class Placement(CellPos[] cells)
{
    /// <summary>The cells in the order of the stroke.</summary>
    public readonly CellPos[] Cells = cells;

    public readonly CellSet Mask = MaskOf(cells);

    public CellPos Start => Cells[0];

    static CellSet MaskOf(CellPos[] cells)
    {
        var mask = new CellSet();
        foreach (var cell in cells)
            mask.Add(cell);
        return mask;
    }
}
