using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Plays the sound of every click, chosen by the name of the button. A layout may give a button its own: <c>sound="typing"</c>, or <c>sound=""</c> for none.</summary>
public static class UIClickListener
{
    static readonly Dictionary<string, string> sounds = new()
    {
        ["BTN_Shop"] = "shop_tap",
        ["BTN_Quest"] = "quest_tap",
        ["BTN_Character"] = "character_tap",
        ["BTN_Friends"] = "ranking_tap",
        ["BTN_Gacha"] = "gacha_tap",
        ["BTN_GiftBox"] = "giftbox_tap",
        ["BTN_Setting"] = "setting_tap",
        ["BTN_Stage"] = "butten_tap",
        ["BTN_Star"] = "butten_tap",
        ["BTN_Game"] = "butten_tap",
        ["BTN_Support"] = "butten_tap",
        ["BTN_Gift"] = "butten_tap",
        ["BTN_Message"] = "butten_tap",
        ["BTN_Heart"] = "butten_tap",
        ["BTN_Ruby"] = "butten_tap",
        ["BTN_Coin"] = "butten_tap",
        ["BTN_MyBuddy"] = "butten_tap",
        ["BTN_BuddyList"] = "butten_tap",
        ["TS_Swap"] = "it_change_block_use",
        ["BTN_Close"] = "tap_back",
        ["OBJ_MyBuddy"] = "",
        ["BTN_ShortCut"] = "",
    };

    static readonly string[] silentParts = ["BTN_SnakeCon", "BTN_EditRoom", "OBJ_RoomBuyDecoItem", "BTN_Restore"];

    /// <summary>Off, no button sounds.</summary>
    public static bool enable
    {
        get => World.Current.State<Switch>().On;
        set => World.Current.State<Switch>().On = value;
    }

    public static void prevClick(Button button)
    {
        if (!enable)
            return;
        var name = button.Object.Name;
        SoundManager.instance.PlaySound(button.Sound
            ?? (silentParts.Any(name.Contains) ? "" : sounds.GetValueOrDefault(name, "tap")));
    }

    sealed class Switch
    {
        public bool On { get; set; } = true;
    }
}
