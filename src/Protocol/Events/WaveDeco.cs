namespace Zuno.Protocol;

/// <summary>Asks for the wave-decoration event.</summary>
public class ToS_wedscene : ToS_UBase;

public class ToC_wedscene : ToC_UBase
{
    public string eventCode = "";
    public long rmnTime;
    public int waveOrder, waveOrderMax;
    public WaveStage? stageInfo;
    public int heartApplyCount, heartInGiftbox;
    public string collectionSlot1 = "", collectionSlot2 = "";
    public List<WaveDecoCollection>? collectionList;
}

/// <summary>Puts character sets into the two bonus slots.</summary>
public class ToS_wedcollection : ToS_UBase
{
    public string collectionSlot1 = "", collectionSlot2 = "";
}

public class ToC_wedcollection : ToC_UBase
{
    public string collectionSlot1 = "", collectionSlot2 = "";
}

/// <summary>Starts the current wave.</summary>
public class ToS_wedstagestart : ToS_UBase
{
    public int waveOrder, useGiftHeart;
}

public class ToC_wedstagestart : ToC_UBase
{
    public int skillFailCount, waveOrder, stageIndex, inMysteryBoxEvent, inChurrosEvent, heartInGiftbox;
}

/// <summary>Continues a failed stage of the wave.</summary>
public class ToS_wedstagecontinue : ToS_stagecontinue
{
    public int waveOrder, stageIndex;
}

public class ToC_wedstagecontinue : ToC_stagecontinue
{
    public int skillFailCount;
}

/// <summary>Reports the end of a stage; the reply hands out the next one.</summary>
public class ToS_wedstageend : ToS_stageresult
{
    public int waveOrder, stageIndex;
}

public class ToC_wedstageend : ToC_stageresult
{
    public int skillFailCount;
    public WaveStage? nextStageInfo;
    public EventReward? finishReward;
}
