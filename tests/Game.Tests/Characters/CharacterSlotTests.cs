using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game.Tests;

/// <summary>How a character of the team can grow: by potions, or by a limit break when it has outgrown its highest level.</summary>
public sealed class CharacterSlotTests : ScriptedGame
{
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
        var experience = MasterData.instance.getMinExpByLevel(level, 1);
        World.Layouts.Load("item/CharacterSlot")!.Instantiate(null).Get<CharacterSlot>()!
            .Init(new CharacterData { charCode = "C_QZ01_001", tierNo = 1, level = level, breakCount = breaks, exp = experience });
        Host.Step(2);
        Host.Press("BTN_Potion");
        var message = PopupManager.instance.FindOpenPopup<PopupSystem>();
        Assert.Equal(way, message == null ? "potions" : message.type == SYSTEMPOPUP_TYPE.CHARACTERBREAK ? "break" : "grown");
        Assert.Equal(way == "potions", PopupManager.instance.FindOpenPopup<PopupPotionUse>() != null);
    }
}
