using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game.Tests;

/// <summary>How a character of the team grows: by potions, and by a limit break when it has outgrown its highest level.</summary>
public sealed class CharacterSlotTests : ScriptedGame
{
    const string Code = "C_QZ01_001";

    readonly CharacterSlot slot;
    int potionsOffered;

    public CharacterSlotTests()
    {
        CharacterScreens.Current.UsePotions = (_, _) => potionsOffered++;
        slot = World.Layouts.Load("item/CharacterSlot")!.Instantiate(null).Get<CharacterSlot>()!;
    }

    // The first tier ends at level 10, and 2 higher after each of its 5 breaks.
    [Theory]
    [InlineData(10, 0, "potions")]
    [InlineData(11, 0, "break")]
    [InlineData(19, 4, "break")]
    [InlineData(19, 5, "potions")]
    [InlineData(20, 5, "grown")]
    [InlineData(20, 0, "grown")]
    public void TheWayToGrowDependsOnLevelAndBreaks(int level, int breaks, string way)
    {
        Show(level, breaks);
        Host.Press("BTN_Potion");
        var message = PopupManager.instance.FindOpenPopup<PopupSystem>();
        Assert.Equal(way, potionsOffered == 1 ? "potions" : message!.type == SYSTEMPOPUP_TYPE.CHARACTERBREAK ? "break" : "grown");
        Assert.Equal(way == "potions", message == null);
    }

    [Fact]
    public void ABreakIsPaidWithCoins()
    {
        Show(11, 0);
        Offer();
        Host.Until(static () => PopupManager.instance.FindOpenPopup<PopupSystem>() is { type: SYSTEMPOPUP_TYPE.INGAME_BUY_CASH });
        Assert.Empty(Server.Requests);
        PopupManager.instance.closeAllPopup();
        Host.Advance(1);

        GlobalDataManager.UserData.userFreeCoin = 1_000_000;
        Server.Reply("limitbreakwithcoin", new ToC_limitbreakwithcoin { myBuddy = Grown(11, 1) });
        Offer();
        Host.Until(() => slot.CharData!.breakCount == 1);
        Assert.Equal("/12", Host.Text("TXT_MaxLevel"));
    }

    void Offer()
    {
        Host.Press("BTN_Potion");
        Host.Advance(1);
        PopupManager.instance.FindOpenPopup<PopupSystem>()!.Clicked_Ok();
        Host.Advance(1);
    }

    void Show(int level, int breaks)
    {
        slot.Init(Grown(level, breaks), 105);
        Host.Step(2);
    }

    static CharacterData Grown(int level, int breaks) =>
        new() { charCode = Code, tierNo = 1, level = level, breakCount = breaks, exp = MasterData.instance.getMinExpByLevel(level, 1) };
}
