namespace Zuno.Protocol;

/// <summary>When a product can be bought, or taken for an ad, again.</summary>
public class SellInfoCoolTime
{
    public string productCode = "";
    public int limitCooltime, adCooltime;
    /// <summary>Unix time from which the two count.</summary>
    public long packetTime;
    public int buyCount;
}

/// <summary>A bonus sale of rubies or coins.</summary>
public class SellBonusEvent : TimedEvent;

/// <summary>How often unlimited hearts were bought for the running wave event.</summary>
public class SellWaveEvent
{
    public int heartApplyCount;
}

/// <summary>What was bought.</summary>
public class ZunoProduct
{
    public string productCode = "", productType = "";
    public int count, limitCooltime;
}

/// <summary>A package of the older package list.</summary>
public class PackageSceneInfo
{
    public string code = "", group = "", imgUrl = "";
    public long rmnTime;
}

/// <summary>A package of that list with the characters in it.</summary>
public class PackageInfo
{
    public string code = "", packageType = "";
    public long rmnTime;
    public List<string>? characters;
}

/// <summary>A kind of goods, as an older shop told of it.</summary>
public class GoodsData
{
    public string goodsType = "", desc = "";
}
