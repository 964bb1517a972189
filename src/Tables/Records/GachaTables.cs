namespace Zuno.Tables;

/// <summary>The draw list behind a named use.</summary>
public sealed class GachaConfigData
{
    public string gacha_key;
    public string gacha_code;
}

/// <summary>A kind of result that a draw can give, with its weight.</summary>
public sealed class GachaInfoData
{
    public string gachacode;
    public string resulttype;
    public int constant;
}

/// <summary>The price of a draw.</summary>
public sealed class GachaPriceData
{
    public string gachacode;
    public string selltype;
    public int sellcount;
}

/// <summary>A result of the limited draw.</summary>
public sealed class GachaData
{
    public string gachacode;
    public string resulttype;
    public string resultcode;
    public int resultcount;
    public int constant;
}

/// <summary>A prize of the random box on the board, with its weight.</summary>
public sealed class RandomBoxData
{
    public string gachacode;
    public string resulttype;
    public string resultcode;
    public int resultcount;
    public int constant;
}

/// <summary>A gift of a daily list: <c>group</c> is the day, wheel slot or deal.</summary>
public sealed class DBAttendData
{
    public string gachacode;
    public int group;
    public string resulttype;
    public string resultcode;
    public int resultcount;
    public int constant;
}

/// <summary>A prize of the daily character box.</summary>
public sealed class ZnBoxData
{
    public string gachacode;
    public string resulttype;
    public string resultcode;
    public int resultcount;
    public int constant;
}
