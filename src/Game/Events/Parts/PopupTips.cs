using Zuno.Engine;

namespace Zuno.Game;

/// <summary>All tips of an event in a list: <code>public sealed class PopupCheerUpTip() : PopupTips("CU_POP_TIP_");</code></summary>
/// <param name="keys">What the keys of its tips begin with.</param>
public abstract class PopupTips(string keys) : Popup
{
    public UITableView m_tips;

    public override void onPopupOpen(object? openParam)
    {
        m_tips.SetCellCount(TipRow.Count(keys));
        m_tips.SetFocusCellItemIndex(0);
    }

    public void ShowTip(int index, SceneObject cell) => cell.Get<TipRow>()!.SetTip(keys, index);
}
