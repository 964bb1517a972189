using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tips for the snake run.</summary>
public sealed class PopupMiniGameSnakeTipUI : Popup
{
    const string Keys = "MG_POP_TIP_";

    public UITableView m_tips;

    public void onPopupOpen() => m_tips.SetCellCount(TipRow.Count(Keys));

    public void ShowTip(int index, SceneObject cell) => cell.Get<TipRow>()!.Show(Keys, index);
}
