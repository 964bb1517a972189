namespace Zuno.Game;

/// <summary>An ad without a reward, between two screens.</summary>
static class InterstitialAd
{
    /// <param name="callback">Runs also when it was closed early.</param>
    public static void ShowInterstital(Action callback, Action failedCallBack) =>
        AdsManager.instance.Player.Show("FIVE", place: "", callback, callback, failedCallBack);
}
