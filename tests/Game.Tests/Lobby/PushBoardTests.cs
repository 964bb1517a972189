using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Banners that slide over the lobby.</summary>
public sealed class PushBoardTests() : PlayedTests(PlayedGame.InLobby())
{
    static PushBoard Board => EpisodeManager.pushBoard!;

    static bool IsAway => Board.tp.Object.Position.Y > 100;

    string Title => Host.Text("TXT_Episode");

    [Fact]
    public void BannersFollowOneAnotherAndLeadWhereTheyTell()
    {
        PushBoard.TellSet("CHARSET_01");
        Board.addPush(PushData.Quest(new() { questType = "CLEARSTAGE", maxValue = 3, rewardType = "COIN" }, episode: 2));
        Board.addPush(PushData.MysteryBox(0));
        Host.Advance(1);
        Assert.Equal("The gang: complete!", Title);
        Host.Advance(4.2f);
        Assert.Contains("2", Title);
        Assert.True(Host.Shows("IMG_RewardCoin"));
        Host.Press("BTN_Board");
        Host.Until(() => Host.Shows("PopupQuestList"));
        Host.PressKey(Key.Escape);

        // The start of a stage lets the last one go; the gacha forgets them all at once.
        Host.Advance(1);
        Host.Press("BTN_StageStart");
        Host.Until(() => Host.Shows("BTN_Start"));
        Host.Advance(1.5f);
        Assert.True(IsAway);
        Host.PressKey(Key.Escape);
        Board.addPush(PushData.Nibbet());
        Mailbox.sendMailbox();
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Advance(6);
        Host.PressKey(Key.Escape);
        Host.Advance(1);
        Assert.False(IsAway);
        PopupGacha.Open();
        Assert.True(IsAway);
        PushBoard.TellSet("CHARSET_01");
        PopupManager.instance.closeAllPopup();
        Host.Advance(1);
        Assert.True(IsAway);

        PushBoard.TellSet("CHARSET_02");
        Host.Advance(1);
        Host.Press("BTN_Board");
        Host.Until(static () => World.Current.Scenes.Active == "Character");
    }

    [Fact]
    public void APictureOfTheStoryComesAndGoes()
    {
        var closed = 0;
        var cut = EpisodeManager.Find<PanelCut>()!;
        cut.showCut(9, () => closed++);
        Assert.False(cut.Object.Active);
        cut.showCut(1, () => closed++);
        Host.Advance(2);
        Assert.Equal((true, 0), (cut.Object.Active, closed));
        Host.Advance(0.5f);
        Assert.Equal((false, 1), (cut.Object.Active, closed));
    }
}
