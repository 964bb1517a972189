using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tips for the team battle, below both heads.</summary>
public sealed class PopupTeamBattleTipUI : Popup
{
    const string Keys = "TB_POP_TIP_";

    public List<SceneObject> m_teamParent;
    public UITableView m_tips;

    public void Init(string eventCode)
    {
        TeamHeads.Stand(eventCode, m_teamParent);
        m_tips.SetCellCount(TipRow.Count(Keys));
    }

    public void ShowTip(int index, SceneObject cell) => cell.Get<TipRow>()!.Show(Keys, index);
}
