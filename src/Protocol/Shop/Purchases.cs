namespace Zuno.Protocol;

/// <summary>Buys goods with a store receipt or, without one, with game currency.</summary>
public class ToS_purchasegoods : ToS_UBase
{
    public string productCode = "", receipt = "";
}

public class ToC_purchasegoods : ToC_UBase
{
    public ZunoProduct? product;
    public SellBonusEvent? rubySaleEvent, coinSaleEvent;
    public SellWaveEvent? waveEvent;
}

/// <summary>Buys discounted goods offered by a mail.</summary>
public class ToS_purchasesalegoods : ToS_UBase
{
    public string productCode = "", receipt = "";
    public int mailId;
}

public class ToC_purchasesalegoods : ToC_UBase
{
    public List<MailBoxData>? gift;
}

/// <summary>Takes a product for a watched ad.</summary>
public class ToS_adwatchforproduct : ToS_UBase
{
    public string productCode = "";
}

public class ToC_adwatchforproduct : ToC_UBase
{
    public SellInfoCoolTime? sellInfo;
}

/// <summary>Asks for the packages of a type.</summary>
public class ToS_packagescene : ToS_UBase
{
    public string packageType = "";
}

public class ToC_packagescene : ToC_UBase
{
    public List<PackageSceneInfo>? packageInfo;
}

/// <summary>Buys a package of that list.</summary>
public class ToS_purchasepackage : ToS_UBase
{
    public string productCode = "", receipt = "";
}

public class ToC_purchasepackage : ToC_UBase
{
    public List<ZunoProduct>? components;
    public List<PackageSceneInfo>? packageInfo;
}
