namespace Zuno.Protocol;

/// <summary>Asks for what the start popup of a round shows.</summary>
public class ToS_cheerupstageinfo : ToS_UBase
{
    public int roundNo;
    public string charCode = "";
}

public class ToC_cheerupstageinfo : ToC_UBase
{
    public string eventCode = "";
    public int roundNo;
    public CharacterData? roundBuddy;
    public int inMysteryBoxEvnet, heartInGiftbox;
    public List<ItemInfoPopup>? items;
}

/// <summary>Starts or retries a round.</summary>
public class ToS_cheerupstart : ToS_UBase
{
    public int roundNo;
    public string charCode = "";
    public List<ItemInfo>? boosters;
    public bool isRetry, isRetryChance;
}

public class ToC_cheerupstart : ToC_UBase
{
    public string eventCode = "";
    public int roundNo;
    public string charCode = "";
    public List<ItemInfo>? boosters;
    public bool isRetry, isRetryChance;
    public int lastScore, bestScore, mask;
}

/// <summary>Reports an item used during a round; nobody waits for the reply.</summary>
public class ToS_cheerupproc : ToS_UBase
{
    public ItemInfo? item;
}

public class ToC_cheerupproc : ToC_UBase;

/// <summary>Continues a failed round with a product.</summary>
public class ToS_cheerupcontinue : ToS_UBase
{
    public int roundNo;
    public string productCode = "";
}

public class ToC_cheerupcontinue : ToC_UBase
{
    public int continueCnt;
}

/// <summary>Reports the end of a round.</summary>
public class ToS_cheerupend : ToS_stageresult
{
    public string charCode = "";
    public int roundNo, mask;
}

public class ToC_cheerupend : ToC_UBase
{
    public int roundNo, retryCnt;
    public bool isRetryChance;
}
