using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The arena of the team battle: who leads, both rankings, and the way into the next battle.</summary>
public sealed class PanelTeamBattleMain : Component
{
    /// <summary>Whoever gets among the first hundred is congratulated.</summary>
    const int Top = 100;

    public ZNLabel m_timerLabel;
    public TeamArena m_arena;
    public TeamBattleRanking m_ranking;

    /// <summary>What the server told when the scene began; null until the player is in a team.</summary>
    ToC_teambattlescene? scene;
    Routine? arrival;

    static EventTeamBattleData? Battle => TeamBattleEvent.Record.Now;

    bool IsPlayed => scene?.teambattle?.myRanking?.ranking?.score > 0;

    /// <summary>Asks how the battle stands, or first for the player's team. A change of characters needs it too.</summary>
    public void Init()
    {
        if (Battle is not { } battle)
        {
            SceneManager.instance.LeaveUnopened("Episode");
        }
        else if (battle.team != "")
        {
            this.AskToOpen<ToC_teambattlescene>(new ToS_teambattlescene { slotCharCodes = TeamSlots.All() }, SetTeamBattleInfo);
        }
        else
        {
            SceneManager.instance.closeLoadingPopup();
            SetTimer(battle.SecondsLeft);
            PopupManager.instance.Open<PopupTeamSelectUI>().Init(battle.eventCode, team =>
            {
                battle.team = team;
                Init();
            });
        }
    }

    public void onCloseBtn() => EventExit.GoToLobby();

    /// <summary>Without an answer of the server, it asks again.</summary>
    public void onStartBtn()
    {
        if (scene == null)
            Init();
        else
            PopupTeamBattleStart.Again(opened: null, closed: static () => { });
    }

    public void onRewardBtn() => PopupManager.instance.Open<PopupTeamBattleRewardUI>().Init(Battle!.eventCode);

    public void onTipBtn() => PopupManager.instance.Open<PopupTeamBattleTipUI>().Init(Battle!.eventCode);

    public void onTeamInfo()
    {
        if (scene?.teambattle?.scoreInfo is { Count: > 1 } teams)
            PopupManager.instance.Open<PopupTeamBattleInfo>().Init(scene.teamCharcode, teams, IsPlayed);
    }

    protected override void OnStarted()
    {
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        PopupManager.instance.onEscapeAction = onCloseBtn;
        SoundManager.instance.importChallengeSceneSound();
        SceneManager.instance.setLoadingPopupClose(static () => SoundManager.instance.PlayBGM("bgm_cl_home"));
        Init();
    }

    void SetTeamBattleInfo(ToC_teambattlescene reply)
    {
        scene = reply;
        var teams = reply.teambattle?.scoreInfo ?? [];
        var own = teams.Find(team => team.teamCharcode == reply.teamCharcode) ?? new();
        var other = teams.Find(team => team != own) ?? new();
        var count = teams.Sum(static team => team.usercnt);
        m_arena.SetTeamInfo(reply.teamCharcode, other.teamCharcode, IsPlayed, own.avgscore, other.avgscore);
        m_ranking.Init(reply, count, own.usercnt);
        SetTimer(reply.rmnTime);

        var battle = Battle!;
        var (rankBefore, countBefore) = (battle.prevMyRank, battle.invCnt);
        Share(reply, battle, count, own.avgscore);
        SceneManager.instance.closeLoadingPopup();
        StartRoutine(ref arrival, Arrive(rankBefore, countBefore, battle.myRank));
    }

    void SetTimer(long seconds) => m_timerLabel.CountDown(seconds, over: () => EventEnd.Leave(this, TeamBattleStages.Mode.Goodbye, Wait.End(arrival)));

    /// <summary>What the start popup and the end of the next battle go by.</summary>
    static void Share(ToC_teambattlescene reply, EventTeamBattleData battle, int count, long teamScore)
    {
        battle.myRank = reply.teambattle?.myRanking?.ranking?.rank ?? -1;
        (battle.invCnt, battle.teamScore) = (count, teamScore);
        (battle.leftCnt, battle.quest, battle.charData) = (reply.left, reply.quest, reply.myBuddy);
        // Only the first visit after a battle compares.
        battle.prevMyRank = 0;
        var user = GlobalDataManager.UserData;
        (user.playChaData, user.slotCharDataListForStartPacket) = (reply.myBuddy!, reply.slotCharacters);
    }

    /// <summary>Congratulates the player on a new place among the first hundred. The finished quests come after it.</summary>
    /// <param name="before">-1 when this was the first battle; 0 when there was none since the last visit.</param>
    /// <param name="countBefore">How many took part then.</param>
    static IEnumerator<Wait> Arrive(int before, int countBefore, int now)
    {
        if (now is >= 1 and <= Top && before != 0 && (before == -1 || before > now))
            yield return Wait.Over(read => PopupManager.instance.Open<PopupTeamBattleTop100UI>().Init(GlobalDataManager.UserData.userCharCode, before, countBefore, now, read));
        yield return Wait.Run(TeamBattleEnds.ShowQuests());
    }
}
