using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A player in the league of the bubble blaster, with the prize of the place.</summary>
public sealed class FizzoGunRankItem : LeagueRow
{
    static readonly Look own = new("bg_list_bg_03", Color.Parse("#FFC32C"), Color.Parse("#C93913"), Color.Parse("#25190A"));
    static readonly Look others = new("bg_list_bg_01", Color.Parse("#9CB0BB"), Color.Parse("#00407E"), Color.Parse("#265684"));

    public ZNButton btn_Reward;
    public SpriteView obj_Item, img_RewardChar;
    public ZNLabel txt_Count;

    List<EventReward> rewards = [];

    /// <param name="isHasChar">The player has the character of this row.</param>
    public void Init(FizzoGunRanking row, DBFizzoGunRankRewardData prize, bool isHasChar)
    {
        var look = RankName.IsPlayer(row) ? own : others;
        Show(row, "", isHasChar, look);
        score.SetKey("ZG_RANK_PT", row.point);
        txt_Count.Outline = look.Points;
        rewards = [.. prize.Rewards().Select(static reward => new EventReward { rewardType = reward.Type, rewardCode = reward.Code, rewardCount = reward.Count })];
        btn_Reward.Object.Active = row.rank > 0;
        btn_Reward.IsEnabled = rewards.Count > 1;
        var isBox = !string.IsNullOrEmpty(prize.box_img);
        var shown = rewards[Math.Max(1, prize.repre_reward) - 1];
        RewardPicture.Show(shown, obj_Item, img_RewardChar);
        txt_Count.Object.Active = !isBox && !img_RewardChar.Object.Active;
        txt_Count.SetLiteral(GOHelper.GetRewardCnt(shown.rewardType, shown.rewardCode, shown.rewardCount));
        if (!isBox)
            return;
        (obj_Item.Object.Active, img_RewardChar.Object.Active) = (true, false);
        GOHelper.SetIcon(obj_Item, prize.box_img);
    }

    public void Clicked_Reward() => PopupManager.instance.Open<PopupBoxItem>().Init(rewards, btn_Reward.Object.WorldPosition);

    protected override void LeaveForGacha() => PopupManager.instance.Close<PopupFizzoGunEvent>();
}
