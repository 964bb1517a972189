namespace Zuno.Game;

/// <summary>Plays the ads of outside networks. <see cref="HouseAds"/> stands in for them; a real one joins the game in <see cref="AdsManager.Player"/>.
/// Each request is answered once, on the game's thread.</summary>
public interface IAdPlayer
{
    /// <param name="place">Where in the game the network shows it.</param>
    /// <param name="watched">It ran to its end.</param>
    /// <param name="closed">The player left it before.</param>
    /// <param name="failed">The network has none now.</param>
    void Show(string network, string place, Action watched, Action closed, Action failed);
}

/// <summary>A small window of the game itself, one at a time.</summary>
sealed class HouseAds : IAdPlayer
{
    public void Show(string network, string place, Action watched, Action closed, Action failed)
    {
        if (PopupManager.instance.FindOpenPopup<PopupAd>() != null)
        {
            failed();
            return;
        }
        Logger.Log($"ad: {network} {place}");
        PopupManager.instance.Open<PopupAd>().Play(watched, closed);
    }
}
