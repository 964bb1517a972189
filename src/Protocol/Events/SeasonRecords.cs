namespace Zuno.Protocol;

/// <summary>The season in the lobby.</summary>
public class SeasonEventData : TimedEvent
{
    public bool newParticipation, completeFlag;
}

/// <summary>A stage of the season map.</summary>
public class SeasonStageData
{
    public int stage, star;
    public string stageType = "";
    public int clearFlag;
    public List<ItemInfoPopup>? items;
}
