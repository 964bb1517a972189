namespace Zuno.Tables;

/// <summary>A named value of the team battle.</summary>
public sealed class TeamBattleConfigData
{
    public string teambattlekey;
    public int tb_value;
}

/// <summary>A named value or reward of one team battle event.</summary>
public sealed class TeamBattleEventData
{
    public string eventcode;
    public string tb_key;
    public int active;
    public string tb_value;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}

/// <summary>A quest of the team battle.</summary>
public sealed class TeamBattleQuestData
{
    public string tb_quest_code;
    public int tb_order;
    public string quest_code;
    public int targetvalue;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
}

/// <summary>A reward for a player's rank.</summary>
public sealed class TeamBattleRankRewardData
{
    public string tb_rank_reward;
    public int tb_order;
    public int rank;
    public int rate;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
}

/// <summary>A reward for a team's rank.</summary>
public sealed class TeamBattleTeamRankRewardData
{
    public string tb_teamrank_reward;
    public int tb_order;
    public int rank;
    public int rate;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
}
