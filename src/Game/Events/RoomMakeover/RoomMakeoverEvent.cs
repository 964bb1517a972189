using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A room gets a new look, wave by wave.</summary>
static class RoomMakeoverEvent
{
    public static readonly LobbyRecord<WaveDecoEvent> Record = new(static reply => reply.wedEvent);

    public static readonly GameEvent Row = new("EV_WAVEDECO", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered => PopupManager.instance.Open<PopupWaveDecoStart>().Init(Record.Now!, answered),
        Enter = EventGreeting.Ask<ToC_wedscene>(static () => new ToS_wedscene(),
            static (reply, visit) => PopupManager.instance.Open<PopupWaveDecoEvent>().Init(reply, visit.Closed)),
        Stages = RoomMakeoverStages.Mode,
        Forget = static () => World.Current.DropState<MakeoverState>(),
        Sign = new("WaveDecoEventBtn")
        {
            Text = static () => Caption.Plain($"{Record.Now!.waveOrder} / {Waves(Record.Now.eventCode)}"),
            IsComplete = static () => Record.Now!.completeFlag,
            Icon = static () => (SkinOf(Record.Now!.eventCode), "floating_icon"),
        },
    };

    public static BundlePath SkinOf(string eventCode) => UIManager.instance.GetWaveDecoBundlePath(eventCode, texture: false);

    /// <summary>The outline of the time on the ground of its skin.</summary>
    public static Color ColorOf(string eventCode) => Color.Parse(MasterData.instance.Settings.EventText(eventCode, "WED_TEXTCOLOR"));

    static int Waves(string eventCode) =>
        MasterData.instance.Settings.FindEventText(eventCode, "WED_MAP") is { } map ? MasterData.instance.GetWaveDecoStageMapData(map).Count : 0;
}
