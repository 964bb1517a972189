using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

public sealed class UserStateTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly List<bool> redrawn = [];

    public UserStateTests() => User.Changed += redrawn.Add;

    static UserData User => GlobalDataManager.UserData;

    public void Dispose() => host.Dispose();

    [Fact]
    public void OnlyWhatWasSentChangesAndOnlyChangesAreShown()
    {
        GlobalDataManager.processBaseData(new() { freeCoin = 5, heart = 3 });
        GlobalDataManager.processBaseData(new() { freeCoin = 5, heartChgTime = 90 });
        GlobalDataManager.processBaseData(new() { infHeartTime = 60 });
        GlobalDataManager.processBaseData(new() { heart = 0, instantInfHeart = 1 });
        Assert.Equal([false, false, true], redrawn);
        Assert.Equal((5, 0, 90, 60), (User.userCoin, User.userHeart, User.userHeartCoolTime, User.userinfHeartTime));
    }

    [Fact]
    public void GiftsAddUpAndAFinishedQuestStaysFinished()
    {
        GlobalDataManager.processBaseData(new() { newGiftFlag = 2, isQuestComplete = 1 });
        GlobalDataManager.processBaseData(new() { newGiftFlag = 3, isQuestComplete = 0 });
        GlobalDataManager.processBaseData(new());
        Assert.Equal((5, true), (UIManager.instance.newGiftCount, UIManager.instance.isQuestComplete));
    }

    [Fact]
    public void PassPointsOfSeveralMissionsAreShownAsOneReward()
    {
        MasterData.instance.znPassData = [];
        PassEvent.Record.Now = new();
        GlobalDataManager.processBaseData(new()
        {
            znpassMissionCompletion = new()
            {
                znpassLevel = 4, znpassPoint = 30,
                missionReward = [Reward("ZNPOINT", 10), Reward("CHAR", 1), Reward("ZNPOINT", 5), Reward("CHAR", 1)],
            },
        });
        Assert.Equal([("ZNPOINT", 15), ("CHAR", 1), ("CHAR", 1)],
            UIManager.instance.znPassMissionRewardList.Select(static reward => (reward.rewardType, reward.rewardCount)));
        Assert.Equal((5, 30), (PassEvent.Record.Now.znpassLevel, PassEvent.Record.Now.znpassPoint));

        static EventReward Reward(string type, int count) => new() { rewardType = type, rewardCount = count };
    }

    [Fact]
    public void AnotherAccountBeginsWithNothing()
    {
        User.userMaxStage = 30;
        User.userCurStage = 50;
        User.accessToken = "token";
        Assert.Equal(30, User.userCurStage);
        GlobalDataManager.processBaseData(new() { freeRuby = 9 });
        GlobalDataManager.ClearUserData();
        Assert.Equal((0, -1, -1, "token"), (User.userRuby, User.userMaxStage, User.userCurStage, User.accessToken));
    }

    [Theory]
    [InlineData("HEART_6H", 64_800, true)]
    [InlineData("HEART_6H", 64_801, false)]
    [InlineData("HEART_30M", 0, true)]
    [InlineData("HEART", 0, false)]
    [InlineData(null, 0, false)]
    public void UnlimitedHeartsNeverPassADay(string? item, int secondsLeft, bool fits)
    {
        GlobalDataManager.processBaseData(new() { infHeartTime = secondsLeft, packetTime = host.World.Time.UnixNow });
        Assert.Equal(fits, User.checkAddUserInfHeartTime(item));
    }

    [Fact]
    public void AccountsAreReadOnlyWithTheKeyOfThisDevice()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            using (var first = new HeadlessHost(folder))
            {
                AccountValues.Write(UIManager.guestPrefsKey, "계정-1");
                first.Step();
            }
            var preferences = File.ReadAllText(Path.Combine(folder, "preferences.json"));
            Assert.DoesNotContain("계정", preferences);
            using (var second = new HeadlessHost(folder))
            {
                Assert.Equal("계정-1", AccountValues.Read(UIManager.guestPrefsKey));
                // A value that was moved to another name is refused.
                second.World.Services.Preferences.SetString("UserSnsID", second.World.Services.Preferences.GetString("UserKey"));
                Assert.Equal("", AccountValues.Read("UserSnsID"));
            }
            // Each file has a copy that is as good.
            File.Delete(Path.Combine(folder, "account.key"));
            File.WriteAllText(Path.Combine(folder, "preferences.json"), "{");
            using (new HeadlessHost(folder))
                Assert.Equal("계정-1", AccountValues.Read(UIManager.guestPrefsKey));
            foreach (var key in Directory.GetFiles(folder, "account.key*"))
                File.Delete(key);
            using (new HeadlessHost(folder))
                Assert.True(AccountValues.IsDamaged(UIManager.guestPrefsKey));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
