using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tips for the team battle, below both heads.</summary>
public sealed class PopupTeamBattleTipUI() : PopupTips("TB_POP_TIP_")
{
    public List<SceneObject> m_teamParent;

    public void Init(string eventCode) => TeamHeads.Stand(eventCode, m_teamParent);
}
