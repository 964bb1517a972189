namespace Zuno.Bench.Days;

/// <summary>What came in altogether from each part of the game.</summary>
sealed class Sources
{
    readonly Dictionary<string, (int Coins, int Rubies, int Friends)> sums = [];
    (int Coins, int Rubies, int Friends) booked;

    public IEnumerable<string> Names => sums.Keys;

    public (int Coins, int Rubies, int Friends) this[string source] => sums.GetValueOrDefault(source);

    /// <summary>Takes the present totals; what they have grown by is the source's.</summary>
    public void Book(string source, int coins, int rubies, int friends)
    {
        var sum = this[source];
        sums[source] = (sum.Coins + coins - booked.Coins, sum.Rubies + rubies - booked.Rubies, sum.Friends + friends - booked.Friends);
        booked = (coins, rubies, friends);
    }
}
