using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A player of the snake ranking, with what the place wins.</summary>
public sealed class MiniGameSnakeRankItem : RankRow
{
    const int FixedPlaces = 4;

    public ZNLabel m_percentLabel, m_countLabel;
    public SpriteView m_itemSprite, m_itemOutlineSprite, m_charSprite;

    public void Init(MiniGameRank row, List<DBMiniGameRankRewardData> rewards, int usercnt)
    {
        // Behind the last place with a fixed reward, the share of players ahead counts.
        var isShare = row.rank > rewards[FixedPlaces - 1].rank;
        var hasMedal = row.rank > 0 && !isShare;
        Show("icon_ranking_medal_", hasMedal ? row.rank : 0, RankName.Of(row), StringHelper.toMonetaryString(row.totalMedal));
        rank.Object.Active = hasMedal;
        m_percentLabel.Object.Active = !hasMedal;
        m_percentLabel.SetLiteral(isShare ? $"{Share(row.rank, usercnt)}%" : "-");
        InitRewardList(row.rank <= 0 ? null
            : isShare ? rewards.Skip(FixedPlaces).FirstOrDefault(tier => tier.rate >= Share(row.rank, usercnt))
            : rewards[Math.Min(row.rank, FixedPlaces) - 1]);
    }

    /// <summary>The part of the players that is ahead, in whole percent, rounded up.</summary>
    static int Share(int rank, int usercnt) => usercnt <= 0 ? 100 : (int)(((rank - 1) * 100L + usercnt - 1) / usercnt);

    void InitRewardList(DBMiniGameRankRewardData? reward)
    {
        m_itemSprite.Object.Parent!.Active = reward != null;
        if (reward == null)
            return;
        RewardPicture.Show(new() { rewardType = reward.rewardtype, rewardCode = reward.rewardcode }, m_itemSprite, m_charSprite, m_itemOutlineSprite);
        m_countLabel.SetLiteral(GOHelper.GetRewardCnt(reward.rewardtype, reward.rewardcode, reward.rewardcount));
    }
}
