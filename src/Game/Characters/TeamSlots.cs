using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The three characters whom this player takes into a stage. They are kept on this device, for each account.</summary>
public static class TeamSlots
{
    public const int Count = 3;

    static Preferences Preferences => World.Current.Services.Preferences;

    static int UserId => GlobalDataManager.UserData.userID;

    /// <param name="slot">1 to 3.</param>
    /// <returns>The character's id; empty for an empty slot.</returns>
    public static string Get(int slot) => Preferences.GetString(Key(slot));

    public static void Set(int slot, string charCode) => Preferences.SetString(Key(slot), charCode);

    /// <summary>The characters of all slots in order, empty texts for empty ones.</summary>
    public static List<string> All() => [.. Enumerable.Range(1, Count).Select(Get)];

    /// <summary>Whether this character is in a slot.</summary>
    public static bool Has(string charCode) => All().Contains(charCode);

    /// <summary>Whom this device knows as playing; empty before the first lobby.</summary>
    public static string Playing { get => Preferences.GetString(PlayingKey(UserId)); set => Preferences.SetString(PlayingKey(UserId), value); }

    /// <summary>Takes over who plays by the server's word. Whoever played before gives up the slot, unless the new one has a slot already.</summary>
    public static void FollowServer(string charCode)
    {
        var before = Playing;
        Playing = charCode;
        if (Has(charCode))
            return;
        if (Get(1) == "")
            Set(1, charCode);
        else if (before != "" && All().IndexOf(before) is >= 0 and var place)
            Set(place + 1, charCode);
    }

    /// <summary>For a player whose game has ended.</summary>
    public static void Forget(int userId)
    {
        for (var slot = 1; slot <= Count; slot++)
            Preferences.Delete(Key(slot, userId));
        Preferences.Delete(PlayingKey(userId));
    }

    static string Key(int slot) => Key(slot, UserId);

    static string PlayingKey(int userId) => $"UserCharCode_{userId}";

    static string Key(int slot, int userId) => $"characterslot{slot}_{userId}";
}
