namespace Zuno.Game;

/// <summary>Shows an ad for a reward: the first network that has one plays it.</summary>
public sealed class AdsManager : Singleton<AdsManager>
{
    /// <summary>The places of the Japanese network, by what the ad is watched for.</summary>
    static readonly string[] m_fiveRewardID = ["746607", "651676", "579979", "756132", "445623", "725070", "863590", "26777", "596697"];

    /// <summary>Plays the ads of all networks.</summary>
    public IAdPlayer Player { get; set; } = new HouseAds();

    /// <summary>The server decides for Japan whether its own network is asked first.</summary>
    bool IsFiveAvailable => UIManager.instance.isAdFive && World.Services.Country == "JP";

    /// <param name="onAdSuccess">Runs once, when the ad was watched to its end.</param>
    /// <param name="closed">Runs when it was closed early, or when there is none.</param>
    public void ShowAd(FiveRewardType fiveRewardType, Action onAdSuccess, Action? closed = null)
    {
        if (IsFiveAvailable)
            Player.Show("FIVE", m_fiveRewardID[(int)fiveRewardType], onAdSuccess, Leave, failed: ShowVideoAds);
        else
            ShowVideoAds();

        void ShowVideoAds() => Player.Show("Video", "rewardedVideo", onAdSuccess, Leave, failed: () =>
        {
            Message.Show(static popup =>
            {
                popup.Init(sound: false);
                popup.SetSystemText("POP_WATCH_AD_FAIL");
            });
            Leave();
        });

        void Leave() => closed?.Invoke();
    }
}

/// <summary>What an ad is watched for.</summary>
public enum FiveRewardType
{
    MAILBOX = 0, HEART, NIBBET, CONTINUE, MINIGAME_MEDALBUFF, MINIGAME_GIFT_MEDAL, MINIGAME_COIN_MEDAL, MINIGAME_CONTINUE, MINIGAME_CHANCE,
}
