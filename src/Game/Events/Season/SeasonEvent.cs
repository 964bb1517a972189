using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A map of its own for two weeks.</summary>
static class SeasonEvent
{
    public static readonly LobbyRecord<SeasonEventData> Record = new(static reply => reply.seasonEvent, static season => IsKnown(season.eventCode));

    public static readonly GameEvent Row = new("EV_SEASON", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered => PopupManager.instance.Open<PopupSeasonEventJoin>().Init(Record.Now!, answered),
        Enter = EventGreeting.GoTo("Season"),
        Stages = SeasonStages.Mode,
        Forget = static () => World.Current.DropState<SeasonState>(),
        Sign = new("SeasonEventBtn")
        {
            Text = static () => new(Record.Now!.completeFlag ? "SE_ICN_COMPLETE" : "SE_ICN"),
            Finish = ShowSkin,
        },
    };

    /// <summary>A new season may begin before this run of the game has its tables.</summary>
    static bool IsKnown(string eventCode) => MasterData.instance.Settings.FindEventText(eventCode, "SE_ATLAS") != null;

    /// <summary>Puts the friends of a season there.</summary>
    public static void ShowFriends(SceneObject place, string eventCode) => Fill(place, eventCode, "SE_ATLAS", "friends");

    /// <summary>Each season has a small scene of its own for the button.</summary>
    static void ShowSkin(SceneObject button) => Fill(button.Find("OBJ_Skin")!, Record.Now!.eventCode, "SE_FLOATING_ICON");

    static void Fill(SceneObject place, string eventCode, string key, string part = "")
    {
        GOHelper.destroyChildren(place);
        if (MasterData.instance.Settings.FindEventText(eventCode, key) is { } skin)
            World.Current.Layouts.Load($"season/{skin}{part}")?.Instantiate(place);
    }
}
