using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Opens the popups that show rewards with any rewards, for pictures.</summary>
static class RewardTrial
{
    /// <summary>A word among the codes tells which popup it is, or that the rewards are booked at once.</summary>
    const string Booked = "booked", Gift = "gift", EpisodeClear = "clear", EpisodeNew = "new", TeamQuest = "quest";

    /// <param name="words">Reward codes, and perhaps one of the words above.</param>
    public static void Open(string words)
    {
        var codes = words.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        var kind = codes.Find(static code => code is Booked or Gift or EpisodeClear or EpisodeNew or TeamQuest);
        List<EventReward> rewards = [.. codes.Where(code => code != kind).Select(static code => code.StartsWith("deco_", StringComparison.Ordinal)
            ? new() { rewardType = "DECO_ITEM", rewardCode = code, rewardCount = 1 }
            : GOHelper.GetRewardFromCode(code, 5))];
        var popups = PopupManager.instance;
        switch (kind)
        {
            case Gift:
                popups.Open<PopupGiftBox>().initGiftBoxPopup(rewards[0].rewardType, rewards[0].rewardCode, rewards[0].rewardCount, null, null);
                break;
            case EpisodeClear or EpisodeNew:
                popups.Open<PopupEpisodeReward>().Init(1, rewards, kind == EpisodeClear, null, 6000);
                break;
            case TeamQuest:
                popups.Open<PopupQuestCompletedUI>().Init("EV_TEAMBATTLE_01", "2", null);
                break;
            default:
                popups.Open<PopupCommonReward>().Init("POP_ATTEND_TITLE", rewards, isBooked: kind == Booked);
                break;
        }
    }
}
