/*
 * Finds the fields marked with TableAttribute by reflection and sets each to the list or map read
 * from its table. LoadFolder opens the files that those fields name, hands them to Load and closes
 * them again, while a direct caller of Load opens and closes its databases itself.
 */
using System.Reflection;

namespace Zuno.Tables;

/// <summary>Fills every field of an object that names a table.</summary>
public static class TableLoader
{
    public static IEnumerable<(FieldInfo Field, TableAttribute Table)> TablesOf(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.GetCustomAttribute<TableAttribute>() is { } table)
                yield return (field, table);
        }
    }

    /// <param name="databases">The open databases by file name.</param>
    public static void Load(object tables, IReadOnlyDictionary<string, Sqlite> databases)
    {
        foreach (var (field, table) in TablesOf(tables.GetType()))
        {
            var database = databases[table.File];
            // A null key picks the list. A table without rows sets the field to null, replacing
            // what it held.
            field.SetValue(tables, table.Key == null
                ? SqliteHelper.ReadList(database, table.Name, field.FieldType)
                : SqliteHelper.ReadDictionary(database, table.Name, table.Key, field.FieldType));
        }
    }

    /// <summary>The same, from the database files of a folder.</summary>
    public static void LoadFolder(object tables, string folder)
    {
        var databases = new Dictionary<string, Sqlite>();
        try
        {
            foreach (var (_, table) in TablesOf(tables.GetType()))
            {
                if (databases.ContainsKey(table.File))
                    continue;
                // Stored before it is opened, so the finally block closes it even if a later step
                // throws. A file that doesn't open surfaces in Load, at its first query.
                var database = databases[table.File] = new Sqlite();
                database.OpenSqlite($"URI=file:{Path.Combine(folder, table.File)}");
            }
            Load(tables, databases);
        }
        finally
        {
            foreach (var database in databases.Values)
                database.CloseSqlite();
        }
    }
}
