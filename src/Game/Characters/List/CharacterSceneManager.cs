using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Reaches the character list from the popups that open over it.</summary>
public static class CharacterSceneManager
{
    /// <summary>Null in all other scenes.</summary>
    public static PanelCharacterList? characterList => World.Current.Scenes.Active == "Character" ? World.Current.Scenes.Root?.GetBelow<PanelCharacterList>() : null;
}
