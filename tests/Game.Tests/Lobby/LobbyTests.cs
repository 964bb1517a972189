using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The lobby as a new player meets it.</summary>
public sealed class LobbyTests : PlayedTests
{
    [Fact]
    public void AllFriendsGreetOnceThenTheOwnCharacterWaits()
    {
        Host.World.Services.Preferences.Delete(StoryCut.ShownKey);
        game.GoTo("Episode");
        Host.Press("BTN_StoryCut");
        Host.Until(() => UIManager.instance.isEndLoungePacket);
        Assert.Equal(GlobalDataManager.UserData.userCharCode, Host.Find<FigureView>().Object.Name);
        Assert.Equal("STAGE 1", Host.Text("BTN_StageStart"));
        Host.Press("BTN_StageStart");
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal("STAGE 1", Host.Text("TXT_StageNum"));

        game.GoTo("Episode");
        Assert.False(Host.Shows("BTN_StoryCut"));
        Host.Press("BTN_Menu");
        Host.PressKey(Key.Escape);
        Assert.False(Host.Shows("BTN_Setting"));
        Host.PressKey(Key.Escape);
        Host.Press("BTN_OK");
        Assert.True(Host.World.Quitting);
    }

    [Fact]
    public void AServerMayHaveNoTipsPromptsBubblesAndBoxes()
    {
        var tables = MasterData.instance;
        (tables.tipData, tables.guestPopupList, tables.bubbleConditionData, tables.episodeRewardData) = (null!, null!, null!, null!);
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        UIManager.instance.list_Bubble.Add("STAGE_RWD");
        Host.Advance(5);
        Host.Press("BTN_StageStart");
        Host.Until(() => Host.Shows("PopupGameStart"));
        game.GoTo("Character");
    }

    /// <summary>The tour leads from the prologue through the first stages, and nobody has seen a lobby by then.</summary>
    [Fact]
    public void WhoLeavesTheFirstStagesFindsTheEpisodeOfThem()
    {
        game.GoTo("Episode");
        Assert.Equal((0, 17), (GlobalDataManager.UserData.focusEpisode, UIManager.instance.mapData!.levels.Count));
    }
}
