using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Ads come from the first network that has one, and are paid for once.</summary>
public sealed class AdTests : IDisposable, IAdPlayer
{
    readonly OpenGame game = new();
    readonly List<string> asked = [];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("JP", true, "FIVE 651676", "Video rewardedVideo")]
    [InlineData("JP", false, "Video rewardedVideo")]
    [InlineData("US", true, "Video rewardedVideo")]
    public void JapanHasANetworkOfItsOwn(string country, bool isAllowed, params string[] expected)
    {
        _ = new World(new WorldServices { DataFolder = "", Resources = game.World.Resources, Preferences = new(), Country = country });
        UIManager.instance.isAdFive = isAllowed;
        AdsManager.instance.Player = this;
        AdsManager.instance.ShowAd(FiveRewardType.HEART, () => asked.Add("watched"), () => asked.Add("closed"));
        Assert.Equal([.. expected, "watched"], asked);
    }

    void IAdPlayer.Show(string network, string place, Action watched, Action closed, Action failed)
    {
        asked.Add($"{network} {place}");
        (network == "FIVE" ? failed : watched)();
    }
}
