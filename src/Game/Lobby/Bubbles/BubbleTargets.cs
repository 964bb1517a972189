namespace Zuno.Game;

/// <summary>Where the speech bubbles of the lobby lead.</summary>
static class BubbleTargets
{
    const string Support = "option_support", Stage = "maxstage", Quest = "quest", Friend = "friend";

    static readonly Dictionary<string, string> events = new()
    {
        ["event_season"] = "EV_SEASON",
        ["event_battle"] = "EV_TEAMBATTLE",
        ["event_azit"] = "EV_AZIT",
        ["event_fizzogun"] = "EV_FIZZOGUN1",
        ["event_stamp"] = "EV_STAMP",
    };

    /// <summary>An event may have ended since the bubble was offered, and nothing lies behind the last stage.</summary>
    public static bool CanGo(string target) => events.TryGetValue(target, out var key)
        ? GameEvents.Current.Find(key) is { Enter: not null, IsRunning: true }
        : target != Stage || !UIManager.instance.isMaxStageClear;

    public static void BubbleGo(string target)
    {
        switch (target)
        {
            case Support:
                EpisodeManager.Find<PanelUIDropDown>()?.OpenSettings().Clicked_TabSupport();
                break;
            case Stage:
                PopupGameStart.sendStagePopup();
                break;
            case Quest:
                PopupMenuQuestList.sendMenuQuest();
                break;
            case Friend:
                PopupFriendRank.Ask();
                break;
            default:
                if (events.TryGetValue(target, out var key))
                    GameEvents.Current.Enter(key);
                break;
        }
    }
}
