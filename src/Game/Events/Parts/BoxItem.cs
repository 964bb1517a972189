using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One reward in the preview of a box.</summary>
public sealed class BoxItem : Component
{
    public SpriteView m_itemSprite;
    public ZNLabel m_itemCountLabel;

    /// <summary>A friend comes alone and needs no number.</summary>
    public void Init(EventReward reward)
    {
        GOHelper.SetRewardIcon(m_itemSprite, reward.rewardType, reward.rewardCode);
        m_itemCountLabel.Object.Active = !reward.rewardType.Contains("CHAR");
        m_itemCountLabel.SetLiteral(GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
    }
}
