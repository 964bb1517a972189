using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>The pass in the lobby; the server counts completed levels.</summary>
public class ZnPassEvent
{
    public int znpassId;
    public long znpassRemainTime;
    public int znpassLevel, znpassPoint;
    /// <summary>0 free, 1 premium.</summary>
    public int znpassType;
    public int premiumPurchaseCount;
    public bool levelReward, isSeasonStart;
    /// <summary>Filled by the client: when the record arrived.</summary>
    [JsonIgnore] public long packetTime;
}

/// <summary>Which rewards of a level were taken.</summary>
public class ZnPassLevelReward
{
    public int level, freeReward, premiumReward;
}

/// <summary>A pass mission, "daily" or "special".</summary>
public class ZnPassMission
{
    public string missionType = "", missionCode = "";
    public int curValue, maxValue;
    public bool isComplete;
}

/// <summary>Pass missions finished by a request.</summary>
public class ZnPassMissionReward
{
    public int znpassLevel, znpassPoint;
    public List<EventReward>? missionReward;
}
