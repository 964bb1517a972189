using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>DRAMP tells what the chosen stamp asks for, or what to do next.</summary>
public sealed class StampQuestBox : Component
{
    public ZNLabel txt_Base, txt_Next, txt_QuestDesc, txt_QuestCount, txt_QuestRewardCount;
    public SceneObject obj_QuestReward, obj_QuestRewardDone, obj_QuestDone;
    public SpriteView img_QuestRewardChar, img_QuestRewardItem;

    /// <summary>What a quest asks for, in words.</summary>
    public static void Describe(ZNLabel label, StampQuestData quest)
    {
        if (quest.conditionvalue > 0)
            label.SetKey(quest.stringkey, quest.conditionvalue);
        else
            label.SetKey(quest.stringkey);
    }

    public void Show(EventStampData stamp, StampQuestData? quest)
    {
        if (quest == null)
        {
            Say("EVENT_ST_OPEN_DESC");
            return;
        }
        ShowOnly(txt_QuestDesc.Object, txt_QuestCount.Object);
        Describe(txt_QuestDesc, quest);
        txt_QuestCount.SetLiteral($"({stamp.curValue}/{quest.targetvalue})");
        var hasReward = quest.rewardtype != "";
        var isFull = stamp.oldCompFlag == StampMark.Seen;
        obj_QuestReward.Active = hasReward;
        obj_QuestRewardDone.Active = isFull;
        obj_QuestDone.Active = isFull && !hasReward;
        if (!hasReward)
            return;
        RewardPicture.Show(new() { rewardType = quest.rewardtype, rewardCode = quest.rewardcode }, img_QuestRewardItem, img_QuestRewardChar);
        txt_QuestRewardCount.SetLiteral(quest.rewardtype == "CHAR" ? "" : GOHelper.GetRewardCnt(quest.rewardtype, quest.rewardcode, quest.rewardcount));
    }

    public void Say(string key)
    {
        ShowOnly(txt_Next.Object);
        txt_Next.SetKey(key);
    }

    /// <param name="page">The number of a page that the player doesn't fill.</param>
    public void AskToStart(int page)
    {
        ShowOnly(txt_Base.Object);
        txt_Base.SetKey("EVENT_ST_LOCK", page);
    }

    void ShowOnly(params SceneObject[] shown)
    {
        foreach (var part in (ReadOnlySpan<SceneObject>)[txt_Base.Object, txt_Next.Object, txt_QuestDesc.Object, txt_QuestCount.Object, obj_QuestReward, obj_QuestDone])
            part.Active = shown.Contains(part);
    }
}
