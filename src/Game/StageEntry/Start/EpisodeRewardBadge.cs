using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a stage gives besides its stars: something from its reward box, and a decoration.</summary>
public sealed class EpisodeRewardBadge : Component
{
    const float ShortWidth = 100, LongWidth = 200, Height = 40;
    const float LowY = -366, HighY = -362, BesideTicketX = -133;

    public SpriteView img_EpisodeRewardIcon, IMG_BadgeBg;
    public ZNLabel txt_EpisodeCnt;
    public SceneObject obj_decoReward;
    public GridLayout tb_EpisodeReward;

    /// <param name="isReceived">The stage gave its box before.</param>
    /// <param name="hasDecoration">It still has a decoration to give.</param>
    /// <param name="isBesideTicket">The start button leaves room for that of a ticket.</param>
    public void SetEpisodeReward(int stage, bool isReceived, bool hasDecoration, bool isBesideTicket)
    {
        var reward = isReceived ? null : RewardOf(stage);
        Object.Active = (reward != null || hasDecoration) && !PlayState.Now.isGameStartFromSpecialQuest;
        img_EpisodeRewardIcon.Object.Active = txt_EpisodeCnt.Object.Active = reward != null;
        obj_decoReward.Active = hasDecoration;
        IMG_BadgeBg.Size = new Vector2(reward != null && hasDecoration ? LongWidth : ShortWidth, Height);
        if (reward != null)
        {
            GOHelper.SetRewardIcon(img_EpisodeRewardIcon, reward.rewardType, reward.rewardCode);
            txt_EpisodeCnt.SetLiteral(GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
        }
        tb_EpisodeReward.Reposition();
        var floating = this.Get<PositionTween>()!;
        var x = isBesideTicket ? BesideTicketX : 0;
        (floating.From, floating.To) = (new(x, HighY), new(x, LowY));
    }

    /// <summary>The best thing of the stage's reward box, or the closed box.</summary>
    static EventReward? RewardOf(int stage)
    {
        var data = MasterData.instance;
        if (data.GetEpisodeRewardData().GetValueOrDefault(stage) is not { } row)
            return null;
        if (row.repre_reward > 0)
            return data.GetEpisodeRewardItem(stage)[row.repre_reward - 1];
        var box = row.box_img.Replace("icon_btn_", "").Replace("_BIG", "");
        return new() { rewardType = box, rewardCode = box, rewardCount = 1 };
    }
}
