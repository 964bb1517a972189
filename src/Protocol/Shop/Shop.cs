namespace Zuno.Protocol;

/// <summary>Asks for the packages and the goods of the day.</summary>
public class ToS_shop : ToS_UBase;

public class ToC_shop : ToC_UBase
{
    public List<ShopPackageGroups>? packageGroups;
    public long adCooltime;
    public ShopDailyAdGoods? dailyAdGoods;
    public long dgCooltime;
    public List<ShopDailyGoods>? dailyGoods;
}

/// <summary>Buys a shop package.</summary>
public class ToS_purchaseshoppackage : ToS_UBase
{
    public string pgCode = "";
    public int pgNo;
    public string receipt = "";
}

public class ToC_purchaseshoppackage : ToC_UBase
{
    public List<ShopComponents>? components;
    public List<ShopPackageGroups>? packageGroups;
}

/// <summary>Takes the goods of the day for a watched ad.</summary>
public class ToS_purchaseadgoods : ToS_UBase;

public class ToC_purchaseadgoods : ToC_UBase
{
    public long dgCooltime;
    public ShopDailyAdGoods? receivedGoods;
    public long adCooltime;
    public ShopDailyAdGoods? dailyAdGoods;
}

/// <summary>Buys goods of the day.</summary>
public class ToS_purchasedailygoods : ToS_UBase
{
    public int dgNo;
}

public class ToC_purchasedailygoods : ToC_UBase
{
    public long dgCooltime;
    public ShopDailyGoods? soldGoods;
    public CharacterData? myBuddy;
}
