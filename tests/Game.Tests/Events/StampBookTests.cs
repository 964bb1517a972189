using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>DRAMP's stamp book on a real server.</summary>
public sealed class StampBookTests : PlayedTests
{
    const int New = 1;

    public StampBookTests()
    {
        game.Server.OpenEvent("STAMP_01");
        game.EnterLobby();
    }

    PopupStampEvent Book => Host.Find<PopupStampEvent>();

    /// <param name="full">The pages that are full, such as "12".</param>
    [Theory]
    [InlineData(1, "1", "2 / 3")]
    [InlineData(1, "12", "3 / 3")]
    [InlineData(3, "23", "1 / 3")]
    [InlineData(2, "123", "2 / 3")]
    public void AfterAFullPageTheNextUnfinishedOneBegins(int page, string full, string next)
    {
        var reply = FullPage(page, full);
        PopupManager.instance.Open<PopupStampEvent>().Init(reply);
        Host.Until(() => Host.Shows(nameof(PopupStampReward)));
        Assert.Equal(reply.page!.curValue + reply.page.lines!.Count + 1, Host.Find<PopupStampReward>().tb_Rewards.cellCount);
        Assert.True(Book.mainPage.obj_Complete.Active);
        game.Press(nameof(PopupStampReward), "BTN_Close");
        Host.Until(() => Book.txt_Page.Printed == next && !PopupManager.instance.FrontGuard.Up);
        Assert.Equal(full.Length == 3, Book.mainPage.obj_Complete.Active);
        Assert.False(Book.mainPage.obj_Start.Active);
    }

    [Fact]
    public void WhatWasWonIsSeenThoughTheEventEnds()
    {
        var reply = FullPage(1, "1");
        reply.rmnTime = 1;
        PopupManager.instance.Open<PopupStampEvent>().Init(reply);
        Host.Until(() => Host.Shows(nameof(PopupStampReward)));
        Host.Advance(2);
        game.Press(nameof(PopupStampReward), "BTN_Close");
        Host.Until(() => !Host.Shows(nameof(PopupStampEvent)));
    }

    /// <summary>The window is lower then.</summary>
    [Fact]
    public void ASingleStampCanBePutAway()
    {
        PopupManager.instance.Open<PopupStampReward>().Init([MasterData.instance.GetStampQuestList("STAMP_01").Values.First()], static () => { });
        game.Press(nameof(PopupStampReward), "BTN_Close");
        Assert.False(Host.Shows(nameof(PopupStampReward)));
    }

    /// <summary>From the first tap to the gift of the page, and on to the next one.</summary>
    [Fact]
    public void APageIsFilledByPlaying()
    {
        game.Server.Enrich(User.userID);
        foreach (var tap in new[] { "TAP_BTN_GACHA", "TAP_BTN_COLLECTION", "TAP_MAIN_CHAR", "TAP_MAIN_CHAR", "TAP_MAIN_CHAR" })
            Ask(new ToS_eventclick { questCode = tap });
        Ask(new ToS_gettinggacha { purchaseType = 3 });
        Ask(new ToS_logineventproc());
        for (var play = 0; play < 3; play++)
        {
            Ask(new ToS_stagestart { stage = 1, charCode = User.userCharCode, boosters = [new() { itemCode = "BS_ADDTURN", itemAmount = 1 }] });
            Ask(new ToS_stageresult { stage = 1, missionFlag = 1, score = 20_000, lineCrushes = 50, blackBomb = 10, topComboCount = 20, specialBlocks = 50 });
            Host.Advance(10);
        }
        game.EnterLobby();
        PopupStampEvent.Ask();
        Host.Until(() => Host.Shows(nameof(PopupStampReward)));
        Assert.Equal(12 + 3 + 1, Host.Find<PopupStampReward>().tb_Rewards.cellCount);
        game.Press(nameof(PopupStampReward), "BTN_Close");
        Host.Until(() => Book.txt_Page.Printed == "2 / 3" && !PopupManager.instance.FrontGuard.Up);
        Assert.False(Book.mainPage.obj_Start.Active);

        void Ask(ToS_UBase request)
        {
            var isDone = false;
            NetworkManager.instance.sendPacket<ToC_UBase>(request, _ => isDone = true);
            Host.Until(() => isDone);
        }
    }

    [Fact]
    public void AnotherPageCanBeLookedAtAndStarted()
    {
        Host.Press("StempEventBtn");
        Host.Until(() => Host.Shows(nameof(PopupStampEvent)));
        game.Press(nameof(PopupStampEvent), "BTN_Next");
        Assert.Equal(("2 / 3", true), (Book.txt_Page.Printed, Book.mainPage.obj_Start.Active));
        Host.Press(Book.mainPage.obj_Start.FindBelow("BTN_Start")!);
        game.Agree();
        Host.Until(() => !Book.mainPage.obj_Start.Active);
        game.Press(nameof(PopupStampEvent), "BTN_Prev");
        Assert.Equal(("1 / 3", true), (Book.txt_Page.Printed, Book.mainPage.obj_Start.Active));
    }

    /// <summary>The last stamps were just won.</summary>
    ToC_stampscene FullPage(int page, string full)
    {
        ToC_stampscene? reply = null;
        NetworkManager.instance.sendPacket<ToC_stampscene>(new ToS_stampscene { page = page, selectFlag = 1 }, arrived => reply = arrived);
        Host.Until(() => reply != null);
        var lines = reply!.page!.lines!;
        foreach (var entry in lines.SelectMany(static line => line.quests!.Append(line)).Append(reply.page))
            entry.oldCompFlag = New;
        reply.page.curValue = lines.Sum(static line => line.quests!.Count);
        reply.pageInfos = [.. "123".Select(number => full.Contains(number) ? 1 : 0)];
        reply.allClearFlag = full.Length == 3 ? 1 : 0;
        return reply;
    }
}
