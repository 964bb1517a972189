using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>KAVU's churros on a real server: found in stages, they fly to his stall and lift the player in the league.</summary>
public sealed class ChurrosTests : PlayedTests
{
    public ChurrosTests() => game.Server.OpenEvent("EV_CHURROS_01");

    PopupChurrosEvent Stall => Host.Find<PopupChurrosEvent>();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FoundChurrosBringGiftsAndAHigherPlace(bool hasMail)
    {
        game.EnterLobby(until: nameof(PopupChurrosStart));
        game.Press(nameof(PopupChurrosStart), "BTN_Ok");
        Host.Until(() => Host.Shows(nameof(PopupChurrosEvent)));
        Host.Advance(1);
        Assert.Equal("-", Own.m_rankLabel.Printed);
        game.Press(nameof(PopupChurrosEvent), "BTN_Close");

        game.Win(stages: 1, churros: 14);
        UIManager.instance.list_Promotion.Add(MasterData.instance.GetPromotionData("PARTY_01")!);
        game.GoTo("Episode");
        Host.Until(() => Host.Shows(nameof(PopupFlyingObject)));
        Assert.Equal("+14", Host.Find<PopupFlyingObject>().m_countLabel.Printed);
        Host.Until(() => Host.Shows(nameof(PopupChurrosEvent)));
        Assert.Equal("30", Own.m_rankLabel.Printed);
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Assert.True(Own.m_medalSprite.Object.Active);
        Assert.Single(Stall.gauge.Object.GetAllBelow<ChurrosRewardIconItem>(), static gift => gift.m_getParticle.Active);

        // What greets next waits until the mail was read, or can't be.
        if (hasMail)
        {
            game.Press(nameof(PopupCommonReward), "BTN_GiftBox");
            Host.Until(() => Host.Shows(nameof(PopupMailBoxList)));
            Host.Advance(1);
            Assert.False(Host.Shows(nameof(PopupPromotion)));
            Host.Until(() => !Host.Shows(nameof(PopupMailBoxList)));
        }
        else
        {
            game.Refuse(() => game.Press(nameof(PopupCommonReward), "BTN_GiftBox"));
        }
        Host.Until(() => Host.Shows(nameof(PopupPromotion)));
        game.Press(nameof(PopupPromotion), "BTN_Close");
        Host.Until(static () => UIManager.instance.isEndLoungePacket);
    }

    /// <summary>The lobby hears of both once. Gifts show also when it has greeted the player for long enough, the prize at the next visit.</summary>
    [Theory]
    [InlineData(14, 1, 1)]
    [InlineData(1, 8, 2)]
    public void GiftsAndThePrizeOfTheLeagueAreSeen(int churros, int days, int visits)
    {
        game.EnterLobby(until: nameof(PopupChurrosStart));
        game.Press(nameof(PopupChurrosStart), "BTN_Ok");
        Host.Until(() => Host.Shows(nameof(PopupChurrosEvent)));
        game.Win(stages: 4, churros: churros);
        Host.LetPass(TimeSpan.FromDays(days));
        for (var visit = 1; visit <= visits; visit++)
        {
            game.GoTo("Episode");
            Host.Advance(20);
            var end = Host.World.Time.Now + 20;
            Host.Until(() =>
            {
                if (!Host.Shows(nameof(PopupFlyingObject)) && !Host.Shows(nameof(PopupChurrosEvent)))
                    PopupManager.instance.closeAllPopup();
                return Host.Shows(nameof(PopupChurrosEvent)) || Host.World.Time.Now > end;
            });
            Assert.Equal(visit == visits, Host.Shows(nameof(PopupChurrosEvent)));
        }
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
    }

    [Fact]
    public void WhenTheStallClosesTheGiftsAreSeenBeforeTheGoodbye()
    {
        game.EnterLobby(until: nameof(PopupChurrosStart));
        game.Press(nameof(PopupChurrosStart), "BTN_Ok");
        Host.Until(() => Host.Shows(nameof(PopupChurrosEvent)));
        game.Win(stages: 1, churros: 14);
        game.GoTo("Episode");
        Host.Until(() => Host.Shows(nameof(PopupChurrosEvent)));
        Host.LetPass(TimeSpan.FromSeconds(ChurrosEvent.Record.Now!.SecondsLeft));
        Host.Until(() => Host.Shows(nameof(PopupCommonReward)));
        Assert.False(Message.IsOpen);
    }

    ChurrosRewardRankItem Own => Stall.league.Object.GetAllBelow<ChurrosRewardRankItem>().First(static row => row.IsPlayer);
}
