namespace Zuno.Game;

/// <summary>How queries select rows. A table that isn't loaded or has no rows gives an empty selection, too: other servers may have none.</summary>
static class TableQueries
{
    /// <summary>Compares a code with a column. A missing one matches nothing.</summary>
    public static bool Is(string? column, string? code) => column != null && column == code;

    /// <summary>The row with that key; null for a missing key, too.</summary>
    public static T? Row<T>(Dictionary<string, T>? table, string? key) where T : class => key == null ? null : table?.GetValueOrDefault(key);

    public static List<T> Rows<T>(List<T>? table, Predicate<T> selects) => table?.FindAll(selects) ?? [];

    /// <summary>The rows by a column that must be filled and unique among them.</summary>
    public static Dictionary<TKey, T> Keyed<TKey, T>(List<T>? table, Func<T, TKey> key, Predicate<T>? selects = null) where TKey : notnull
    {
        var rows = new Dictionary<TKey, T>();
        foreach (var row in table ?? [])
        {
            if (selects == null || selects(row))
                rows.Add(key(row), row);
        }
        return rows;
    }
}
