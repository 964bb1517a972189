using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A step of a league: what it asks for and what it gives. That of the player stands out.</summary>
public sealed class CheerUpRewardItem : Component
{
    public SpriteView m_bgSprite, m_gradeSprite, m_gradeOutline;
    public ZNLabel m_nameLabel, m_scoreLabel;
    public List<CheerUpRewardSlot> m_rewards;

    public void Init(DBCheerUpLeagueGradeData row, bool isMyRank)
    {
        m_nameLabel.SetKey(row.nm_num_stringkey, row.cu_order);
        if (row.need_stringkey == "")
            m_scoreLabel.SetLiteral(StringHelper.toMonetaryString(row.score));
        else
            m_scoreLabel.SetKey(row.need_stringkey, row.rank > 0 ? row.rank : row.rate);
        GOHelper.ShowGrade(m_gradeSprite, m_gradeOutline, row.group, row.cu_order);
        m_bgSprite.SpriteName = isMyRank ? "bg_list_map_02" : "bg_list_01";
        m_rewards[0].Init(row.rewardtype1, row.rewardcode1, row.rewardcount1, isMyRank);
        m_rewards[1].Init(row.rewardtype2, row.rewardcode2, row.rewardcount2, isMyRank);
    }
}
