using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>The season in the lobby.</summary>
public class SeasonEventData
{
    public string eventCode = "";
    public bool newParticipation, completeFlag;
    public long rmnTime;
    /// <summary>Filled by the client: when the record arrived.</summary>
    [JsonIgnore] public long packetTime;
}

/// <summary>A stage of the season map.</summary>
public class SeasonStageData
{
    public int stage, star;
    public string stageType = "";
    public int clearFlag;
    public List<ItemInfoPopup>? items;
}
