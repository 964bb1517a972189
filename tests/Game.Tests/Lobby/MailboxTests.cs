using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The mailbox, played on a real server.</summary>
public sealed class MailboxTests : PlayedTests
{
    [Fact]
    public void GiftsAreTakenOneByOneAndThenTogether()
    {
        Mail("EXP_POTION", "EXP_POTION_01", 2);
        Mail("COIN", "COIN", 700);
        Mail("RUBY", "RUBY", 3);
        Mail("DECO", "DECO", 40);
        Mail("ITEM", "IT_MINIHAM", 2);
        Open();
        Assert.Equal(["Ad", "Hammer x2", "Deco points x40", "Rubies x3", "Coins x700"], Rows());
        Assert.Equal("Claim", Host.Text("BTN_Accept"));

        Accept(row: 1);
        Assert.Contains("Hammer x2", Host.Text("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Advance(1);
        Assert.Equal(["Ad", "Deco points x40", "Rubies x3", "Coins x700", "Small EXP potion x2"], Rows());

        // Each flies to its counter. That of the deco points is there as long as they need it.
        var bar = PopupManager.instance.panelUITop!;
        Host.Press("BTN_AllAccept");
        Host.Until(() => Host.Shows("OBJ_Cheer"));
        Assert.Equal(("50", "3,000", "0", true), (bar.txt_Ruby.Printed, bar.txt_Coin.Printed, bar.txt_Deco.Printed, bar.obj_Deco.Active));
        Host.Advance(1.2f);
        Assert.Equal(("53", "3,700", "40"), (bar.txt_Ruby.Printed, bar.txt_Coin.Printed, bar.txt_Deco.Printed));
        Host.Advance(2);
        Assert.Equal((false, false), (Host.Shows("OBJ_Cheer"), bar.obj_Deco.Active));
        Assert.Equal(["Ad"], Rows());

        // Nothing is left to take together.
        Host.Press("BTN_AllAccept");
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Advance(1);
        Host.Press("BTN_Close");
        Assert.False(Host.Shows("PopupMailBoxList"));

        // The lobby knows of it, and that the ad's gift still waits.
        var badges = Host.Find<MenuBadges>();
        Assert.Equal((GoodsBadgeType.NEW, "x2"), (badges.obj_MailBoxNew.type, badges.obj_charEventBadge.Object.GetBelow<ZNLabel>()!.Printed));
    }

    [Fact]
    public void WhatHasNoRoomWaitsAndWhatIsOverLeaves()
    {
        Mail("HEART", "HEART", 1);
        Mail("HEART_FREE", "HEART_2H", 1);
        Open();
        Accept(row: 2);
        Assert.Contains("full", Host.Text("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Advance(1);
        Accept(row: 1);
        Host.Press("BTN_OK");
        Host.Until(() => User.userinfHeartTime > 0);
        Host.Advance(1);
        Assert.True(Host.Shows("OBJ_HeartInfinity"));
        Accept(row: 1);
        Assert.Contains("unlimited", Host.Text("PopupSystem"));
        Host.Press("BTN_OK");
        Host.Pause(TimeSpan.FromDays(31));
        Host.Advance(2);
        Assert.Equal(["Ad"], Rows());
        Assert.Equal((1, 0), (UIManager.instance.newGiftCount, UIManager.instance.heartCountInGiftBox));
    }

    [Fact]
    public void AFriendWhoComesByMailStepsOutOfACapsuleAfterAFailureToo()
    {
        Mail("CHAR", "C_QW02_004", 1);
        Open();
        game.Server.Faults.Always(Fault.Refused, "gettingmailitem");
        Accept(row: 1);
        Assert.Equal(0, PopupManager.instance.frontGuardCount);
        Host.Press("BTN_OK");
        Host.Advance(1);
        game.Server.Faults.Reset();

        Host.Press(Cells()[1].Object.FindBelow("BTN_Accept")!);
        Host.Until(() => Host.Shows("PopupGacha"));
        Assert.False(Host.Shows("PopupMailBoxList"));
        Host.Until(() => Host.Find<PopupGacha>().aniType == GachaAnimationType.END);
        Host.Press(Host.Find<PopupGacha>().obj_ResultBtn.obj_BtnGiftBox);
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Advance(1);
        Assert.Equal(["Ad"], Rows());
    }

    [Fact]
    public void ACodeLeadsToItsGifts()
    {
        GoToLobby();
        PopupCoupon.Ask();
        Host.Advance(1);
        Host.Type("INP_Code", "hello");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Advance(0.5f);
        Host.Press(Host.Find<PopupSystem>().obj_System.btn_SystemOK.Object);
        Host.Advance(1);
        Host.Type("INP_Code", "zuno");
        Assert.Equal("HELLOZUNO", Host.Find<PopupCoupon>().input.Text);
        // An impatient player doesn't type the code a second time.
        Host.PressKey(Key.Enter);
        Host.PressKey(Key.Enter);
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Host.PressKey(Key.Enter);
        Host.Advance(1);
        Assert.False(Host.Shows("PopupSystem"));
        Host.Advance(1);
        Host.Press("BTN_GiftBox");
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Assert.False(Host.Shows("PopupCoupon"));
        // They are unpacked at once.
        Host.Until(() => !Host.Shows("PopupMailBoxList"));
        Assert.Equal((70, 5000), (User.userRuby, User.userCoin));
    }

    /// <summary>Who comes from a reward doesn't lose hearts that were kept for later.</summary>
    [Fact]
    public void WhatStaysAfterAllWasTakenSaysWhy()
    {
        GoToLobby();
        game.Server.Enrich(User.userID);
        SpendHearts(left: 4);
        Mail("HEART", "", 3);
        Mail("HEART_FREE", "HEART_2H", 1);
        for (var i = 0; i < 10; i++)
            Mail("COIN", "COIN", 70);
        var coins = User.userCoin;
        Mailbox.sendMailbox(won: [new() { rewardType = "COIN" }]);
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Until(() => !Host.Shows("PopupMailBoxList"));
        Assert.Equal((4, coins + 700), (User.userHeart, User.userCoin));
        Mailbox.sendMailbox();
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Advance(1);
        Host.Press("BTN_AllAccept");
        Host.Advance(3);
        Assert.Equal((5, "Ad", "Unlimited hearts (2 h)", "Heart x2"), (User.userHeart, Rows()[0], Rows()[1], Rows()[2]));
        Assert.Equal(["Whenever you like", "Hearts are full"], Cells().Skip(1).Select(static row => row.txt_Desc.Printed));
        // All of them can pay a start.
        Assert.Equal(3, UIManager.instance.heartCountInGiftBox);

        // It leaves while the player thinks about it.
        Accept(row: 1);
        Host.Pause(TimeSpan.FromDays(31));
        Host.Advance(2);
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Advance(0.5f);
        Assert.Contains("time has just run out", Host.Text("PopupSystem"));
    }

    [Fact]
    public void TheOfferOfHeartsKnowsWhatWasTakenMeanwhile()
    {
        GoToLobby();
        game.Server.Enrich(User.userID);
        SpendHearts(left: 2);
        Mail("HEART", "", 2);
        (PlayState.Now.ingameEventType, RunState.Now.waveAvailableHeartCount) = (INGAME_EVENT_TYPE.WAVE, User.userHeart + 3);
        UIManager.instance.heartCountInGiftBox = 2;
        var offer = PopupManager.instance.Open<PopupSpecialHeart>();
        offer.Init();
        offer.Clicked_GiftBox();
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Advance(1);

        Host.Press("BTN_AllAccept");
        Host.Advance(3);
        Host.Press(Host.Find<PopupMailBoxList>().Object.FindBelow("BTN_Close")!);
        Host.Advance(1);
        Assert.Equal(("x0", "x1"), (offer.txt_GiftCount.Printed, offer.txt_NeedCount.Printed));

        // Also right after a reply that tells of no unlimited hearts.
        User.packetUpdTime = Host.World.Time.UnixNow;
        Host.Press(offer.btn_Need.Object);
        Host.Until(() => Host.Shows("PopupSystem"));
    }

    void SpendHearts(int left)
    {
        while (User.userHeart > left)
        {
            Host.Advance(5);
            NetworkManager.instance.sendPacket(new ToS_stagestart { charCode = User.userCharCode, episode = 2, stage = 20 });
            Host.Advance(1);
        }
    }

    void Mail(string type, string code, int count) => game.Server.Mail(User.userID, type, code, count);

    void Open()
    {
        GoToLobby();
        Host.Press("BTN_GiftBox");
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Advance(1);
    }

    void GoToLobby()
    {
        game.GoTo("Episode");
        Host.Until(() => PopupManager.instance.guardCount == 0);
    }

    void Accept(int row)
    {
        Host.Press(Cells()[row].Object.FindBelow("BTN_Accept")!);
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Advance(0.5f);
    }

    List<GiftBoxItem> Cells() => [.. Host.Find<PopupMailBoxList>().obj_GiftTable.GetCellList().Select(static cell => cell.Get<GiftBoxItem>()!)];

    List<string> Rows() => [.. Cells().Select(static row => row.txt_Ad.Object.ActiveInHierarchy ? "Ad" : row.txt_Amount.Printed)];
}
