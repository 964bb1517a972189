using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Wave by wave to new friends.</summary>
static class WavePartyEvent
{
    const string SpeechBubble = "OBJ_SpeechBubble";

    public static readonly LobbyRecord<WaveEvent> Record = new(static reply => reply.waveEvent);

    public static readonly GameEvent Row = new("EV_WAVE", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered => PopupManager.instance.Open<PopupWaveStart>().Init(Record.Now!, answered),
        Enter = EventGreeting.Ask<ToC_wavescene>(static () => new ToS_wavescene { slotCharCodes = TeamSlots.All() },
            static (reply, visit) => PopupManager.instance.Open<PopupWaveEvent>().Init(reply, visit.Closed, visit.Play != null)),
        Stages = WavePartyStages.Mode,
        Forget = static () => World.Current.DropState<WaveState>(),
        Sign = new("WaveEventBtn")
        {
            Text = static () => "WE_ICN",
            IsComplete = static () => Record.Now!.completeFlag,
            Icon = static () => IconOf(Record.Now!.eventCode),
            Finish = LetTheGuestSpeak,
            SeenPart = SpeechBubble,
        },
    };

    static MasterData Data => MasterData.instance;

    public static BundlePath SkinOf(string eventCode) => UIManager.instance.GetWaveBundlePath(eventCode);

    /// <param name="usual">Takes the place of a colour that the skin leaves out.</param>
    public static Color ColorOf(string eventCode, string key, string usual = "#FFFFFF") => Color.Parse(Data.Settings.FindEventText(eventCode, key) ?? usual);

    /// <summary>The codes of the friends, one per wave.</summary>
    public static List<string> Guests(string eventCode)
    {
        var waves = Data.GetWaveClearRewardData(Data.Settings.FindEventText(eventCode, "WE_CLEAR_REWARD") ?? "");
        return [.. waves.OrderBy(static wave => wave.Key).Select(static wave => wave.Value.rewardcode)];
    }

    /// <summary>The friend who comes last stands for the whole party.</summary>
    public static void ShowLastFriend(FigureView figure, string eventCode)
    {
        if (Guests(eventCode) is [.., var last])
            GOHelper.SetCharacter(figure, last);
    }

    static (BundlePath Atlas, string Sprite) IconOf(string eventCode) =>
        (EventAtlas.Of(eventCode, "WE_ATLAS", "wave", "floating"), Data.Settings.FindEventText(eventCode, "WE_FLOATING_ICON") ?? "floating_icon");

    /// <summary>The friend who waits in the present wave calls from the button.</summary>
    static void LetTheGuestSpeak(SceneObject button)
    {
        var guest = Record.Now!.charCode;
        var bubble = button.Find(SpeechBubble);
        bubble?.Active = guest != "";
        bubble?.Find("OBJ_Parent/TXT_Speech")?.Get<ZNLabel>()?.FormatKey("WE_ICN_SPEECH", "COM_" + guest);
    }
}
