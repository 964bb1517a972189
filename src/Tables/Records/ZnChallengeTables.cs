namespace Zuno.Tables;

/// <summary>A named value of the brand challenge, or the score of a map.</summary>
public sealed class DBZnChallengeConfigData
{
    public string znc_key;
    public int znc_value;
    public string znc_string;
    public int znc_score;
}

/// <summary>The points of a difficulty.</summary>
public sealed class DBZnChallengeStageScore
{
    public int difficulty;
    public int znc_score;
}

/// <summary>How likely each difficulty is for a stage, in percent.</summary>
public sealed class DBZnChallengeStageRate
{
    public int stage;
    public int rate_difficulty1, rate_difficulty2, rate_difficulty3, rate_difficulty4, rate_difficulty5;
    public int rate_difficulty6, rate_difficulty7;

    /// <param name="difficulty">From 1 on.</param>
    public int this[int difficulty] => difficulty switch
    {
        1 => rate_difficulty1,
        2 => rate_difficulty2,
        3 => rate_difficulty3,
        4 => rate_difficulty4,
        5 => rate_difficulty5,
        6 => rate_difficulty6,
        7 => rate_difficulty7,
        _ => 0,
    };
}

/// <summary>The price of drawing new stages for the nth time.</summary>
public sealed class DBZnChallengeResetRuby
{
    public int count;
    public int ruby;
}

/// <summary>A reward for the rank in the brand challenge.</summary>
public sealed class DBZnChallengeRankReward
{
    public string znc_rank_reward;
    public int znc_order;
    public int rank;
    public int rate;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
}
