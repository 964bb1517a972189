namespace Zuno.Protocol;

/// <summary>A ranking row with the character that stands for the player.</summary>
public class RankBase
{
    public int rank, userId, userType;
    public string snsId = "", userName = "", charCode = "";
}

/// <summary>A row of a ranking by score.</summary>
public class RankData : RankBase
{
    public int score, breakCount;
    public string teamCharCode = "";
}

/// <summary>A row of an event ranking without a character.</summary>
public class EventRankBase
{
    public int rank, userId, userType;
    public string snsId = "", userName = "";
}
