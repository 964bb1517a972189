using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a banner tells, and where it leads.</summary>
/// <param name="Icon">Of the common atlas; null shows the quests' own.</param>
/// <param name="IsThere">The player is already where a tap would lead.</param>
sealed record PushData(string? Icon, string Title, string Description, Action Go, Func<bool> IsThere)
{
    /// <summary>What waits there, if the banner shows it.</summary>
    public string? RewardType { get; init; }

    /// <summary>A set of characters is complete.</summary>
    public static PushData CollectChar(string collectionName) => new("icon_push_character", Text("PUSH_COLLECTION_TITLE", collectionName), Text("PUSH_COLLECTION_DESC"),
        static () => SceneManager.instance.ChangeScene("Character", new SeeCollection()), static () => false);

    /// <summary>A mystery box can be opened.</summary>
    /// <param name="grade">From 0.</param>
    public static PushData MysteryBox(int grade) => new($"icon_push_mysterybox_0{grade + 1}", Text("PUSH_MYSTERY_TITLE", grade + 1), Text("PUSH_MYSTERY_DESC"),
        static () => Lead(static () => EpisodeManager.Find<MysteryBoxButton>()?.onZnBoxClick()),
        static () => IsOpen<PopupZnBoxComplete>() || IsOpen<PopupZnBoxIncomplete>() || IsOpen<PopupReward>());

    /// <summary>The wheel can be turned.</summary>
    public static PushData Nibbet() => new("icon_push_nibbet", Text("PUSH_NIBBET_TITLE"), Text("PUSH_NIBBET_DESC"),
        static () => Lead(static () => EpisodeManager.Find<SpinButton>()?.onRouletteBtn()), IsOpen<PopupSpinEvent>);

    /// <summary>A quest of an episode is done.</summary>
    public static PushData Quest(QuestData quest, int episode) => new(null, Text("PUSH_QUEST_COMPLETE", episode), Text(quest.questType, TargetOf(quest)),
        static () => Lead(static () => EpisodeManager.Find<PanelUILeft>()?.onQuestBtnClick()), IsOpen<PopupQuestList>)
    {
        RewardType = quest.rewardType,
    };

    static int TargetOf(QuestData quest) =>
        quest.questType == "CLEARSTAGE_NUM" && MasterData.instance.dic_EpQuestData?.GetValueOrDefault(quest.questId) is { } row ? row.value2 : quest.maxValue;

    static void Lead(Action open)
    {
        PopupManager.instance.closeAllPopup();
        open();
    }

    static bool IsOpen<T>() where T : Popup => PopupManager.instance.FindOpenPopup<T>() != null;

    static string Text(string key, params object[] arguments) => StringHelper.Format(MasterData.instance.getString(key) ?? key, arguments);
}
