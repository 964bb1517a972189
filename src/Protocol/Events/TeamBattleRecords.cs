namespace Zuno.Protocol;

/// <summary>The team battle in the lobby.</summary>
public class EventTeamBattleData : TimedEvent
{
    /// <summary>"open" while it runs, "reward" when the results are out.</summary>
    public string type = "";
    public int rank, teamRank, invCount, teamInvCount;
    public long score;
    public bool rewarded;
    public string winnerTeam = "";
    public EventReward? teamReward, reward, teamRankReward;
    public string team = "";
    /// <summary>Free battles that are left today.</summary>
    public int leftCnt;

    // The client fills the rest while the game runs.
    public int myRank, invCnt;
    public long teamScore;
    public int beforeScore, prevMyRank;
    public string characterCodeTB_1 = "", characterCodeTB_2 = "";
    public CharacterData? charData;
    public TeamBattleQuest? quest;
    public List<TeamBattleQuest>? endQuestList;
}

/// <summary>The rankings and both teams' scores.</summary>
public class TeamBattle
{
    public List<RankData>? ranking, teamRanking;
    public TeamBattleMyRank? myRanking;
    public List<TeamBattleScore>? scoreInfo;
}

/// <summary>The player's own rows.</summary>
public class TeamBattleMyRank
{
    public RankData? ranking, teamRanking;
}

/// <summary>The score of one team.</summary>
public class TeamBattleScore
{
    public string teamCharcode = "";
    public int usercnt;
    public long avgscore;
}

/// <summary>The progress of a team battle quest.</summary>
public class TeamBattleQuest
{
    public int tbOrder, curValue;
    public EventReward? reward;
}
