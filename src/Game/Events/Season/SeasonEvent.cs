using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A map of its own for two weeks.</summary>
static class SeasonEvent
{
    public static readonly GameEvent Row = new("EV_SEASON", static lobby => lobby.seasonEventData)
    {
        IsNew = static lobby => lobby.seasonEventData is { newParticipation: true },
        Sign = new("SeasonEventBtn", static lobby => (lobby.seasonEventData!.rmnTime, lobby.seasonEventData.packetTime))
        {
            Text = static _ => new("SE_ICN"),
            IsComplete = static lobby => lobby.seasonEventData!.completeFlag,
            CompleteText = "SE_ICN_COMPLETE",
            Finish = ShowSkin,
        },
    };

    /// <summary>Each season has a small scene of its own for the button.</summary>
    static void ShowSkin(SceneObject button)
    {
        var place = button.Find("OBJ_Skin")!;
        GOHelper.destroyChildren(place);
        if (MasterData.instance.Settings.FindEventText(UIManager.instance.seasonEventData!.eventCode, "SE_FLOATING_ICON") is { } skin)
            World.Current.Layouts.Load("season/" + skin)?.Instantiate(place);
    }
}
