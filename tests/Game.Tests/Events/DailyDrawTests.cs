using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>NIBBET's wheel and the stone full of crystals, on a real server.</summary>
public sealed class DailyDrawTests : PlayedTests
{
    [Fact]
    public void TheWheelStopsOnThePrizeAndManySpinsBringAGift()
    {
        game.EnterLobby();
        for (var spins = 0; spins < 13; spins++)
        {
            ToC_logineventproc? spin = null;
            NetworkManager.instance.sendPacket<ToC_logineventproc>(new ToS_logineventproc(), reply => spin = reply);
            Host.Until(() => spin != null);
            Host.LetPass(TimeSpan.FromSeconds(spin!.cooltime));
        }
        PopupSpinEvent.Ask();
        game.Press(nameof(PopupSpinEvent), "BTN_Go");
        var wheel = Host.Find<PopupSpinEvent>();
        Host.Press("BTN_Close");
        Assert.True(wheel.disableAction);
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Assert.Equal(wheel.results[0].Find("Label")!.Get<ZNLabel>()!.Printed.TrimStart('x'), Host.Find(nameof(PopupCommonReward)).GetBelow<RewardSlot>()!.TXT_Cnt.Printed.TrimStart('x'));
        PopupManager.instance.Close<PopupCommonReward>();
        Host.Advance(1);
        Assert.Equal((false, true, true), (wheel.btnGo.Active, wheel.btnTime.Active, wheel.adBtn.Active));

        Host.Press(wheel.maxButton.Object);
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        PopupManager.instance.Close<PopupCommonReward>();
        Host.Advance(1);
        Assert.Equal((true, false), (wheel.done.Active, wheel.maxButton.IsEnabled));

        // An ad lets it turn once more.
        Host.Press(wheel.adBtn);
        Host.Until(() => Host.World.FindActive<PopupAd>() is { btn_Take.IsEnabled: true });
        Host.Press(Host.Find<PopupAd>().btn_Take.Object);
        Host.Until(() => wheel.disableAction);
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Assert.False(wheel.adBtn.Active);
        PopupManager.instance.Close<PopupCommonReward>();

        // The next fair begins while the wheel shows.
        Host.LetPass(TimeSpan.FromDays(14));
        Host.Until(() => wheel.btnGo.Active && !wheel.done.Active);
    }

    [Fact]
    public void CrystalsFillTheGaugeForASpecialGift()
    {
        game.Server.OpenEvent("EV_AMETHYST");
        game.Server.Enrich(User.userID);
        game.EnterLobby();
        PopupAmethystGacha.Ask();
        Host.Until(() => Host.Shows(nameof(PopupAmethystGacha)));
        var stone = Host.Find<PopupAmethystGacha>();
        var owned = User.userAmethyst;
        foreach (var (draw, gauge) in new[] { ("BTN_x9", "9/10"), ("BTN_x1", "Claim") })
        {
            Assert.False(stone.btn_Special.IsEnabled);
            game.Press(nameof(PopupAmethystGacha), draw);
            game.Agree();
            Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
            PopupManager.instance.Close<PopupCommonReward>();
            Host.Advance(1);
            Assert.Equal(gauge, stone.txt_Gauge.Printed);
        }
        Assert.Equal(owned - 80 - 10, User.userAmethyst);
        var mark = Host.Find("AmethystGachaEventBtn").Find("OBJ_EventBadge")!.Get<BadgeEvent>()!;
        Assert.Equal(GoodsBadgeType.NEW, mark.type);
        Host.Press(stone.btn_Special.Object);
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Assert.Equal(GoodsBadgeType.NONE, mark.type);
        Assert.Equal(("0/10", "1/3"), (stone.txt_Gauge.Printed, stone.txt_SpecialCount.Printed));
        PopupManager.instance.Close<PopupCommonReward>();

        // What was paid for is seen, though the event ends meanwhile.
        game.Press(nameof(PopupAmethystGacha), "BTN_x1");
        game.Agree();
        Host.LetPass(TimeSpan.FromDays(14));
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Host.Advance(1);
        PopupManager.instance.Close<PopupCommonReward>();
        game.Agree();
        Assert.False(Host.Shows(nameof(PopupAmethystGacha)));
    }
}
