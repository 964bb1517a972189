using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Friends who look into the lobby of a new player.</summary>
public sealed class BubbleTests() : PlayedTests(PlayedGame.InLobby())
{
    [Fact]
    public void AGiftWaitsAndARemarkPaysAndGoes()
    {
        Host.Until(() => Host.Shows("TXT_Reward"));
        Host.Advance(60);
        Host.Press(Host.Find("TXT_Reward").FindBelow("BubbleBtn")!);
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal(0, PopupManager.instance.frontGuardCount);
        Host.Advance(2);
        PopupManager.instance.closeAllPopup();
        Host.Until(() => !Host.Shows("TXT_Reward"));

        // A hint or a remark comes after a pause, and goes by itself.
        Host.Until(() => Host.Shows("TXT_Normal"), 20);
        Host.Until(() => !Host.Shows("TXT_Normal"), 6);

        Host.Until(() => Host.Shows("TXT_Normal"), 20);
        var coins = GlobalDataManager.UserData.userCoin;
        Host.Press(Host.Find("TXT_Normal").FindBelow("BubbleBtn")!);
        Host.Until(() => !Host.Shows("TXT_Normal"));
        Assert.Equal((coins + 10, 0), (GlobalDataManager.UserData.userCoin, PopupManager.instance.frontGuardCount));
    }
}
