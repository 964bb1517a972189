using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A character that may cheer in a round.</summary>
public sealed class CheerUpChangeCharItem : CheerUpFace
{
    public SceneObject m_curRoundFrame, m_selectFrame;
    public ZNButton m_selectBtn;

    CheerUpRoundChar m_buddyChar = new();
    Action<CheerUpRoundChar>? m_clickCallBack;

    /// <param name="clickCallBack">Gets the character when the player picks it.</param>
    public void Init(CheerUpRoundChar buddyChar, Action<CheerUpRoundChar> clickCallBack)
    {
        (m_buddyChar, m_clickCallBack) = (buddyChar, clickCallBack);
        Show(buddyChar);
        SetSelect(false);
        SetCurRound(false);
    }

    public void SetSelect(bool isSelect) => m_selectFrame.Active = isSelect;

    /// <summary>The one that has the round now can't take its own place.</summary>
    public void SetCurRound(bool isCurRound)
    {
        m_selectBtn.IsEnabled = !isCurRound;
        m_curRoundFrame.Active = isCurRound;
    }

    public override void SetUse()
    {
        base.SetUse();
        m_selectBtn.IsEnabled = false;
    }

    public void Clicked_Select() => m_clickCallBack?.Invoke(m_buddyChar);
}
