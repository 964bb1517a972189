namespace Zuno.Protocol;

/// <summary>Asks for the owned characters, their collections and the potions.</summary>
public class ToS_mybuddyscene : ToS_UBase;

public class ToC_mybuddyscene : ToC_UBase
{
    public List<CharacterData>? myBuddy;
    public List<CollectionData>? collection;
    public List<ItemStateData>? potions;
}

/// <summary>Asks for the codes of the owned characters.</summary>
public class ToS_buddylist : ToS_UBase;

public class ToC_buddylist : ToC_UBase
{
    public List<string>? buddyList;
}

/// <summary>Asks for one owned character.</summary>
public class ToS_buddyinfo : ToS_UBase
{
    public string charCode = "";
}

public class ToC_buddyinfo : ToC_UBase
{
    public CharacterData? myBuddy;
}

/// <summary>Sets the playing character.</summary>
public class ToS_buddyinuse : ToS_UBase
{
    public string charCode = "";
}

public class ToC_buddyinuse : ToC_UBase
{
    public CharacterData? myBuddy;
}

/// <summary>Asks for the owned characters for a popup.</summary>
public class ToS_buddypopup : ToS_UBase;

public class ToC_buddypopup : ToC_UBase
{
    public List<CharacterData>? myBuddy;
}
