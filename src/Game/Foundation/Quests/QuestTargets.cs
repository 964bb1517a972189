using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The places that quests and missions lead to, by their go types.</summary>
static class QuestTargets
{
    static readonly Dictionary<string, Action> places = new()
    {
        ["gacha"] = static () => PopupGacha.Open(),
        ["giftbox"] = static () => Mailbox.sendMailbox(),
        ["shop"] = static () => PopupMenuShop.sendMenuShop(),
        ["shop_heart"] = static () => Purse.OpenShop("HEART", returns: true),
        ["quest"] = static () => PopupMenuQuestList.sendMenuQuest(),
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
        ["room"] = static () =>
        {
            GlobalDataManager.roomEditId = RoomPages.LastSeen + 1;
            SceneManager.instance.ChangeScene("Room");
        },
        ["spinnibbet"] = static () =>
        {
            if (UIManager.instance.spinNibbetData != null)
                EpisodeManager.Find<SpinButton>()?.onRouletteBtn();
        },
    };

    /// <summary>An unknown type leads nowhere.</summary>
    public static void Go(string goType) => places.GetValueOrDefault(goType)?.Invoke();

    static void GoToCharacters() => SceneManager.instance.ChangeScene("Character");
}
