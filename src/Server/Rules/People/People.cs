namespace Zuno.Server;

/// <summary>The names of the simulated people.</summary>
static class People
{
    static readonly string[] first = ["Mi", "Lu", "To", "Ka", "Ri", "Na", "So", "Be", "Jo", "Ya", "Pi", "Fe", "Ha", "Ne", "Vi", "Do"];
    static readonly string[] second = ["ra", "no", "li", "ta", "mi", "ko", "ru", "sa", "ne", "lo", "vi", "ma"];
    static readonly string[] last = ["", "", "na", "n", "s", "ri", "x", "ko", "77", "lin"];

    /// <summary>At most eight letters, the same each time.</summary>
    /// <param name="number">Whose name it is. Neighbours have different ones.</param>
    public static string Name(int number)
    {
        var mixed = (uint)number * 2_654_435_761;
        return first[number % first.Length] + second[(mixed >> 8) % second.Length] + last[(mixed >> 20) % last.Length];
    }
}
