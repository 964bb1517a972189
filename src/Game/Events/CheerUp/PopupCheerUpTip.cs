using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tips for the cheer-up.</summary>
public sealed class PopupCheerUpTip : Popup
{
    const string Keys = "CU_POP_TIP_";

    public UITableView m_tips;

    public void onPopupOpen() => m_tips.SetCellCount(TipRow.Count(Keys));

    public void ShowTip(int index, SceneObject cell) => cell.Get<TipRow>()!.Show(Keys, index);
}
