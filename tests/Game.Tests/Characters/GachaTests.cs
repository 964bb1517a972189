using System.Numerics;
using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The gacha as a player uses it, on the real server.</summary>
public sealed class GachaTests() : PlayedTests(PlayedGame.InLobby())
{
    int closed;

    [Fact]
    public void CoinsThenTicketsBringFriendsAndAFailedDrawCostsNothing()
    {
        game.Server.Give(User.userID, "TICKET", "TICKET_CG", 1);
        game.Server.Give(User.userID, "COIN", "COIN", 500);
        Host.Press("BTN_Gacha");
        Host.Until(() => Host.Shows("BTN_Normal"));
        Host.Advance(1);
        Assert.Equal("30", Host.Find("BTN_Premium").GetBelow<PictureAndText>()!.pairText.Printed);
        Assert.Equal("3,000", Host.Find("BTN_Normal").GetBelow<PictureAndText>()!.pairText.Printed);

        game.Server.Faults.Hits = static operation => operation == "gettinggacha";
        game.Server.Faults.Set(Fault.Refused, 1);
        Buy("BTN_Normal");
        Answer();
        Assert.Equal(3000, User.userCoin);
        game.Server.Faults.Reset();

        Buy("BTN_Normal");
        Host.Until(() => Host.Shows("BTN_Skip"));
        Host.PressKey(Key.Escape);
        GoOnUntil("BTN_OnceMore");
        Assert.Equal((500, 1), (User.userCoin, User.userCoinGachaTicket));
        Buy("BTN_OnceMore");
        GoOnUntil("BTN_OnceMore");
        Assert.Equal(0, User.userCoinGachaTicket);

        Host.Press("BTN_OnceMore");
        Host.Advance(1);
        Assert.Equal(2, PopupManager.instance.openPopups.Count);
        Host.PressKey(Key.Escape);
        Host.Advance(1);
        Host.Press("BTN_GoIdle");
        Host.Until(() => Host.Shows("BTN_Close"));
        Host.Advance(1);
        Host.Press("BTN_Close");
        Host.Advance(1);
        Assert.Equal((0, 0, true), (PopupManager.instance.openPopups.Count, PopupManager.instance.frontGuardCount, Host.Shows("BTN_StageStart")));
    }

    [Theory]
    [InlineData("C_QZ01_001", GachaAnimationType.GETGRAY)]
    [InlineData("C_QJ04_007", GachaAnimationType.GETGRAY)]
    [InlineData("C_QZ05_007", GachaAnimationType.GETGOLD)]
    public void EachFriendWhoIsWonComesOutOfItsOwnCapsule(string code, GachaAnimationType capsule)
    {
        var tier = MasterData.instance.GetCharInfoData(code)!.tier;
        PopupGacha.Welcome(new() { charCode = code, tierNo = tier, level = 1 }, () => closed++);
        PopupGacha.Welcome(new() { charCode = "C_QW02_004", tierNo = 2, level = 1 }, () => closed++);
        var gacha = Host.Find<PopupGacha>();
        Assert.Equal(capsule, gacha.aniType);
        Host.Until(() => Host.Shows("BTN_Skip"));
        Host.Press(Vector2.Zero);
        Host.Until(() => Host.Shows("BTN_Next"));
        Assert.Equal([$"{tier}Star_anima"], gacha.ani_Result.obj_ResultStar.Children.Where(static ground => ground.Active).Select(static ground => ground.Name));
        Assert.Equal("1 / 2", gacha.obj_ResultBtn.txt_NextCnt.Printed);
        Host.Press("BTN_Next");
        Host.Until(() => gacha.obj_ResultBtn.Object.FindBelow("BTN_GiftBox") is { ActiveInHierarchy: true });
        Host.Press(gacha.obj_ResultBtn.Object.FindBelow("BTN_GiftBox")!);
        Host.Advance(1);
        Assert.Equal((2, 0), (closed, PopupManager.instance.openPopups.Count));
    }

    [Fact]
    public void AFriendOneHasAlreadyBreaksALimitLearnsAndBringsAmethysts()
    {
        User.userFreeAmethyst = 10;
        PopupGacha.Welcome(new() { charCode = "C_QY01_001", tierNo = 1, level = 3, breakCount = 5, newBreakFlag = 1, prevExp = 0, exp = 300 }, () => closed++);
        Host.Until(() => Host.Shows("OBJ_ResultDesc"));
        Assert.Equal("7", PopupManager.instance.panelUITop!.txt_Amethyst.Printed);
        Host.Until(() => Host.Shows("BTN_BreakOk"));
        Assert.Equal(("10", "5/6", "6/6"), (PopupManager.instance.panelUITop!.txt_Amethyst.Printed, Host.Text("TXT_SkillCntBefore"), Host.Text("TXT_SkillCntAfter")));
        Assert.True(Host.Shows("OBJ_BreakMax"));
        Host.Press("BTN_BreakOk");
        Host.Until(() => Host.Shows("BTN_ExpOk"));
        Assert.Equal("+300", Host.Text("TXT_GainExp"));
        Host.Press("BTN_ExpOk");
        Host.Until(() => Host.Shows("BTN_GiftBox"));
        Host.PressKey(Key.Escape);
        Host.Advance(1);
        Assert.Equal(1, closed);
    }

    /// <summary>A tap goes on to the next one. A new friend among them still waits to be looked at.</summary>
    [Fact]
    public void SeveralFriendsOneHasAlreadyPassByThemselves()
    {
        Welcome("C_QY01_001", isKnown: true);
        Welcome("C_QZ01_001", isKnown: true);
        Welcome("C_QW01_001", isKnown: false);
        Welcome("C_QX01_001", isKnown: true);
        PopupGacha.Welcome(new() { charCode = "C_QD01_001", tierNo = 1, newCoin = 500 }, () => closed++);
        var gacha = Host.Find<PopupGacha>();
        Host.Until(() => gacha.aniType == GachaAnimationType.BREAK);
        Host.Advance(0.2f);
        Host.Press(Vector2.Zero);
        Assert.Equal((GachaAnimationType.RESULT, "QZ"), (gacha.aniType, gacha.ani_Result.txt_ResultName.Printed));
        Host.Until(() => Host.Shows("BTN_Next"), seconds: 10);
        Assert.Equal("3 / 5", gacha.obj_ResultBtn.txt_NextCnt.Printed);
        Host.Press("BTN_Next");
        var ok = gacha.obj_ResultBtn.obj_BtnGiftBox;
        Host.Until(() => ok.ActiveInHierarchy, seconds: 15);
        Host.Press(ok);
        Host.Advance(1);
        Assert.Equal(5, closed);

        void Welcome(string code, bool isKnown) => PopupGacha.Welcome(
            new() { charCode = code, tierNo = 1, level = 1, breakCount = isKnown ? 1 : 0, newBreakFlag = isKnown ? 1 : 0, exp = isKnown ? 300 : 0 }, () => closed++);
    }

    [Fact]
    public void WhoHesitatesUntilTheSpecialGachaEndsIsToldSo()
    {
        UIManager.instance.specialGachaData = new() { rmnTime = 10, packetTime = Host.World.Time.UnixNow };
        PopupGacha.Open();
        Host.Until(() => Host.Shows("BTN_Special"));
        Host.Advance(1);
        Host.Press("BTN_Special");
        Host.Advance(10);
        Host.Press("BTN_OK");
        Host.Advance(1);
        Assert.StartsWith("The special gacha is over.", Host.Find<PopupSystem>().obj_System.txt_SystemDesc.Printed, StringComparison.Ordinal);
    }

    /// <summary>Also while a message tells of the coins of the first.</summary>
    [Fact]
    public void TheAmethystsOfAFriendAreCountedWhenItHasCome()
    {
        User.userFreeAmethyst = 10;
        PopupGacha.Welcome(new() { charCode = "C_QY01_001", tierNo = 1, newCoin = 500 });
        PopupGacha.Welcome(new() { charCode = "C_QW01_001", tierNo = 1, newBreakFlag = 1 });
        Host.Until(static () => Message.IsOpen);
        Host.Advance(1);
        Assert.Equal("7", PopupManager.instance.panelUITop!.txt_Amethyst.Printed);
        Host.Find<PopupGacha>().Clicked_Close();
        Assert.Equal("10", PopupManager.instance.panelUITop!.txt_Amethyst.Printed);
    }

    /// <summary>However long the player stays at the machine, and of each of several.</summary>
    [Fact]
    public void TheLobbyTellsOfSetsThatAreComplete()
    {
        PopupGacha.Welcome(new() { charCode = "C_QW01_001", tierNo = 1, level = 1, action = "Get", setQty = 7, setId = "CHARSET_01" });
        PopupGacha.Welcome(new() { charCode = "C_QW01_002", tierNo = 1, level = 1, action = "Get", setQty = 7, setId = "CHARSET_02" });
        Host.Until(() => Host.Shows("BTN_Next"));
        Host.Find<PopupGacha>().Clicked_GoIdle();
        Host.Until(() => Host.Shows("BTN_Close"));
        Host.Advance(1);
        Host.Press("BTN_Close");
        foreach (var set in new[] { "The gang", "Busy kitchen" })
            Host.Until(() => Host.Shows("TXT_Episode") && Host.Text("TXT_Episode") == $"{set}: complete!");
    }

    [Fact]
    public void TheLimitedListTellsWhoIsMissing()
    {
        game.Server.Give(User.userID, "CHAR", "C_QZ05_007", 1);
        PopupGacha.Open();
        Host.Until(() => Host.Shows("BTN_LimitedInfo"));
        Host.Advance(1);
        Host.Press("BTN_LimitedInfo");
        Host.Until(() => Host.Shows("PopupGachaLimitedCharacter"));
        Assert.Equal("1/13", Host.Text("TXT_Count"));
        Host.Press("BTN_CheckNoOwn");
        Assert.Equal(12, Host.Find<PopupGachaLimitedCharacter>().m_buddyTb.cellCount);
    }

    /// <summary>Presses a button that draws, and agrees.</summary>
    void Buy(string button)
    {
        Host.Press(button);
        Answer();
    }

    void Answer()
    {
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(0.5f);
    }

    /// <summary>Reads whatever the friend brings.</summary>
    void GoOnUntil(string button)
    {
        while (!Host.Shows(button))
        {
            Host.Advance(0.5f);
            foreach (var ok in new[] { "BTN_BreakOk", "BTN_ExpOk" }.Where(Host.Shows))
                Host.Press(ok);
        }
        Host.Advance(1);
    }
}
