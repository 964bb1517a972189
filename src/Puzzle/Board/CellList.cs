namespace Zuno.Puzzle;

/// <summary>Cells in the order in which they were added, each once.</summary>
public sealed class CellList
{
    readonly List<CellPos> order = new(IngameDefines.xSize * IngameDefines.ySize);
    CellSet members;

    public int Count => order.Count;

    public CellPos this[int index] => order[index];

    /// <summary>False when the cell is in the list already.</summary>
    public bool Add(CellPos pos)
    {
        if (!members.Add(pos))
            return false;
        order.Add(pos);
        return true;
    }

    public bool Contains(CellPos pos) => members.Contains(pos);

    public void Remove(CellPos pos)
    {
        if (!members.Contains(pos))
            return;
        members.Remove(pos);
        order.Remove(pos);
    }

    public void Clear()
    {
        order.Clear();
        members.Clear();
    }
}
