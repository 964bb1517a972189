namespace Zuno.Protocol;

/// <summary>An owned character.</summary>
public class CharacterData
{
    public string charCode = "";
    public int tierNo, level;
    /// <summary>Experience before and after what produced this record.</summary>
    public int prevExp, exp;
    public int breakCount;
    /// <summary>Unix time.</summary>
    public long acqTime;
    public int levelUpFlag, newFlag, newBreakFlag;
    /// <summary>Coins paid for a duplicate that can't grow further.</summary>
    public int newCoin;
    public string setId = "";
    /// <summary>"Get" when the character was obtained with this reply.</summary>
    public string action = "";
    /// <summary>How many characters of the set the player owns; 7 is all.</summary>
    public int setQty;
}

/// <summary>A set of characters and its reward.</summary>
public class CollectionData
{
    public string setId = "";
    public int tierNo;
    public string skillCode = "";
    /// <summary>0 none, 1 ready, 2 counting down.</summary>
    public int rwdState;
    public int rwdCount, rwdInterval, rmnTime;
    public List<string>? characters;
    /// <summary>Filled by the client: when <c>rmnTime</c> was set.</summary>
    public long updTime;
}

/// <summary>When a set gives its next reward.</summary>
public class SetEffectTime
{
    public string setId = "";
    public int rmnTime;
}
