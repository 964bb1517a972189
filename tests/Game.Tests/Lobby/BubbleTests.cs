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
        Press("TXT_Reward");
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
        Press("TXT_Normal");
        Host.Until(() => !Host.Shows("TXT_Normal"));
        Assert.Equal((coins + 10, 0), (GlobalDataManager.UserData.userCoin, PopupManager.instance.frontGuardCount));
    }

    /// <summary>They have more to say than a player hears who goes on at once.</summary>
    [Fact]
    public void WhoDidNotGetTheWordComesBackAtTheNextVisit()
    {
        var first = UIManager.instance.list_Bubble.ToArray();
        game.GoTo("Character");
        Host.Pause(TimeSpan.FromMinutes(6));
        game.EnterLobby();
        Assert.Equal("GIFT", UIManager.instance.list_Bubble[0]);
        Assert.Subset(UIManager.instance.list_Bubble.ToHashSet(), first.ToHashSet());
    }

    [Fact]
    public void WhoLivesInTheRoomDoesNotComeToTheDoorAsWell()
    {
        Host.Until(() => Host.Shows("TXT_Reward"));
        GlobalDataManager.roomList![0].areaList![0].decoCode = "C_QF01_001";
        UIManager.instance.list_Bubble = ["GIFT", "TALK_QF"];
        Press("TXT_Reward");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        PopupManager.instance.closeAllPopup();
        Host.Until(() => Host.Shows("TXT_Normal") || UIManager.instance.list_Bubble.Count == 0, 30);
        Assert.False(Host.Shows("TXT_Normal"));
    }

    [Fact]
    public void ARemarkIsHeardToItsEndAfterAWindow()
    {
        Host.Until(() => Host.Shows("TXT_Reward"));
        Press("TXT_Reward");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        PopupManager.instance.closeAllPopup();
        Host.Until(() => Host.Shows("TXT_Normal"), 20);
        PopupManager.instance.Open<PopupMailBoxList>();
        Host.Advance(10);
        PopupManager.instance.closeAllPopup();
        Host.Until(() => Host.Find("TXT_Normal").Alpha == 1, 2);
        Host.Advance(3);
        Assert.True(Host.Shows("TXT_Normal"));
        Host.Until(() => !Host.Shows("TXT_Normal"), 3);
    }

    /// <summary>Once it has the word: before, taps go to the room.</summary>
    void Press(string bubble)
    {
        Host.Until(() => Host.Find(bubble).Alpha > 0.5f, 30);
        Host.Press(Host.Find(bubble).FindBelow("BubbleBtn")!);
    }
}
