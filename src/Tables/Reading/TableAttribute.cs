namespace Zuno.Tables;

/// <summary>Names the database and the table that fill a field: a list in table order, or a map by its key column.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TableAttribute(string database, string name, string? key = null) : Attribute
{
    public string Name => name;

    public string? Key => key;

    /// <summary>The file name of the database.</summary>
    public string File => FileName(database);

    public static string FileName(string database) => $"[WVQ]{database}.db";
}
