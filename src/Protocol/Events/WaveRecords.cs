namespace Zuno.Protocol;

/// <summary>The wave event in the lobby.</summary>
public class WaveEvent : TimedEvent
{
    public bool newParticipation, completeFlag;
    /// <summary>Character type of the speech bubble, or empty.</summary>
    public string charCode = "";
}

/// <summary>The second wave event in the lobby.</summary>
public class Wave2Info : TimedEvent
{
    public bool newParticipation, completeFlag;
    public int clearWaveOrder;
}

/// <summary>The wave-decoration event in the lobby.</summary>
public class WaveDecoEvent : TimedEvent
{
    public bool newParticipation, completeFlag;
    public int waveOrder;
}

/// <summary>A stage of a wave: stage <c>stage</c> of the file <c>episode</c>, at place <c>index</c> from 0.</summary>
public class WaveStage
{
    public string episode = "";
    public int index, stage;
    public string stageType = "";
    public List<ItemInfoPopup>? items;
    public int stage_count;
}

/// <summary>A wave of the second wave event.</summary>
public class Wave2StageInfo
{
    public int waveOrder, clearCount;
    public WaveStage? stageInfo;
}

/// <summary>A stage record of the second wave event that no reply carries.</summary>
public class Wave2StageData
{
    public int stage, star;
    public string stageType = "";
    public int clearFlag;
    public List<ItemInfoPopup>? items;
}

/// <summary>A character set that can fill a bonus slot.</summary>
public class WaveDecoCollection
{
    public string setId = "";
    public int totalLevel, tier;
}
