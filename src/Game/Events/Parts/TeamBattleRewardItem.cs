using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What a place of a ranking wins, or a part of its players.</summary>
public sealed class TeamBattleRewardItem : Component
{
    const int OwnPlaces = 3;

    public ZNLabel m_rewardLabel, m_rewardValueLabel;
    public SpriteView m_itemSprite, m_charSprite;
    public SceneObject m_itemObj, m_charObj;

    /// <summary>Behind the number of the first places, in rows that can show any place.</summary>
    public SpriteView? img_Medal;

    public void SetReward(DBMiniGameRankRewardData row) => SetReward(row.rank, row.stringkey, row.rate, row.rewardtype, row.rewardcode, row.rewardcount);

    public void SetReward(TeamBattleRankRewardData row) => SetReward(row.rank, row.stringkey, row.rate, row.rewardtype, row.rewardcode, row.rewardcount);

    public void SetReward(DBAzitRankRewardData row) => SetReward(row.rank, row.stringkey, row.rate, row.rewardtype, row.rewardcode, row.rewardcount);

    public void SetTeamReward(TeamBattleTeamRankRewardData row) => SetReward(row.rank, row.stringkey, row.rate, row.rewardtype, row.rewardcode, row.rewardcount);

    /// <param name="rank">The last place that wins it; 0 for the best players up to a rate.</param>
    /// <param name="stringkey">Names the places from the fourth on, or the rate.</param>
    public void SetReward(int rank, string stringkey, int rate, string rewardtype, string rewardcode, int rewardcount)
    {
        var isOwn = rank is >= 1 and <= OwnPlaces;
        img_Medal?.Object.Active = isOwn;
        img_Medal?.SpriteName = TeamBattleMedal.GetRankBgName(rank);
        if (isOwn)
            m_rewardLabel.SetLiteral($"{rank}");
        else
            m_rewardLabel.SetKey(stringkey, rank <= 0 ? rate : rank);
        m_rewardValueLabel.SetLiteral(GOHelper.GetRewardCnt(rewardtype, rewardcode, rewardcount));
        var isCharacter = rewardtype == "CHAR";
        m_itemObj.Active = !isCharacter;
        m_charObj.Active = isCharacter;
        GOHelper.SetRewardIcon(isCharacter ? m_charSprite : m_itemSprite, rewardtype, rewardcode);
    }
}
