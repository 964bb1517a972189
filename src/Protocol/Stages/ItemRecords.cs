namespace Zuno.Protocol;

/// <summary>An item, booster or potion and how many: in a request what is used, in a reply all that the player has.</summary>
public class ItemInfo
{
    public string itemCode = "";
    public int itemAmount;
}

/// <summary>An item that a stage offers.</summary>
public class ItemInfoPopup : ItemInfo
{
    /// <summary>Not 0 when the stage lets the player use it.</summary>
    public int useFlag;
}

/// <summary>An owned item or potion.</summary>
public class ItemStateData : ItemInfo;
