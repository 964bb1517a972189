using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Messages open, close and answer to the back key; what one asked for never touches the next.</summary>
public sealed class PopupTests : IDisposable
{
    readonly OpenGame game = new();
    readonly List<string> heard = [];

    HeadlessHost Host => game.Host;

    static PopupManager Popups => PopupManager.instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void APopupIsOpenOnceAndUsedAgain()
    {
        var first = Popups.Open(nameof(PopupSystem));
        Assert.Same(first, Popups.Open(nameof(PopupSystem)));
        Assert.Equal((1, 1), (Popups.guardCount, Popups.openPopups.Count));
        Popups.Close<PopupSystem>();
        Assert.Equal((0, 0), (Popups.guardCount, Popups.openPopups.Count));
        Popups.Close<PopupSystem>();
        Assert.Same(first, Popups.Open(nameof(PopupSystem)));
        Assert.Equal(1, Popups.guardCount);
    }

    [Fact]
    public void TheNewestPopupCoversAllPanelsOfTheOthers()
    {
        foreach (var name in new[] { nameof(PopupError), nameof(PopupSystem) })
            game.World.Layouts.Load("popup/" + name)!.GetOrAdd<Panel>().Depth = 0;
        Popups.Open<PopupSystem>();
        Popups.Open<PopupError>();
        Popups.Close<PopupSystem>();
        Popups.Open<PopupSystem>().Init();
        Host.Step();
        var order = game.World.Drawing.Shown.Select(shown => shown.Object.ToString()).ToList();
        Assert.True(order.FindLastIndex(name => name.Contains(nameof(PopupError))) < order.FindIndex(name => name.Contains(nameof(PopupSystem))));
    }

    [Fact]
    public void TheNextPopupCoversTheOneThatCloses()
    {
        foreach (var name in new[] { nameof(PopupError), nameof(PopupSystem) })
            game.World.Layouts.Load("popup/" + name)!.GetOrAdd<Panel>().Depth = 0;
        Popups.Open<PopupError>();
        Host.Step();
        Popups.Close<PopupError>();
        Popups.Open<PopupSystem>().Init();
        Host.Step();
        var order = game.World.Drawing.Shown.Select(shown => shown.Object.ToString()).ToList();
        Assert.InRange(order.FindLastIndex(name => name.Contains("Ghost")), 0, order.FindIndex(name => name.Contains(nameof(PopupSystem))));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    [InlineData(5200)]
    [InlineData(11000)]
    public void EveryPopupCoversTheOneThatOpenedIt(int depth)
    {
        game.World.Layouts.Load("popup/" + nameof(PopupError))!.GetOrAdd<Panel>().Depth = depth;
        var opener = Popups.Open<PopupError>().Object.GetAllBelow<Drawable>();
        var names = game.World.Resources.FilesIn("layouts/popup/").Select(Path.GetFileNameWithoutExtension).Where(name => name!.StartsWith("Popup")
            && name is not (nameof(PopupError) or nameof(PopupLoading) or nameof(PopupWait))).ToList();
        Assert.NotEmpty(names);
        foreach (var name in names)
        {
            var popup = Popups.Open(name!)!;
            var own = popup.GetAllBelow<Drawable>();
            var order = game.World.Drawing.Shown.ToList();
            // One may show nothing before it is told what.
            Assert.True(order.FindIndex(own.Contains) is var lowest && (lowest < 0 || order.FindLastIndex(opener.Contains) < lowest), name);
            Popups.Close(popup);
        }
    }

    [Fact]
    public void AMessageStaysAboveWhatOpensLater()
    {
        game.World.Layouts.Load("popup/" + nameof(PopupError))!.GetOrAdd<Panel>().Depth = 0;
        Show(SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL, close: "message");
        Popups.Open<PopupError>();
        Host.PressBack();
        Assert.Equal(["message"], heard);
        Assert.True(Host.Shows(nameof(PopupError)));
    }

    [Fact]
    public void OnlyTheTopmostPopupGetsTouches()
    {
        Show(ok: "below");
        Popups.Open<PopupError>();
        Host.Advance(0.5f);
        Assert.Throws<InvalidOperationException>(() => Host.Press("BTN_OK"));
        Host.Press("BTN_Close");
        Host.Press("BTN_OK");
        Assert.Equal(["below"], heard);
    }

    [Fact]
    public void AMessageCanBeAnsweredWhileAScreenIsLoading()
    {
        Popups.Open<PopupLoading>();
        Show(ok: "ok");
        Host.Advance(0.5f);
        Host.Press("BTN_OK");
        Assert.Equal(["ok"], heard);
    }

    [Fact]
    public void MessagesWaitForOneAnother()
    {
        Message.Ask(() => heard.Add("asked"), "QUESTION");
        Message.Tell(() => heard.Add("told"), "NOTICE");
        Message.TellText("third", () => heard.Add("third"));
        Host.Step();
        Assert.Contains("QUESTION", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");
        Host.Step();
        Assert.Contains("NOTICE", Host.Text("TXT_Desc"));
        Message.Show(popup =>
        {
            popup.Init(okCallback: _ => heard.Add("urgent"));
            popup.IgnoreSetSystemText("urgent");
        }, replaces: true);
        Host.Press("BTN_OK");
        Host.Press("BTN_OK");
        Assert.Equal(["asked", "told", "urgent", "third"], heard);
        Assert.False(Message.IsOpen);
    }

    [Fact]
    public void AMessageThatClosesByItselfLeavesTheNextOneAlone()
    {
        Show(autoClose: true, ok: "first");
        Host.Advance(1);
        Host.Press("BTN_OK");
        Show(ok: "second");
        Host.Advance(3);
        Assert.True(Host.Shows(nameof(PopupSystem)));
        Show(autoClose: true, ok: "third", close: "third");
        Host.Advance(3.1f);
        Assert.False(Host.Shows(nameof(PopupSystem)));
        Assert.Equal(["first"], heard);
    }

    [Fact]
    public void ASecondPressDoesNothing()
    {
        Show(ok: "ok");
        var popup = Popups.FindOpenPopup<PopupSystem>()!;
        popup.Clicked_Ok();
        popup.Clicked_Ok();
        Assert.Equal(["ok"], heard);
    }

    [Fact]
    public void ASecondClickDoesNotAnswerWhatItHasJustOpened()
    {
        Show(ok: "ok");
        var middle = Host.Find("BTN_OK").WorldPosition;
        Host.Press(middle);
        Assert.Empty(heard);
        Host.Advance(0.3f);
        Host.Press(middle);
        Assert.Equal(["ok"], heard);
    }

    /// <summary>They may have been meant to pause, or to close what was there.</summary>
    [Fact]
    public void QuickBackKeysDontRefuseWhatHasJustBeenOffered()
    {
        Popups.Open<PopupError>();
        Host.Advance(1);
        Host.PressKey(Key.Escape);
        Assert.False(Host.Shows(nameof(PopupError)));
        Show(SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL, close: "refused");
        for (var i = 0; i < 5; i++)
        {
            Host.Advance(0.4f);
            Host.PressKey(Key.Escape);
        }
        Assert.Empty(heard);
        Host.PressBack();
        Assert.Equal(["refused"], heard);
    }

    [Theory]
    [InlineData(SYSTEMPOPUP_TYPE.SYSTEM_OK, true)]
    [InlineData(SYSTEMPOPUP_TYPE.WARNING, true)]
    [InlineData(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, true)]
    [InlineData(SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL, false)]
    [InlineData(SYSTEMPOPUP_TYPE.EQUIP_CHARACTER, false)]
    public void TheBackKeyDeclinesWhatCanBeDeclined(SYSTEMPOPUP_TYPE style, bool stays)
    {
        SoundManager.instance.importCommonSound();
        Show(style, ok: "ok", close: "close");
        Host.PressBack();
        Assert.Equal(stays, Host.Shows(nameof(PopupSystem)));
        Assert.Equal(stays ? [] : ["close"], heard);
        Assert.Equal(!stays, SoundManager.instance.IsPlayingSound("tap_back"));
    }

    [Fact]
    public void AMessageThatAnswersTheBackKeyStays()
    {
        Show(SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL);
        Popups.FindOpenPopup<PopupSystem>()!.onClickedClose = _ => Show(ok: "next");
        Host.PressKey(Key.Escape);
        Assert.True(Host.Shows(nameof(PopupSystem)));
        Assert.Equal(1, Popups.guardCount);
    }

    [Fact]
    public void TheBackKeyWaitsForItsLocks()
    {
        Popups.onEscapeAction = () => heard.Add("scene");
        Host.Advance(0.6f);
        using (Popups.EscapeLock.Take())
            Host.PressKey(Key.Escape);
        using (Popups.FrontGuard.Take())
            Host.PressKey(Key.Escape);
        Assert.Empty(heard);
        Host.PressKey(Key.Escape);
        Assert.Equal(["scene"], heard);
    }

    [Fact]
    public void APopupThatKeepsTheBackKeyLeavesItToWhatOpensAbove()
    {
        Popups.Open<PopupCheerUpMaskReward>().Init();
        Popups.Open<PopupError>();
        Host.PressKey(Key.Escape);
        Assert.False(Host.Shows(nameof(PopupError)));
        Host.PressKey(Key.Escape);
        Assert.True(Host.Shows(nameof(PopupCheerUpMaskReward)));
    }

    [Fact]
    public void ALockOfAnEarlierSceneLowersNothingLater()
    {
        var old = Popups.FrontGuard.Take();
        Popups.cleanupGuardCount();
        using var held = Popups.FrontGuard.Take();
        old.Dispose();
        old.Dispose();
        Popups.enableGuard(false);
        Assert.Equal((0, 1), (Popups.guardCount, Popups.frontGuardCount));
    }

    [Theory]
    [InlineData("HEART", true)]
    [InlineData("RUBY", false)]
    [InlineData("WHATEVER", false)]
    public void OnlyHeartsCanBeAskedFor(string currency, bool friends)
    {
        var popup = Popups.Open<PopupSystem>();
        popup.Init(SYSTEMPOPUP_TYPE.INGAME_BUY_CASH);
        popup.SetBuyCash(currency);
        Host.Step();
        Assert.Equal((friends, !friends), (Host.Shows("BTN_MoveFriend"), Host.Shows("BTN_OK")));
    }

    [Theory]
    [InlineData(0, "The snake run needs none!")]
    [InlineData(2, "Free team battles need none!")]
    public void WhoLacksHeartsReadsWhenTheNextComesAndWhatNeedsNone(int freeBattles, string other)
    {
        var (user, now) = (GlobalDataManager.UserData, Host.World.Time.UnixNow);
        (user.userMaxStage, user.userHeart, user.userHeartCoolTime, user.packetUpdTime) = (50, 0, 750, now);
        SnakeEvent.Record.Now = new() { rmnTime = 100, packetTime = now };
        TeamBattleEvent.Record.Now = new() { type = "open", leftCnt = freeBattles, rmnTime = 100, packetTime = now };
        Purse.OfferMore("HEART");
        Host.Advance(1.5f);
        Assert.Equal("Next heart in 12:29", Host.Text("TXT_NextHeart"));
        Assert.EndsWith(other, Host.Find("IMG_Desc").Parent!.FindBelow("TXT_Desc")!.Get<ZNLabel>()!.Printed, StringComparison.Ordinal);
    }

    [Fact]
    public void ThreeFingersCallTheDebugPanel()
    {
        Host.World.Input.SetTouches(3);
        Host.Advance(9);
        Assert.False(Host.Shows("DebugLabel"));
        Host.Advance(1.1f);
        Assert.True(Host.Shows("DebugLabel"));
    }

    void Show(SYSTEMPOPUP_TYPE style = SYSTEMPOPUP_TYPE.SYSTEM_OK, bool autoClose = false, string? ok = null, string? close = null)
    {
        Popups.Open<PopupSystem>().Init(style, autoClose,
            closeCallback: close == null ? null : () => heard.Add(close), okCallback: ok == null ? null : _ => heard.Add(ok));
        Host.Step();
    }
}
