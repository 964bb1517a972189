namespace Zuno.Protocol;

/// <summary>The spin event in the lobby.</summary>
public class LoginEventData : Timed
{
    public int progCount, completeFlag;
    public long cooltime;
}

/// <summary>A slot of the wheel.</summary>
public class Roulette
{
    public string rewardType = "", rewardCode = "";
    public int rewardCount;
    public string icon = "";
}

/// <summary>The way to the reward for many spins.</summary>
public class EventProc
{
    public int procCount, max;
    public string rewardType = "", rewardCode = "";
    public int rewardCount;
    /// <summary>1 reward waiting, 2 reward taken.</summary>
    public int completeFlag;
}
