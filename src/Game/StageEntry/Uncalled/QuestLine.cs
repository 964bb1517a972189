using Zuno.Engine;

namespace Zuno.Game;

/// <summary>How far a quest is that the stage helps with, and how much it brings.</summary>
public sealed class QuestLine : Component
{
    public ZNLabel questProgress, txt_RewardCount;

    public void SetQuestInfo(int curValue, int maxValue, int rewardCount)
    {
        Object.Active = true;
        questProgress.SetLiteral($"[fff27d]{curValue} /[-] {maxValue}");
        txt_RewardCount.SetLiteral($"{rewardCount}");
    }
}
