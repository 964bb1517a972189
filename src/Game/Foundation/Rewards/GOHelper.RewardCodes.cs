using Zuno.Protocol;

namespace Zuno.Game;

public static partial class GOHelper
{
    /// <summary>Rewards that are drawn and named by their type; they have no code.</summary>
    static readonly HashSet<string> currencies = ["HEART", "HEART_FREE", "RUBY", "COIN", "DECO", "AMETHYST"];

    /// <summary>Unlimited hearts: the code, its short and long text with the number in it, and the seconds.</summary>
    static readonly (string Code, string Short, string Key, int Number, int Seconds)[] unlimitedHearts =
    [
        ("HEART_30M", "30m", "HEART_INFIN_M", 30, 1_800),
        ("HEART_1H", "1h", "HEART_INFIN_H", 1, 3_600),
        ("HEART_2H", "2h", "HEART_INFIN_H", 2, 7_200),
        ("HEART_3H", "3h", "HEART_INFIN_H", 3, 10_800),
        ("HEART_6H", "6h", "HEART_INFIN_H", 6, 21_600),
    ];

    /// <summary>What a code begins with tells the type of the reward.</summary>
    static readonly (string Prefix, string Type)[] rewardTypes =
    [
        ("HEART_APPLY_", "HEART_FREE_APPLY"),
        ("HEART_", "HEART_FREE"),
        ("TICKET_", "TICKET"),
        ("IT_", "ITEM"),
        ("BS_", "BOOST"),
        ("EXP_", "EXP_POTION"),
        ("C_", "CHAR"),
    ];

    public static EventReward GetRewardFromCode(string rewardCode, int cnt)
    {
        foreach (var (prefix, type) in rewardTypes)
        {
            if (rewardCode.StartsWith(prefix, StringComparison.Ordinal))
                return new() { rewardType = type, rewardCode = rewardCode, rewardCount = cnt };
        }
        return new() { rewardType = rewardCode, rewardCount = cnt };
    }

    /// <summary>How long unlimited hearts last, as a short text; empty for all other codes.</summary>
    public static string GetHeartFreeTime(string rewardCode) => Array.Find(unlimitedHearts, hearts => WithoutApply(rewardCode).Contains(hearts.Code)).Short ?? "";

    /// <summary>How long unlimited hearts last, in seconds; 0 for all other codes.</summary>
    public static int Get_HeartFreeTimeSec(string? rewardCode) => Array.Find(unlimitedHearts, hearts => hearts.Code == rewardCode).Seconds;

    /// <summary>Hearts that begin at once look and read like those that wait in the mailbox.</summary>
    static (string Type, string Code) Normalise(string rewardType, string rewardCode) =>
        (rewardType == "HEART_FREE_APPLY" ? "HEART_FREE" : rewardType, rewardCode.Replace("_APPLY", ""));

    static string WithoutApply(string rewardCode) =>
        rewardCode.StartsWith("HEART_APPLY", StringComparison.Ordinal) ? rewardCode.Replace("_APPLY", "") : rewardCode;
}
