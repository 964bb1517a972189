namespace Zuno.Protocol;

/// <summary>The badge of the shop button and the packages on offer.</summary>
public class ShopBadge
{
    public bool shopFree, shopNewSale;
    public List<ShopPackageGroups>? packageGroups;
}

/// <summary>A group of packages.</summary>
public class ShopPackageGroups
{
    public string pgGroup = "";
    public int pgGroupOrder;
    public List<ShopPackages>? packages;
}

/// <summary>A package on offer.</summary>
public class ShopPackages
{
    public string pgCode = "";
    public int pgNo;
    /// <summary>"unlimited", or the offer ends after <c>rmnTime</c>.</summary>
    public string buyType = "";
    public long rmnTime;
    public int pgOrder;
    /// <summary>1 on the package that the lobby's button shows.</summary>
    public int pgNotice;
}

/// <summary>One thing that a package brought.</summary>
public class ShopComponents
{
    public string productType = "", productCode = "";
    public int productCount;
}

/// <summary>The goods of the day for an ad.</summary>
public class ShopDailyAdGoods
{
    public string resultType = "", resultCode = "";
    public int resultCount;
}

/// <summary>Goods of the day with their price.</summary>
public class ShopDailyGoods : ShopDailyAdGoods
{
    public int dgNo;
    public string gachaCode = "";
    public int resultTypeKey;
    /// <summary>"COIN", "RUBY", "AMETHYST" or "FREE".</summary>
    public string costType = "";
    public string costCode = "";
    public int costCount;
    public bool soldOut;
}
