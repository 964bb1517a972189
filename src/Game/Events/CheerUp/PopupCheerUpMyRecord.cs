using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The player's best and latest scores, round by round.</summary>
public sealed class PopupCheerUpMyRecord : Popup
{
    public List<ZNLabel> m_roundLabels, m_bestLabels, m_lastLabels;
    public ZNLabel m_totalBestLabel, m_totalLastLabel;

    public void Init(List<CheerUpRoundInfo> rounds)
    {
        for (var i = 0; i < m_roundLabels.Count; i++)
            m_roundLabels[i].SetKey("CU_COM_ROUND", i + 1);
        Show(m_bestLabels, m_totalBestLabel, rounds, static round => round.bestScore);
        Show(m_lastLabels, m_totalLastLabel, rounds, static round => round.lastScore);
    }

    static void Show(List<ZNLabel> labels, ZNLabel total, List<CheerUpRoundInfo> rounds, Func<CheerUpRoundInfo, int> score)
    {
        for (var i = 0; i < labels.Count; i++)
            labels[i].SetLiteral(StringHelper.toMonetaryString(rounds.Find(round => round.roundNo == i + 1) is { } round ? score(round) : 0));
        total.SetLiteral(StringHelper.toMonetaryString(rounds.Sum(score)));
    }
}
