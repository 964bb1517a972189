using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The server calls a character new until the list has opened once. Its mark stays until the player has looked at it.</summary>
static class NewCharacters
{
    static Preferences Preferences => World.Current.Services.Preferences;

    /// <summary>Marks a character that nobody has looked at since it came. Whoever is in the team was looked at.</summary>
    public static void Recall(CharacterData character)
    {
        if (character.newFlag == 0)
            character.newFlag = Preferences.GetInt(KeyOf(character));
        else if (!TeamSlots.Has(character.charCode))
            Preferences.SetInt(KeyOf(character), 1);
    }

    public static void Look(CharacterData character)
    {
        character.newFlag = 0;
        Preferences.Delete(KeyOf(character));
    }

    static string KeyOf(CharacterData character) => GlobalDataManager.UserData.KeyOf($"new_{character.charCode}");
}
