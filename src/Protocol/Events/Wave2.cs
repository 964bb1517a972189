namespace Zuno.Protocol;

/// <summary>Asks for the second wave event.</summary>
public class ToS_wave2scene : ToS_UBase
{
    public List<string>? slotCharCodes;
}

public class ToC_wave2scene : ToC_UBase
{
    public string eventCode = "";
    public long rmnTime;
    public int clearWaveOrder;
    public List<Wave2StageInfo>? waves;
    public int heartApplyCount, heartInGiftbox;
    public CharacterData? myBuddy;
    public List<CharacterData>? slotCharacters;
}

/// <summary>Starts a wave of the second wave event.</summary>
public class ToS_wave2start : ToS_UBase
{
    public string charCode = "";
    public int waveOrder;
    public List<ItemInfo>? boosters;
    public int useGiftHeart;
}

public class ToC_wave2start : ToC_UBase
{
    public string curCharCode = "";
    public int skillFailCount, waveOrder, stageIndex;
    public List<ItemInfo>? boosters;
    public int inMysteryBoxEvent, inChurrosEvent, heartInGiftbox;
}

/// <summary>Reports an item used during such a stage; nobody waits for the reply.</summary>
public class ToS_wave2proc : ToS_UBase
{
    public ItemInfo? item;
}

public class ToC_wave2proc : ToC_UBase;

/// <summary>Continues a failed stage of the second wave event.</summary>
public class ToS_wave2continue : ToS_stagecontinue
{
    public int waveOrder;
}

public class ToC_wave2continue : ToC_stagecontinue
{
    public string curCharCode = "";
    public int skillFailCount;
}

/// <summary>Reports the end of such a stage; the reply hands out the next one.</summary>
public class ToS_wave2end : ToS_stageresult
{
    public int waveOrder, stageIndex;
}

public class ToC_wave2end : ToC_stageresult
{
    public string curCharCode = "";
    public int skillFailCount;
    public WaveStage? nextStageInfo;
    public CharacterData? finishReward;
}
