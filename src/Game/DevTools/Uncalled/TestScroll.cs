using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The ranking of a stage as a list that opens at one of its entries.</summary>
public sealed class TestScroll : Component
{
    const int Focus = 18;

    public UITableView rows;

    public void Begin()
    {
        var data = UIManager.instance.list_StageRankData;
        rows.onUpdateCellItemAtIndex += (index, row) => row.Get<BottomRankItem>()!.Set_Rank(data[index]);
        rows.SetCellCount(data.Count);
        rows.SetFocusCellItemIndex(Math.Min(Focus, data.Count - 1));
    }
}
