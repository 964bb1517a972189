using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>One reward: kind, what, how many.</summary>
public class EventReward
{
    public string rewardType = "", rewardCode = "";
    public int rewardCount;
    /// <summary>The friend that it is, when it was booked at once.</summary>
    public CharacterData? friend;
}

/// <summary>The reward for the top floor of a hideout day.</summary>
public class DayClearReward
{
    public string rewardType = "", rewardCode = "";
    public int rewardCount;
}

/// <summary>The reward for linking a social account.</summary>
public class SnsRegReward
{
    public string rewardType = "", rewardCode = "";
    public int rewardCount;
}

/// <summary>What a character's skill brought at login.</summary>
public class SkillReward
{
    public string charCode = "", skillCode = "", itemCode = "";
    public int itemCount;
}

/// <summary>An ad offer with the seconds until it may be watched again.</summary>
public class EventAdBase
{
    public string adCode = "";
    public long coolTime;
    /// <summary>Filled by the client: when the record arrived.</summary>
    [JsonIgnore] public long packetTime;
}
