namespace Zuno.Protocol;

/// <summary>Asks for the wave event.</summary>
public class ToS_wavescene : ToS_UBase
{
    public List<string>? slotCharCodes;
}

public class ToC_wavescene : ToC_UBase
{
    public string eventCode = "";
    public int waveOrder;
    public string curCharCode = "";
    public long rmnTime;
    public int oldClearStage, lastClearStage, heartInGiftbox, stage_count, heartApplyCount;
    public WaveStage? currentStage;
    public CharacterData? myBuddy;
    public List<CharacterData>? slotCharacters;
    public List<EventReward>? clearStageRewards;
    public List<long>? openRmnTimes;
}

/// <summary>Starts the current stage of the wave.</summary>
public class ToS_wavestart : ToS_UBase
{
    public int index, stage, useGiftHeart;
    public string charCode = "";
    public List<ItemInfo>? boosters;
}

public class ToC_wavestart : ToC_UBase
{
    public int index, stage, skillFailCount, inMysteryBoxEvent, inChurrosEvent, heartInGiftbox;
    public List<ItemInfo>? boosters;
}

/// <summary>Reports an item used during a wave stage; nobody waits for the reply.</summary>
public class ToS_waveproc : ToS_UBase
{
    public int stage;
    public ItemInfo? item;
}

public class ToC_waveproc : ToC_UBase
{
    public WaveStage? stage;
}

/// <summary>Continues a failed wave stage.</summary>
public class ToS_wavecontinue : ToS_stagecontinue
{
    public string eventType = "";
}

public class ToC_wavecontinue : ToC_stagecontinue
{
    public string eventType = "";
}

/// <summary>Reports the end of a wave stage; the reply hands out the next one.</summary>
public class ToS_waveend : ToS_stageresult
{
    public int index;
}

public class ToC_waveend : ToC_stageresult
{
    public EventReward? clearReward;
    public WaveStage? nextStage;
    public CharacterData? finishReward;
}
