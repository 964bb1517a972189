namespace Zuno.Server;

/// <summary>Items, boosters and potions, by code.</summary>
sealed class Items
{
    /// <summary>The most that a player can hold of one.</summary>
    public const int Max = 99;

    public Dictionary<string, int> Amounts { get; set; } = [];

    /// <summary>What came or went with the present request, which its reply tells.</summary>
    public HashSet<string> Changed { get; } = [];

    public int this[string code]
    {
        get => Amounts.GetValueOrDefault(code);
        set
        {
            Amounts[code] = value;
            Changed.Add(code);
        }
    }
}
