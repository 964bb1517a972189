using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Opens the reward popup with any rewards, for pictures.</summary>
static class RewardTrial
{
    const string Booked = "booked";

    /// <param name="words">Reward codes; "booked" shows them as booked at once.</param>
    public static void Open(string words)
    {
        var codes = words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        List<EventReward> rewards = [.. codes.Where(static code => code != Booked).Select(static code => code.StartsWith("deco_", StringComparison.Ordinal)
            ? new() { rewardType = "DECO_ITEM", rewardCode = code, rewardCount = 1 }
            : GOHelper.GetRewardFromCode(code, 5))];
        PopupManager.instance.Open<PopupCommonReward>().Init("POP_ATTEND_TITLE", null, true, rewards, forceHideGiftBox: codes.Contains(Booked), onDecoGo: static () => { });
    }
}
