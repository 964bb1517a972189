using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The places that quests lead to, by their go types. Each part of the game adds its own; until then a quest leads to the lobby itself.</summary>
public sealed class QuestTargets
{
    readonly Dictionary<string, Action> places = new()
    {
        ["char"] = GoToCharacters,
        ["exp_potion"] = static () =>
        {
            GoToCharacters();
            UIManager.instance.isShowPopupPotionUseFromQuest = true;
        },
        ["exp"] = static () =>
        {
            GoToCharacters();
            UIManager.instance.isGoCharacterExp = true;
        },
        ["char_collection"] = static () =>
        {
            GoToCharacters();
            UIManager.instance.isGoCharacterCollect = true;
        },
        ["room"] = () =>
        {
            GlobalDataManager.roomEditId = World.Current.Services.Preferences.GetInt("RoomPage") + 1;
            GoToScene("Room");
        },
    };

    /// <summary>Opens the popup before a stage.</summary>
    public Action<WantedStage>? OpenStage { get; set; }

    public void Add(string goType, Action go) => places[goType] = go;

    public void Go(string goType)
    {
        if (places.TryGetValue(goType, out var go))
            go();
        else
            PopupManager.instance.closeAllPopup();
    }

    static void GoToCharacters() => SceneManager.instance.ChangeScene("Character");

    internal static void GoToScene(string name)
    {
        if (World.Current.Scenes.Knows(name))
            SceneManager.instance.ChangeScene(name);
        else
            PopupManager.instance.closeAllPopup();
    }
}
