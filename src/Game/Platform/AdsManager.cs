namespace Zuno.Game;

/// <summary>Shows an ad for a reward. A small window of the game itself stands in for the ad networks.</summary>
public sealed class AdsManager : Singleton<AdsManager>
{
    /// <param name="onAdSuccess">Runs once, when the ad was watched to its end.</param>
    /// <param name="closed">Runs when it was closed early, or when there is none.</param>
    public void ShowAd(FiveRewardType fiveRewardType, Action onAdSuccess, Action? closed = null)
    {
        if (PopupManager.instance.FindOpenPopup<PopupAd>() == null)
        {
            Logger.Log($"ad for {fiveRewardType}");
            PopupManager.instance.Open<PopupAd>().Play(onAdSuccess, closed);
            return;
        }
        Message.Tell("POP_WATCH_AD_FAIL");
        closed?.Invoke();
    }
}

/// <summary>What an ad is watched for.</summary>
public enum FiveRewardType
{
    MAILBOX = 0, HEART, NIBBET, CONTINUE, MINIGAME_MEDALBUFF, MINIGAME_GIFT_MEDAL, MINIGAME_COIN_MEDAL, MINIGAME_CONTINUE, MINIGAME_CHANCE,
}
