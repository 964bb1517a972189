using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Ten rounds for KAVU, each with another friend.</summary>
static class CheerUpEvent
{
    public static readonly LobbyRecord<CheerUpInfo> Record = new(static reply => reply.cheerupEvent);

    public static readonly GameEvent Row = new("EV_CHEERUP", Record)
    {
        IsNew = static () => Record.Now is { type: "new" },
        Enter = EventGreeting.GoTo("CheerUp"),
        Invite = static answered => PopupManager.instance.Open<PopupCheerUpStart>().Init(SecondsLeft, answered),
        Stages = CheerUpStages.Mode,
        Forget = static () => World.Current.DropState<CheerUpState>(),
        Sign = new("CheerUpEventBtn")
        {
            Text = static () => "CU_ICN",
            EndText = "CU_ICN_END",
            HasNews = static () => CanBeatARival(Record.Now!),
        },
    };

    /// <summary>Until the event ends.</summary>
    public static long SecondsLeft => Record.Now?.SecondsLeft ?? 0;

    /// <summary>The event's own scene knows more than the lobby told.</summary>
    public static void Take(ToC_cheerupscene scene) => Record.Now = new()
    {
        eventCode = scene.eventCode, type = "open", rmnTime = scene.rmnTime, packetTime = scene.packetTime, rival = scene.rival, bestScore = scene.bestScore,
    };

    /// <summary>The code of an event's league ladder.</summary>
    public static string League(string eventCode) => MasterData.instance.Settings.EventText(eventCode, "CU_LEAGUE_GRADE");

    /// <summary>Draws the emblem of a score. The places in the ranking decide among masters.</summary>
    public static void ShowGrade(SpriteView emblem, SpriteView shadow, string eventCode, int score, CheerUpRank? place = null, CheerUpTopRank? top = null) =>
        GOHelper.SetCheerUpGradeIcon(League(eventCode), emblem, shadow, Color.Parse("#00000052"),
            place?.rank ?? 0, place?.masterRank ?? -1, score, top?.masterUserCnt ?? 0, enable: true);

    static bool CanBeatARival(CheerUpInfo cheerUp)
    {
        var data = MasterData.instance;
        return data.Settings.FindEventText(cheerUp.eventCode, "CU_RIVAL_REWARD") is { } rewards
            && data.GetCheerUpRivalRewardData(rewards).TryGetValue($"{cheerUp.rival + 1}", out var rival) && cheerUp.bestScore < rival.cu_score_need;
    }
}
