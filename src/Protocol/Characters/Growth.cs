namespace Zuno.Protocol;

/// <summary>Gives potions and coins to a character.</summary>
public class ToS_buddylevelup : ToS_UBase
{
    public string charCode = "";
    public List<ItemStateData>? useItems;
    public int useCoin;
}

public class ToC_buddylevelup : ToC_UBase
{
    public List<ItemStateData>? potions;
    public CharacterData? myBuddy;
}

/// <summary>Gives potions of one kind to a character.</summary>
public class ToS_buddypotion : ToS_UBase
{
    public string charCode = "", expPotionCode = "";
    public int usedAmount;
}

public class ToC_buddypotion : ToC_UBase
{
    public List<ItemStateData>? potions;
    public CharacterData? myBuddy;
}

/// <summary>Breaks the level limit of a character with coins.</summary>
public class ToS_limitbreakwithcoin : ToS_UBase
{
    public string charCode = "";
}

public class ToC_limitbreakwithcoin : ToC_UBase
{
    public CharacterData? myBuddy;
}

/// <summary>Takes the rewards of complete character sets.</summary>
public class ToS_buddysetreward : ToS_UBase
{
    public List<string>? sets;
}

public class ToC_buddysetreward : ToC_UBase
{
    public List<SetEffectTime>? sets;
}

/// <summary>Upgrades a character.</summary>
public class ToS_buddyupgrade : ToS_UBase
{
    public string charCode = "";
}

public class ToC_buddyupgrade : ToC_UBase
{
    public CharacterData? myBuddy;
}

/// <summary>Exchanges a character.</summary>
public class ToS_charexchange : ToS_UBase
{
    public string charCode = "";
    public int charUID;
    public string exType = "";
}

public class ToC_charexchange : ToC_UBase
{
    public string charCode = "";
    public int charUID;
    public string exType = "";
}

/// <summary>Grants a character, on test accounts.</summary>
public class ToS_newbuddytest : ToS_UBase
{
    public string charCode = "";
}

public class ToC_newbuddytest : ToC_UBase
{
    public CharacterData? myBuddy;
}
