using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A place in the ranking of the challenge, or a share of the players, and what it wins.</summary>
public sealed class ZnChallengeRewardItem : Component
{
    const int Medals = 3;

    /// <summary>The description, with a medal before it and without.</summary>
    const float BesideMedalX = -56, AloneX = -118;

    public SpriteView m_medalSprite, m_charSprite, m_itemSprite, m_itemShadow;
    public ZNLabel m_descLabel, m_countLabel;

    public void Init(DBZnChallengeRankReward row)
    {
        var hasMedal = row is { rate: <= 0, rank: >= 1 and <= Medals };
        m_medalSprite.Object.Active = hasMedal;
        if (hasMedal)
            m_medalSprite.SpriteName = $"icon_ranking_medal_{row.rank:D2}";
        if (row is { rate: <= 0, rank: <= 0 })
            m_descLabel.SetLiteral("-");
        else
            m_descLabel.SetKey(row.stringkey, row.rate);
        m_descLabel.Object.Position = m_descLabel.Object.Position with { X = hasMedal ? BesideMedalX : AloneX };
        RewardPicture.Show(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode }, m_itemSprite, m_charSprite, m_itemShadow);
        m_countLabel.SetLiteral(GOHelper.GetRewardCnt(row.rewardtype, row.rewardcode, row.rewardcount));
    }
}
