using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A new stamp, line or page with its gift, if it has one.</summary>
public sealed class StampRewardItem : Component
{
    public ZNLabel txt_Desc, txt_Count, txt_ItemCount;
    public SceneObject obj_Item, img_None;
    public SpriteView img_Char, img_Item;

    public void SetInfo(StampQuestData quest)
    {
        StampQuestBox.Describe(txt_Desc, quest);
        txt_Count.SetLiteral(quest.questcode is "CS_LINE_CLEAR" or "CS_PAGE_CLEAR" ? "" : $"({quest.targetvalue}/{quest.targetvalue})");
        var hasReward = quest.rewardtype != "";
        img_None.Active = !hasReward;
        obj_Item.Active = hasReward && quest.rewardtype != "CHAR";
        img_Char.Object.Active = hasReward && quest.rewardtype == "CHAR";
        if (!hasReward)
            return;
        RewardPicture.Show(new() { rewardType = quest.rewardtype, rewardCode = quest.rewardcode }, img_Item, img_Char);
        txt_ItemCount.SetLiteral(GOHelper.GetRewardCnt(quest.rewardtype, quest.rewardcode, quest.rewardcount));
    }
}
