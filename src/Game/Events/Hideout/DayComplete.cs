using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the top floor of a day brings.</summary>
public sealed class DayComplete : Component
{
    public ZNLabel txt_ItemCount, txt_ItemCountShadow;
    public SpriteView img_Char, img_item;

    public void Show(EventReward reward)
    {
        var count = GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount);
        txt_ItemCount.SetLiteral(count);
        txt_ItemCountShadow.SetLiteral(count);
        RewardPicture.Show(reward, img_item, img_Char);
    }
}
