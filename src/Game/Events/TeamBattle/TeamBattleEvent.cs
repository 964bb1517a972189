using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Two teams play for the higher average.</summary>
static class TeamBattleEvent
{
    /// <summary>Replies tell the end of a battle to some seconds. Battles end days apart.</summary>
    const int SameEndSeconds = 3_600;

    /// <summary>A finished battle stays known until the next one. Friends among its prizes are told once, and may still wait to be seen.</summary>
    public static readonly LobbyRecord<EventTeamBattleData> Record = new(
        static reply => reply.teambattleInfo is { } told && !(told.type == "reward" && Record!.Now is { type: "reward", rewarded: false }) ? told : Record!.Now,
        static battle => battle.type == "open");

    public static readonly GameEvent Row = new("EV_TEAMBATTLE", Record)
    {
        Enter = EventGreeting.GoTo("TeamBattle"),
        Stages = TeamBattleStages.Mode,
    };

    /// <summary>The stages to clear before players take part; 0 keeps the event closed.</summary>
    public static int ConditionStage => MasterData.instance.teamBattleConfig?.GetValueOrDefault("TB_CONDITION_STAGE")?.tb_value ?? 0;

    public static bool IsUnlocked => ConditionStage != 0 && GlobalDataManager.UserData.userMaxStage >= ConditionStage;

    /// <summary>The player may play one now for nothing.</summary>
    public static bool HasFreeBattle => IsUnlocked && Record.Now is { leftCnt: > 0 } battle && battle.IsOn();

    /// <summary>The result of the last battle, once. The server tells it for some days, so this device remembers when the battle ended whose result was seen.</summary>
    public static EventTeamBattleData? TakeResult()
    {
        if (!IsUnlocked || Record.Now is not { type: "reward", rewarded: false } battle
            || battle is not { teamReward: not null, reward: not null, teamRankReward: not null })
            return null;
        battle.rewarded = true;
        var (preferences, seen) = (World.Current.Services.Preferences, GlobalDataManager.UserData.KeyOf("TeamBattleResult"));
        var end = (int)(battle.rmnTime + battle.packetTime);
        if (Math.Abs(end - preferences.GetInt(seen)) < SameEndSeconds)
            return null;
        preferences.SetInt(seen, end);
        return battle;
    }

    public static bool IsOn(this EventTeamBattleData battle) => battle.type == "open" && battle.SecondsLeft > 0;
}
