namespace Zuno.Tables;

/// <summary>A named value or price of the amethyst gacha.</summary>
public sealed class DBAmethystGachaConfigData
{
    public string ag_key;
    public int ag_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>An amethyst gacha that can be started.</summary>
public sealed class DBAmethystGachaEventTemplate
{
    public int evtplid;
    public string evtplnmae;
    public string eventcode;
}

/// <summary>A result of the amethyst gacha, with its weight.</summary>
public sealed class DBAmethystGachaData
{
    public string eventcode;
    public string resulttype;
    public string resultcode;
    public int resultcount;
    public int constant;
    public int limit_count;
    public int best_reward;
}
