namespace Zuno.Protocol;

/// <summary>Asks for what the start popup of the gun stage shows.</summary>
public class ToS_qygunstageinfo : ToS_UBase
{
    public string eventType = "";
    public List<string>? slotCharCodes;
}

public class ToC_qygunstageinfo : ToC_UBase
{
    public string eventType = "";
    public int realStage, score, star;
    public string curCharCode = "", stageType = "";
    public int heartInGiftbox, inMysteryBoxEvent, inChurrosEvent;
    public CharacterData? myBuddy;
    public List<ItemInfoPopup>? items;
    public List<CharacterData>? slotCharacters;
}

/// <summary>Starts the gun stage.</summary>
public class ToS_qygunstart : ToS_UBase
{
    public string eventType = "", charCode = "";
    public int useGiftHeart;
    public List<ItemInfo>? boosters;
}

public class ToC_qygunstart : ToC_UBase
{
    public string eventType = "";
    public int realStage, skillFailCount, inMysteryBoxEvent, inChurrosEvent, heartInGiftbox;
    public List<ItemInfo>? boosters;
}

/// <summary>Reports an item used during the gun stage; nobody waits for the reply.</summary>
public class ToS_qygunproc : ToS_UBase
{
    public string eventType = "";
    public ItemInfo? item;
}

public class ToC_qygunproc : ToC_UBase
{
    public string eventType = "";
    public int realStage;
}

/// <summary>Continues a failed gun stage.</summary>
public class ToS_qyguncontinue : ToS_stagecontinue
{
    public string eventType = "";
}

public class ToC_qyguncontinue : ToC_stagecontinue
{
    public string eventType = "";
    public int realStage;
}

/// <summary>Reports the end of the gun stage.</summary>
public class ToS_qygunend : ToS_stageresult
{
    public string eventType = "";
}

public class ToC_qygunend : ToC_UBase
{
    public string eventType = "";
    public int realStage, stopFlag, missionFlag, causeOfFail, score, star, gun;
    public CharacterData? myBuddy;
}
