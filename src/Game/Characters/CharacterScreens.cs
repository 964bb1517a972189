using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Where the team joins the character list and the popups about one character. The list fills it in while it stands;
/// each popup sets its own action in <see cref="GameClient"/>. Buttons that would lead nowhere are hidden.</summary>
public sealed class CharacterScreens
{
    public static CharacterScreens Current => World.Current.State<CharacterScreens>();

    /// <summary>The owned characters by their codes.</summary>
    public Dictionary<string, CharacterData> Owned { get; } = [];

    /// <summary>All characters in the order in which the list shows them.</summary>
    public List<CharInfoData> Shown { get; set; } = [];

    public List<ItemStateData> Potions { get; set; } = [];

    /// <summary>Opens the detail of one owned character.</summary>
    public Action<CharacterData>? ShowDetail { get; set; }

    /// <summary>Opens the detail at a place of <see cref="Shown"/>; the player can turn the pages from there.</summary>
    public Action<int>? ShowDetailAt { get; set; }

    /// <summary>Offers potions to a character. Gets what to call when some were used: with the character and the potions that are left.</summary>
    public Action<CharacterData, Action<CharacterData, List<ItemStateData>>>? UsePotions { get; set; }

    /// <summary>Fills a slot of the scene again, 1 to 3.</summary>
    public Action<int>? RefreshSlot { get; set; }

    /// <summary>Shows the cells of the list again and ends the selection.</summary>
    public Action? RefreshCells { get; set; }

    /// <summary>Ends the selection in the list.</summary>
    public Action? Unselect { get; set; }

    /// <summary>Puts the list in order again after a character has grown.</summary>
    public Action? SortByLevel { get; set; }

    /// <summary>Asks the server for everything again.</summary>
    public Action? Reload { get; set; }

    /// <summary>Who is in the slots 1 to 3; null for an empty one, or one whose character isn't owned.</summary>
    public List<CharacterData?> Team => [.. TeamSlots.All().Select(Owned.GetValueOrDefault)];

    /// <summary>Keeps the newer record of a character of the list.</summary>
    /// <returns>Whether the list has it.</returns>
    public bool Update(CharacterData character)
    {
        if (!Owned.ContainsKey(character.charCode))
            return false;
        Owned[character.charCode] = character;
        return true;
    }
}
