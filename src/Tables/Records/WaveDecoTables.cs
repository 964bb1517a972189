namespace Zuno.Tables;

/// <summary>A named value or price of the room makeover.</summary>
public sealed class DBWaveDecoConfigData
{
    public string wed_key;
    public int wed_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>What collected characters add to a room makeover, by tier.</summary>
public sealed class DBWaveDecoCollectionData
{
    public string bonuseffect_key;
    public int eff_turn;
    public int eff_turn_grade_1, eff_turn_grade_2, eff_turn_grade_3, eff_turn_grade_4, eff_turn_grade_5;
    public string eff_activept;
    public int eff_activept_grade_1, eff_activept_grade_2, eff_activept_grade_3, eff_activept_grade_4, eff_activept_grade_5;
}

/// <summary>A room makeover that can be started.</summary>
public sealed class DBWaveDecoEventTemplate
{
    public int evtplid;
    public string evtplname;
    public string eventcode;
}

/// <summary>A named value of one room makeover.</summary>
public sealed class DBWaveDecoEventData
{
    public string eventcode;
    public string wed_key;
    public string wed_value;
}

/// <summary>The reward of a finished area.</summary>
public sealed class DBWaveDecoClearRewardData
{
    public string wed_clear_reward;
    public int wed_order;
    public int areaid;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>The stages of a room makeover's step.</summary>
public sealed class DBWaveDecoStageMapData
{
    public string wed_map;
    public int wed_map_order;
    public string wed_episode;
    public string stagemap;
}
