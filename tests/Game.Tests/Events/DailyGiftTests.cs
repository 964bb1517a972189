using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>What waits for a player who comes every day, on a real server.</summary>
public sealed class DailyGiftTests : PlayedTests
{
    [Fact]
    public void EachDayIsTickedOffAndBringsItsGiftOnce()
    {
        game.EnterLobby();
        game.Win(stages: 3);
        game.GoTo("Episode");
        var coins = User.userCoin;
        Host.Until(() => Host.Shows("PopupAttendance"));
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Host.Advance(3);
        Assert.True(Host.Find("Day1").FindBelow("OBJ_CheckAni")!.ActiveInHierarchy);
        Host.Press("BTN_OK");
        Host.Until(() => UIManager.instance.isEndLoungePacket && !Host.Shows("PopupAttendance"));
        Assert.Equal(coins, User.userCoin);

        game.EnterLobby();
        Assert.False(Host.Shows("PopupAttendance"));
        // The game was left open.
        Host.Pause(TimeSpan.FromDays(1));
        Host.Until(() => Host.Shows("PopupAttendance"));
        Assert.True(Host.Find("Day1").FindBelow("OBJ_CheckImg")!.ActiveInHierarchy);

        // Midnight comes while the player is being greeted, and while the scene changes.
        Host.LetPass(TimeSpan.FromDays(1));
        FindTicked("Day2");
        game.EnterLobby();
        SceneManager.instance.ChangeScene("Episode");
        Host.LetPass(TimeSpan.FromDays(1));
        FindTicked("Day3");

        void FindTicked(string day) => Host.Until(() =>
        {
            if (!Ticked(day))
                PopupManager.instance.closeAllPopup();
            return Ticked(day);
        });

        bool Ticked(string day) => Host.World.FindActive(day)?.FindBelow("OBJ_CheckImg")!.ActiveInHierarchy == true;
    }

    /// <summary>A heart and a free spin are on their way.</summary>
    [Fact]
    public void AClockThatIsSetBackMakesNobodyWaitLonger()
    {
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        NetworkManager.instance.sendPacket(new ToS_stagestart { charCode = User.userCharCode, episode = 2, stage = 20 });
        NetworkManager.instance.sendPacket(new ToS_logineventproc());
        Host.Until(static () => NetworkManager.instance.sendPacketCount == 0);
        game.EnterLobby();
        var spin = UIManager.instance.spinNibbetData!;
        var wait = spin.cooltime;
        Host.Pause(TimeSpan.FromHours(-2));
        Host.Until(() => UIManager.instance.isEndLoungePacket && UIManager.instance.spinNibbetData != spin);
        Assert.InRange(HeartRefill.SecondsToNext, 1, HeartRefill.resetTime);
        Assert.InRange(Remaining.Of(UIManager.instance.spinNibbetData!.cooltime, UIManager.instance.spinNibbetData.packetTime), 1, wait);
    }

    /// <summary>Stamps ask for it.</summary>
    [Fact]
    public void TheFriendAtHomeAnswersATap()
    {
        game.Server.OpenEvent("STAMP_01");
        game.EnterLobby();
        var friend = Host.Find(User.userCharCode).Get<FigureView>()!;
        // Whoever holds the room for long wanted to decorate it.
        Host.World.Input.Press(friend.Bounds.Center);
        Host.Advance(1);
        Host.World.Input.Release(friend.Bounds.Center);
        Host.Step(2);
        Assert.Equal(0, NetworkManager.instance.sendPacketCount);
        Host.Press(friend.Bounds.Center);
        Host.Until(static () => GlobalDataManager.QuestEventData.ecDataEpCharacter.questCode == "TAP_MAIN_CHAR");
        Assert.Equal("TODAY", friend.Animation);
        Host.Until(() => friend.Animation == "IDLE");

        // When the book has closed meanwhile, nobody counts, but the friend is there.
        GlobalDataManager.QuestEventData.ecDataEpCharacter = new();
        Host.Pause(TimeSpan.FromDays(15));
        game.EnterLobby();
        friend = Host.Find(User.userCharCode).Get<FigureView>()!;
        Host.Press(friend.Bounds.Center);
        Host.Until(() => friend.Animation == "TODAY");
    }

    [Fact]
    public void KeysOfStagesOpenTheBoxesOfTheDayOneByOne()
    {
        game.EnterLobby();
        Assert.Equal("0/1", Box("Txt"));
        Host.Press("TodayZNBtn");
        Host.Advance(1);
        Assert.Equal("/ 1", Host.Text("TXT_Max"));
        Host.Press("BTN_Ok");

        game.Win(stages: 1, keys: 4);
        game.EnterLobby();
        var coins = User.userCoin;
        Host.Press("TodayZNBtn");
        // The keys are enough for two.
        for (var box = 1; box <= 2; box++)
        {
            Host.Until(() => Host.Shows($"Today_box{box:00}") && Host.Shows("PopupReward"));
            Host.Advance(2);
            Host.Press("BTN_Ok");
        }
        Host.Advance(2);
        Assert.False(Host.Shows("PopupReward"));
        Assert.Equal((coins + 100, "1/3"), (User.userCoin, Box("Txt")));
    }

    string Box(string label) => Host.Find("TodayZNBtn").FindBelow(label)!.Get<ZNLabel>()!.Printed;
}
