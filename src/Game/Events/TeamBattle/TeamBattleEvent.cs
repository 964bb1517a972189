using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Two teams play for the higher average.</summary>
static class TeamBattleEvent
{
    public static readonly GameEvent Row = new("EV_TEAMBATTLE", static lobby => lobby.teamBattleData is { } battle && battle.IsOn() ? battle : null)
    {
        Enter = EventGreeting.GoTo("TeamBattle"),
    };

    /// <summary>The stages to clear before players take part; 0 keeps the event closed.</summary>
    public static int ConditionStage => MasterData.instance.teamBattleConfig?.GetValueOrDefault("TB_CONDITION_STAGE")?.tb_value ?? 0;

    public static bool IsUnlocked => ConditionStage != 0 && GlobalDataManager.UserData.userMaxStage >= ConditionStage;

    public static long SecondsLeft(this EventTeamBattleData battle) => battle.rmnTime + battle.packetTime - World.Current.Time.UnixNow;

    public static bool IsOn(this EventTeamBattleData battle) => battle.type == "open" && battle.SecondsLeft() > 0;
}
