namespace Zuno.Tables;

/// <summary>A named value or price of the wave party.</summary>
public sealed class DBWaveConfig
{
    public string we_key;
    public int we_value;
    public string costtype;
    public string costcode;
    public int costcount;
    public string desc;
}

/// <summary>A named value of one wave party.</summary>
public sealed class DBWaveEvent
{
    public string eventcode;
    public string we_key;
    public string we_value;
    public string desc;
}

/// <summary>A reward for stages cleared in a wave party.</summary>
public sealed class DBWaveStageReward
{
    public string we_stage_reward;
    public int we_order;
    public int we_stage_need;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string desc;
}

/// <summary>A reward for a whole wave.</summary>
public sealed class DBWaveClearReward
{
    public string we_clear_reward;
    public int we_order;
    public string rewardcode;
    public int rewardcount;
    public string desc;
}

/// <summary>A named value or price of the jigsaw event.</summary>
public sealed class DBWave2ConfigData
{
    public string we2_key;
    public int we2_value;
    public string costtype;
    public string costcode;
    public int costcount;
}

/// <summary>A named value of one jigsaw event.</summary>
public sealed class DBWave2EventData
{
    public string eventcode;
    public string we2_key;
    public string we2_value;
}

/// <summary>The reward of a finished jigsaw.</summary>
public sealed class DBWave2ClearRewardData
{
    public string we2_clear_reward;
    public int we2_order;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>A piece of the jigsaw and its stages.</summary>
public sealed class DBWave2StageMapData
{
    public string we2_map;
    public int we2_map_order;
    public string chartype;
    public int we2_puzzle_x;
    public int we2_puzzle_y;
    public string we2_episode;
    public string stagemap;
}
