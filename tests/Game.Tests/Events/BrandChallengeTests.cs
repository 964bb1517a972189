using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A day with the brand challenge, played on a real server.</summary>
public sealed class BrandChallengeTests : PlayedTests
{
    List<ZNCStage> stages = [];

    public BrandChallengeTests()
    {
        game.Server.OpenEvent("EV_ZNCHALLENGE");
        NetworkManager.instance.onResponse += (reply, _) => stages = reply is ToC_zncselect chosen ? chosen.stageList! : stages;
    }

    [Fact]
    public void ChosenStagesBringPointsThatLetAFriendGrow()
    {
        game.EnterLobby();
        Assert.Equal("Challenge", Host.Text("ZNChallengeEventBtn"));
        Press("ZNChallengeEventBtn");
        game.Refuse(() => Host.Press("BTN_RightSet"));
        var points = Host.Find("OBJ_RightSet").GetBelow<ChallengeMachine>()!.m_totalLabel.Printed;
        Press("BTN_RightSet");
        var slots = Host.Find<PopupZnChallenge>().m_stageObjList;
        Assert.Equal([true, false, false, false, false], slots.Select(static slot => slot.m_lockObj.Active));
        Assert.Equal(points, $"x{slots.Sum(static slot => int.Parse(slot.m_scoreLabel.Printed[1..]))}");
        Press("Stage1", "BTN_Play");
        Press("PopupGameStart", "BTN_Close");
        Assert.True(Host.Shows("OBJ_BtnOff"));

        foreach (var stage in stages)
            Clear(stage);
        game.EnterLobby();
        Press("ZNChallengeEventBtn");
        Assert.All(Host.Find<PopupZnChallenge>().m_stageObjList, static slot => Assert.True(slot.m_completeObj.Active));
        Press("BTN_Rank");
        Assert.Equal(points, Host.Find<PopupZnChallengeRank>().m_myRankItem.score.Printed);
        Press("PopupZnChallengeRank", "BTN_Close");

        Press("PopupZnChallenge", "BTN_LevelUp");
        Press("PopupZnChallengeCharacter", "BTN_Level");
        var item = Host.Find<PopupZnChallengeCharacter>().tb_Buddy.GetCellList()[0].Get<CharacterItem>()!;
        Assert.Equal($"1/{MasterData.instance.GetCharInfoDataList().Count}", Host.Find<PopupZnChallengeCharacter>().m_charCountLabel.Printed);
        var level = int.Parse(item.txt_Level.Printed[3..]);
        Host.Press(item.Object);
        Press("PopupZnChallengeCharacter", "BTN_LevelUp");
        Press("PopupCharacterDetail", "BTN_Close");
        Assert.Equal($"Lv.{level + 1}", item.txt_Level.Printed);
        Assert.Equal("Not enough points.\nEarn some in the challenge.", Host.Find<PopupZnChallengeCharacter>().m_badgeLabel.Printed);
        Press("PopupZnChallengeCharacter", "BTN_Close");
        Assert.Equal($"{int.Parse(points[1..]) - 100} / 100", Host.Find<PopupZnChallenge>().m_levelScoreLabel.Printed);
    }

    [Fact]
    public void OtherStagesCostRubiesOrAreThereTheNextDay()
    {
        game.EnterLobby();
        var rubies = GlobalDataManager.UserData.userRuby;
        Press("ZNChallengeEventBtn");
        Press("BTN_LeftSet");
        Press("PopupZnChallenge", "BTN_Reset");
        game.Agree("BTN_Ruby");
        Host.Until(() => Host.Shows("PopupZnChallengeSelect"));
        Assert.Equal((rubies - 3, "Challenge"), (GlobalDataManager.UserData.userRuby, Host.Text("ZNChallengeEventBtn")));
        Press("BTN_LeftSet");
        Press("Stage1", "BTN_Play");

        // At midnight the stages that show, and then those to choose from, give way to new ones. What was won is seen first.
        for (var night = 0; night < 2; night++)
        {
            Rewards.ShowBooked("CH_TITLE_CHALLENGE", [new() { rewardType = "COIN", rewardCode = "COIN", rewardCount = 1 }]);
            Host.LetPass(TimeSpan.FromDays(1));
            Host.Advance(70);
            game.Press(nameof(PopupCommonReward), "BTN_OK");
            game.Agree();
            Host.Until(() => Host.Shows("PopupZnChallengeSelect"));
            Assert.False(Host.Shows("PopupGameStart"));
        }
    }

    [Fact]
    public void TheNextStageIsOfferedAfterAClearedOne()
    {
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.ZnChallenge);
        play.Draw();
        play.Press("BTN_Next");
        Host.Until(() =>
        {
            if (!UIManager.instance.isEndLoungePacket)
                PopupManager.instance.closeAllPopup();
            return Host.Shows("PopupZnChallenge");
        });
    }

    void Press(string button) => Press("", button);

    void Press(string screen, string button)
    {
        Host.Until(() => Host.Shows(screen == "" ? button : screen));
        Host.Advance(1);
        if (screen == "")
            Host.Press(button);
        else
            Host.Press(Host.Find(screen).FindBelow(button)!);
        Host.Advance(1);
    }

    /// <summary>Clears a stage without playing it.</summary>
    void Clear(ZNCStage stage)
    {
        var cleared = false;
        NetworkManager.instance.sendPacket<ToC_zncstagestart>(new ToS_zncstagestart { episodeName = stage.episodeName, stage = stage.stageNo, charCode = GlobalDataManager.UserData.userCharCode },
            _ => NetworkManager.instance.sendPacket<ToC_zncstageend>(new ToS_zncstageend { missionFlag = 1 }, _ => cleared = true));
        Host.Until(() => cleared);
    }
}
