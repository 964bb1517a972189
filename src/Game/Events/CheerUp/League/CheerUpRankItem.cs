using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the ranking of the cheer-up, with the emblem of the league.</summary>
public sealed class CheerUpRankItem : RankRow
{
    const int Places = 100;

    public SpriteView m_gradeSprite, m_gradeOutline;

    public void Init(string eventCode, CheerUpRank row, CheerUpTopRank top)
    {
        Show("icon_ranking_medal_", row.rank <= Places ? row.rank : 0, RankName.Of(row), StringHelper.toMonetaryString(row.score));
        CheerUpEvent.ShowGrade(m_gradeSprite, m_gradeOutline, eventCode, row.score, row, top);
    }
}
