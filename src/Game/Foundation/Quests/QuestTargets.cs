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
        ["char"] = static () => GoToCharacters(null),
        ["exp_potion"] = static () => GoToCharacters(new GivePotions()),
        ["exp"] = static () => GoToCharacters(new GivePotions()),
        ["char_collection"] = static () => GoToCharacters(new PressCollection()),
        ["room"] = static () => RoomVisit.Go(RoomPages.LastSeen + 1),
        ["spinnibbet"] = static () =>
        {
            if (UIManager.instance.spinNibbetData != null)
                EpisodeManager.Find<SpinButton>()?.onRouletteBtn();
        },
    };

    /// <summary>An unknown type leads nowhere.</summary>
    public static void Go(string goType) => places.GetValueOrDefault(goType)?.Invoke();

    static void GoToCharacters(Errand? errand) => SceneManager.instance.ChangeScene("Character", errand);
}
