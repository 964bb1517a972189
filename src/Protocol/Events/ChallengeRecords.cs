namespace Zuno.Protocol;

/// <summary>The older ranked challenge.</summary>
public class ChallengeInfo
{
    public List<RankData>? ranking;
    public RankData? myRank;
    public List<ChallengeStageInfo>? stages;
}

/// <summary>A stage of the older ranked challenge.</summary>
public class ChallengeStageInfo
{
    public int eventTplId, stage;
    public string stageType = "";
    public int timeLimit, score;
}
