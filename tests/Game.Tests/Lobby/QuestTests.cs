using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Quests, played on a real server.</summary>
public sealed class QuestTests : PlayedTests
{
    [Fact]
    public void AQuestLeadsToItsStageOrGivesWayToAnother()
    {
        Open("BTN_Quest", "PopupMenuQuestList");
        Assert.Equal(GoodsBadgeType.NONE, EpisodeManager.Find<MenuBadges>()!.obj_QuestNew.type);
        var list = Host.Find<PopupMenuQuestList>();
        Assert.Null(list.GetQuestItem(3));
        Assert.Equal("0 / 1", list.GetQuestItem(0)!.txt_Count.Printed);
        Assert.True(list.obj_SpecialLock.Active);

        var rubies = GlobalDataManager.UserData.userRuby;
        var before = list.GetQuestItem(1)!.txt_Desc.Printed;
        Host.Press(list.GetQuestItem(1)!.btn_Change.Object);
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Advance(0.5f);
        Host.Press(Host.Find<QuestChangePanel>().obj_rubyBtn);
        Host.Until(() => GlobalDataManager.UserData.userRuby == rubies - 3);
        Host.Advance(1);
        Assert.NotEqual(before, list.GetQuestItem(1)!.txt_Desc.Printed);

        Host.Press(list.GetQuestItem(0)!.obj_Go);
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.False(Host.Shows("PopupMenuQuestList"));
    }

    [Theory]
    [InlineData("BTN_Ruby")]
    [InlineData("BTN_ShowAd")]
    public void NobodyPaysForQuestsThatCameMeanwhile(string button)
    {
        Open("BTN_Quest", "PopupMenuQuestList");
        var (rubies, before) = (GlobalDataManager.UserData.userRuby, Host.Find<PopupMenuQuestList>().GetQuestItem(1)!);
        Host.Press(before.btn_Change.Object);
        Host.Until(() => Host.Shows("PopupSystem"));
        PopupMenuQuestList.Ask();
        Host.Until(() => !before.Alive());
        Host.Press(Host.Find("PopupSystem").FindBelow(button)!);
        Host.Advance(2);
        Assert.Equal((rubies, "PopupMenuQuestList"), (GlobalDataManager.UserData.userRuby, PopupManager.instance.openPopups[^1].Name));
    }

    /// <summary>Normal quests, special ones and the missions of the pass name a place each.</summary>
    [Fact]
    public void EveryTaskLeadsSomewhere()
    {
        game.EnterLobby();
        var tables = MasterData.instance;
        string[] places = ["shop_heart", .. tables.missionData.Select(static row => row.gotype),
            .. tables.normalQuestData.Select(static row => row.gotype), .. tables.specialQuestData.Select(static row => row.gotype)];
        foreach (var place in places.Distinct())
        {
            game.EnterLobby();
            GOHelper.QuestGo("", place, stage: 1);
            Host.Until(() => PopupManager.instance.openPopups.Count > 0 || Host.World.Scenes.Active != "Episode");
        }
    }

    /// <summary>Whoever comes there later finds the scene as usual, and the lobby plays its music.</summary>
    [Theory]
    [InlineData("char_collection", "mybuddyscene", "Character")]
    [InlineData("exp_potion", "mybuddyscene", "Character")]
    [InlineData("", "roomscene", "Room")]
    public void WhatASceneThatCouldNotOpenWasToShowIsForgotten(string goType, string request, string scene)
    {
        game.EnterLobby();
        if (scene == "Room")
            game.GoTo("Character");
        Host.World.Services.Preferences.SetInt("RoomPackageOpen", 1);
        game.Server.Faults.Always(Fault.Refused, request);
        if (scene == "Room")
            RoomVisit.To("deco_hom_01_07_sofa")!();
        else
            GOHelper.QuestGo("", goType);
        game.Agree();
        game.Server.Faults.Reset();
        game.EnterLobby();
        Assert.Equal("bgm_lobby", SoundManager.instance.currentBGM?.Clip.Name);
        game.GoTo(scene);
        Host.Advance(2);
        Assert.Empty(PopupManager.instance.openPopups);
        Assert.True(scene == "Room" || Host.Find<PanelCharacterList>().m_characters.Object.Active);
    }

    [Fact]
    public void WhatQuestsBroughtShowsWhenSeveralPopupsCloseTogether()
    {
        game.EnterLobby();
        game.Win(stages: 20);
        Assert.True(UIManager.instance.isQuestComplete);
        // What the pass has brought would look the same.
        UIManager.instance.znPassMissionRewardList.Clear();
        PopupMenuShop.Ask();
        Host.Until(() => Host.Shows("PopupMenuShop"));
        PopupGoods.Ask();
        PopupManager.instance.closeAllPopup();
        Host.Until(() => Host.Shows("PopupCommonReward"));
    }

    [Fact]
    public void AFinishedQuestOfAnEpisodePaysItsReward()
    {
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        game.EnterLobby();
        Assert.True(Host.Find<PanelUILeft>().rewardEffect.Active);
        Open("BTN_EpisodeQuest", "PopupQuestList");
        var list = Host.Find<PopupQuestList>();
        Assert.Equal(("EPISODE 3 QUESTS", "0 / 6", false), (list.txt_Title.Printed, list.txt_Progress.Printed, Host.Shows("BTN_Right")));
        var coins = GlobalDataManager.UserData.userCoin;
        Host.Press(Host.Find<QuestItem>().btn_Receive.Object);
        Host.Until(() => Host.Shows("PopupSystem"));
        Assert.Equal(coins + 700, GlobalDataManager.UserData.userCoin);
        Host.Advance(0.5f);
        Host.Press("BTN_OK");
        Host.Advance(1);
        Assert.Equal(("1 / 6", true), (list.txt_Progress.Printed, Host.Find<QuestItem>().obj_Done.Active));

        Assert.True(Host.Shows("OBJ_LeftNew"));
        Host.Press("BTN_Left");
        Host.Until(() => list.txt_Title.Printed == "EPISODE 2 QUESTS");
        Host.Press("BTN_Close");
    }

    [Fact]
    public void TheLobbyMarksEpisodeQuestsWhileARewardWaitsInAnyEpisode()
    {
        Open("BTN_EpisodeQuest", "PopupQuestList");
        var list = Host.Find<PopupQuestList>();
        foreach (var episode in (ReadOnlySpan<int>)[2, 1])
        {
            Host.Press("BTN_Left");
            Host.Until(() => list.txt_Title.Printed == $"EPISODE {episode} QUESTS");
        }
        foreach (var row in list.Object.GetAllBelow<QuestItem>().Where(static row => row.btn_Receive.IsEnabled))
        {
            list.onReceiveBtn(row);
            game.Agree();
        }
        Assert.True(Host.Find<PanelUILeft>().rewardEffect.Active);
    }

    void Open(string button, string popup)
    {
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        game.EnterLobby();
        Host.Press(button);
        Host.Until(() => Host.Shows(popup));
        Host.Advance(1);
    }
}
