using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The places that quests and missions lead to, by their go types. The lobby adds those of its menu.</summary>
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
            SceneManager.instance.ChangeScene("Room");
        },
        ["shop_heart"] = static () => Purse.OpenShop("HEART", returns: true),
        ["spinnibbet"] = static () =>
        {
            if (UIManager.instance.spinNibbetData != null)
                EpisodeManager.Find<SpinButton>()?.onRouletteBtn();
        },
    };

    public void Add(string goType, Action go) => places[goType] = go;

    /// <summary>An unknown type leads nowhere.</summary>
    public void Go(string goType) => places.GetValueOrDefault(goType)?.Invoke();

    static void GoToCharacters() => SceneManager.instance.ChangeScene("Character");
}
