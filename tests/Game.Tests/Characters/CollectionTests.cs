using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>A complete set gives its gift again and again, on the real server.</summary>
public sealed class CollectionTests() : PlayedTests(PlayedGame.InLobby())
{
    const string Gang = "CHARSET_01";

    static PanelCharacterList List => CharacterSceneManager.characterList!;

    [Fact]
    public void TheGiftOfACompleteSetComesAgainAfterItsTime()
    {
        foreach (var friend in MasterData.instance.GetCharInfoDataCollection(Gang))
            game.Server.Give(User.userID, "CHAR", friend.charcode, 1);
        game.GoTo("Character");
        Assert.Equal(GoodsBadgeType.NEW, List.obj_BadgeSetEffect.type);
        Host.Press("BTN_BuddyList");
        Host.Advance(1);
        Assert.Equal(("1/7", "[FCDB3D]7[-]  /  7"), (Host.Text("TXT_CollectionCount"), Host.Text("TXT_Collected")));
        Assert.True(Host.Find("TXT_Collected").Get<ZNLabel>()!.ReadsMarks);

        Host.Press("BTN_Reward");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        // The mailbox has the gift of an ad as well.
        Assert.Equal((GoodsBadgeType.NONE, 2), (List.obj_BadgeSetEffect.type, UIManager.instance.newGiftCount));
        Host.Advance(1);
        Host.Press("BTN_GiftBox");
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Until(() => !Host.Shows("PopupMailBoxList"));
        Assert.Equal(("23h 59m", 1), (Host.Text("TXT_Time"), UIManager.instance.newGiftCount));

        Host.Press("BTN_AllCollection");
        Host.Advance(1);
        Assert.False(Host.Find<PopupAllCollection>().btn_AllReward.IsEnabled);
        Host.Pause(TimeSpan.FromDays(1));
        Host.Advance(2);
        Host.Press("BTN_AllReward");
        Host.Until(static () => Message.IsOpen);
        Assert.Equal((false, 2), (List.list_Collection[Gang].IsReady, UIManager.instance.newGiftCount));
    }

    [Theory]
    [InlineData(true, "ready late|ready early|soon|later|six of seven|none late|none early")]
    [InlineData(false, "later|soon|ready early|ready late|six of seven|none late|none early")]
    public void GiftsAreSortedByTime(bool isDescending, string order)
    {
        (string Name, int Members, int State, int Seconds)[] rows =
        [
            ("none early", -1, 0, 0), ("ready early", 7, 1, 0), ("six of seven", 6, 1, 0), ("later", 7, 2, 7200), ("soon", 7, 2, 60), ("ready late", 7, 1, 0), ("none late", -1, 0, 0),
        ];
        var sets = rows.Select(static (row, i) => new Tables.SetEffectData { setid = row.Name, setorder = i }).ToList();
        var records = rows.Where(static row => row.Members >= 0).ToDictionary(static row => row.Name, static row => new CollectionData
        {
            rwdState = row.State, rmnTime = row.Seconds, updTime = GOHelper.GetUnixTimeAtNow(), characters = [.. new string[row.Members]],
        });
        Assert.Equal(order, string.Join("|", SetRecords.Sort_CollectionListOrderByTime(sets, records, isDescending).Select(static set => set.setid)));
    }
}
