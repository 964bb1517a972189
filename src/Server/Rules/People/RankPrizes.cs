using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What a place in a ranking wins.</summary>
/// <param name="Rank">The last place that wins it; 0 where a share of the players does.</param>
/// <param name="Rate">That share, in percent.</param>
readonly record struct RankPrize(int Rank, int Rate, string Type, string Code, int Count)
{
    public EventReward Reward => new() { rewardType = Type, rewardCode = Code, rewardCount = Count };
}

static class RankPrizes
{
    /// <summary>The prize of a place.</summary>
    /// <param name="count">How many took part.</param>
    /// <param name="prizes">The highest first; the last one is for everybody.</param>
    public static RankPrize Find(int rank, int count, IEnumerable<RankPrize> prizes) =>
        prizes.First(prize => prize.Rank > 0 ? rank <= prize.Rank : rank * 100 <= prize.Rate * count);
}
