using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Each wave adds a piece to a picture.</summary>
static class JigsawEvent
{
    public static readonly LobbyRecord<Wave2Info> Record = new(static reply => reply.wave2Event);

    public static readonly GameEvent Row = new("EV_WAVE2", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered => PopupManager.instance.Open<PopupWave2Start>().Init(Record.Now!, answered),
        Enter = EventGreeting.GoTo("Wave2"),
        Stages = JigsawStages.Mode,
        Forget = static () => World.Current.DropState<JigsawState>(),
        Sign = new("Wave2EventBtn")
        {
            Text = static () => "WE2_ICN",
            IsComplete = static () => Record.Now!.completeFlag,
            HasNews = static () => true,
            Icon = static () => (UIManager.instance.GetWave2BundlePath(Record.Now!.eventCode, texture: false), "wave2_floating"),
            Finish = AnnounceWave,
        },
    };

    /// <summary>Beside the button a bubble names who waits in the next wave, or what the whole picture brings.</summary>
    static void AnnounceWave(SceneObject button)
    {
        if (button.Find("OBJ_EventBadge/TXT_Badge")?.Get<ZNLabel>() is not { } text)
            return;
        var jigsaw = Record.Now!;
        var data = MasterData.instance;
        var waves = data.GetWave2StageMapData(data.Settings.FindEventText(jigsaw.eventCode, "WE2_MAP") ?? "");
        if (waves.TryGetValue($"{jigsaw.clearWaveOrder + 1}", out var next))
            text.FormatKey("WE2_SPEECH_ICN_01", "COM_" + next.chartype);
        else
            text.FormatKey("WE2_SPEECH_ICN_02", data.Settings.FindEventText(jigsaw.eventCode, "WE2_COLLETION"));
    }
}
