namespace Zuno.Server;

/// <summary>The days on which the player took a gift that comes once a day, and once for a date that comes twice.</summary>
abstract class GiftDays
{
    const int MostDays = 14;

    /// <summary>How many they are.</summary>
    public int Days { get; set; }

    /// <summary>The one on which it was taken last.</summary>
    public int LastDay { get; set; }

    /// <summary>Some before that.</summary>
    public SortedSet<int> Earlier { get; set; } = [];

    public bool Has(int day) => day == LastDay || Earlier.Contains(day);

    public void Add(int day)
    {
        Earlier.Add(LastDay);
        LastDay = day;
        Days++;
        if (Earlier.Count > MostDays)
            Earlier.Remove(Earlier.Min);
    }
}
