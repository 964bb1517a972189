namespace Zuno.Protocol;

/// <summary>Asks for what the start popup of a challenge stage shows.</summary>
public class ToS_zncstageinfo : ToS_UBase
{
    public string episodeName = "";
    public int stage;
    public List<string>? slotCharCodes;
}

public class ToC_zncstageinfo : ToC_UBase
{
    public string episodeName = "";
    public int stage;
    public string curCharCode = "";
    public int heartInGiftbox, clearTicketInGiftbox, inChurrosEvent;
    public CharacterData? myBuddy;
    public List<CharacterData>? slotCharacters;
    public List<ItemInfoPopup>? items;
}

/// <summary>Starts a challenge stage.</summary>
public class ToS_zncstagestart : ToS_UBase
{
    public string charCode = "", episodeName = "";
    public int stage, useGiftHeart;
    public List<ItemInfo>? boosters;
}

public class ToC_zncstagestart : ToC_UBase
{
    public string curCharCode = "";
    public int skillFailCount, heartInGiftbox;
    public List<ItemInfo>? boosters;
    public int inMysteryBoxEvent, inChurrosEvent;
}

/// <summary>Reports an item used during a challenge stage; nobody waits for the reply.</summary>
public class ToS_zncstageproc : ToS_UBase
{
    public ItemInfo? item;
}

public class ToC_zncstageproc : ToC_UBase;

/// <summary>Continues a failed challenge stage.</summary>
public class ToS_zncstagecontinue : ToS_stagecontinue
{
    public string episodeName = "";
}

public class ToC_zncstagecontinue : ToC_stagecontinue
{
    public string curCharCode = "";
    public int skillFailCount;
}

/// <summary>Reports the end of a challenge stage.</summary>
public class ToS_zncstageend : ToS_stageresult
{
    public string episodeName = "";
}

public class ToC_zncstageend : ToC_stageresult
{
    public string curCharCode = "";
    public int skillFailCount;
}
