using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Congratulates who has got among the first hundred, or further up there.</summary>
public sealed class PopupTeamBattleTop100UI : Popup, IBackKey
{
    const int Top = 100;
    const float FigureScale = 0.4f;
    const int OrderInPopup = 10;

    public ZNLabel m_topPercentLabel, m_top100Label, m_top100LeftLabel;
    public SceneObject m_charParentObj, m_topPercentObj, m_top100LeftObj;

    FigureView? figure;
    Action? m_closeCallBack;

    /// <param name="rankBefore">-1 without one.</param>
    /// <param name="countBefore">How many took part then.</param>
    public void Init(string charCode, int rankBefore, int countBefore, int rank, Action closed)
    {
        m_closeCallBack = closed;
        var wasBelow = rankBefore is < 0 or > Top;
        m_topPercentObj.Active = wasBelow;
        m_top100LeftObj.Active = !wasBelow;
        if (rankBefore < 0)
            m_topPercentLabel.SetKey("TB_ICN_FLOATING_RATE", "--");
        else
            GOHelper.SetTeamBattleRank(m_topPercentLabel, rankBefore, countBefore);
        m_top100LeftLabel.SetKey("TB_ICN_FLOATING_RANK", rankBefore);
        m_top100Label.SetKey("TB_ICN_FLOATING_RANK", rank);
        figure?.Object.Destroy();
        figure = GOHelper.InstantiateCharacter(charCode, m_charParentObj, Vector2.Zero, new(FigureScale), this.Get<Panel>()!.SortingOrder + OrderInPopup);
        GOHelper.setCharacterAnimation(figure, "JOY", loop: true, applySound: true);
    }

    public void Clicked_Ok() => Close(m_closeCallBack);

    bool IBackKey.ClosesByBackKey() => true;

    void IBackKey.ClosedByBackKey() => m_closeCallBack?.Invoke();
}
