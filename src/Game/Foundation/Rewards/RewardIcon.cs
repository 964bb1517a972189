using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The picture of a reward and how many there are. A layout may tell what it shows: <c>code="RUBY" amount="30"</c>.</summary>
public sealed class RewardIcon : Component
{
    public SpriteView img_Icon;
    public ZNLabel txt_Count;

    /// <summary>What it shows until it is told otherwise.</summary>
    public string Code { get; set; } = "";

    public int Amount { get; set; }

    public void Show(EventReward reward) => Show(reward.rewardType, reward.rewardCode, reward.rewardCount);

    /// <summary>Large amounts are written "12,500".</summary>
    public void Show(string rewardType, string rewardCode, int count)
    {
        Code = "";
        GOHelper.SetRewardIcon(img_Icon, rewardType, rewardCode);
        txt_Count.SetLiteral(GOHelper.GetRewardCnt(rewardType, rewardCode, count, monetary: count >= 1000));
    }

    protected override void OnCreated()
    {
        if (Code != "")
            Show(GOHelper.GetRewardFromCode(Code, Amount));
    }
}
