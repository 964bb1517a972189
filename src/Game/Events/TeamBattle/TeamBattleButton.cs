using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The team battle in the lobby: locked, running, or in its last hour. It stays for some minutes after the end.</summary>
public sealed class TeamBattleButton : Component, ISpecialEventButton
{
    const int HurrySeconds = 3_600, StaySeconds = 300;

    Routine? teamBattleHurryUp, teamBattleReward, teamBattleEnd;

    public void Show(ToC_lounge reply) => showTeamBattleIcon(reply.teambattleInfo);

    public void onTeamBattleBtn()
    {
        if (TeamBattleEvent.Record.Now is not { } battle)
            return;
        if (!TeamBattleEvent.IsUnlocked)
            Message.Tell("TB_LOCK_START", TeamBattleEvent.ConditionStage);
        else if (battle.IsOn())
            GameEvents.Current.Enter(TeamBattleEvent.Row.Key);
        else
            Message.Tell(battle.rank == -1 || battle.rewarded ? "ERROR_EVENT_END" : "TB_LOCK_END_02");
    }

    void showTeamBattleIcon(EventTeamBattleData? battle)
    {
        teamBattleHurryUp?.Stop();
        teamBattleReward?.Stop();
        teamBattleEnd?.Stop();
        Object.Active = false;
        if (battle == null)
            return;
        var left = battle.SecondsLeft;
        Object.Active = TeamBattleEvent.IsUnlocked ? left > -StaySeconds : battle.IsOn();
        if (!Object.Active)
            return;
        ShowState(!TeamBattleEvent.IsUnlocked ? "Event_lock" : battle.IsOn() && left < HurrySeconds ? "Event_end" : "Event_start");
        ShowText(battle);
        if (TeamBattleEvent.IsUnlocked && left >= HurrySeconds)
            After(left - HurrySeconds, ref teamBattleHurryUp, () => ShowState("Event_end"));
        if (left > 0)
            After(left, ref teamBattleReward, TeamBattleEvent.IsUnlocked ? () => showTeamBattleIcon(battle) : showOffTeamBattleIcon);
        else
            After(left + StaySeconds, ref teamBattleEnd, showOffTeamBattleIcon);
    }

    void showOffTeamBattleIcon() => EventColumn.Remove(this);

    void After(long seconds, ref Routine? running, Action then) =>
        this.Restart(ref running, Countdown.timeCheck(World.Time.UnixNow, seconds, null, then));

    void ShowState(string name)
    {
        foreach (var state in (ReadOnlySpan<string>)["Event_lock", "Event_start", "Event_end"])
            Object.Find(state)!.Active = state == name;
    }

    /// <summary>The player's place, once there is one.</summary>
    void ShowText(EventTeamBattleData battle)
    {
        var text = Object.Find("TXT/txt")!.Get<ZNLabel>()!;
        if (battle.SecondsLeft <= 0)
            text.SetKey("TB_ICN_FLOATING_END");
        else if (TeamBattleEvent.IsUnlocked && battle is { team: not "", score: not 0 })
            GOHelper.SetTeamBattleRank(text, battle.rank, battle.invCount);
        else
            text.SetKey("TB_ICN_FLOATING_NM");
    }
}
