/*
 * Turns the rows of a SQLite table into typed records by reflection, as a list, a map or a single
 * object. The generic table methods pass their closed collection type to ReadList or
 * ReadDictionary, which TableLoader calls directly with the type of a field. Both query through
 * SelectAll, step to the first row, then let one RowBinder make the records. Nothing is kept
 * between calls.
 */
using System.Collections;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Zuno.Tables;

/// <summary>Reads whole tables into records. A table without rows gives null, not an empty collection.</summary>
public static class SqliteHelper
{
    public static List<T>? GetTableToList<T>(Sqlite? database, string tableName) where T : class =>
        (List<T>?)ReadList(database, tableName, typeof(List<T>));

    /// <typeparam name="TKey">Text or integer.</typeparam>
    public static Dictionary<TKey, T>? GetTableToDictionary<TKey, T>(Sqlite? database, string tableName, string keyColumn)
        where TKey : notnull where T : class =>
        (Dictionary<TKey, T>?)ReadDictionary(database, tableName, keyColumn, typeof(Dictionary<TKey, T>));

    /// <summary>The first row with that value.</summary>
    public static T? GetRow<T>(Sqlite? database, string tableName, string column, string value) where T : class
    {
        using var rows = Open(database).ExecuteQuery($"select * from {tableName} where {column} = @0", value);
        return rows.MoveNext() ? BindRowToClass<T>(rows.Current, convertText: true) : null;
    }

    public static T BindRowToClass<T>(SqliteDataReader row, bool convertText) where T : class =>
        (T)new RowBinder(typeof(T), row, convertText).Bind();

    internal static IList? ReadList(Sqlite? database, string tableName, Type listType)
    {
        using var rows = SelectAll(database, tableName, "invalid table name");
        if (!rows.MoveNext())
            return null;
        // Made once the reader stands on a row, then reused: Bind takes no row because the reader
        // itself moves on.
        var binder = new RowBinder(listType.GenericTypeArguments[0], rows.Current, convertText: true);
        var list = (IList)Activator.CreateInstance(listType)!;
        do
            list.Add(binder.Bind());
        while (rows.MoveNext());
        return list;
    }

    /// <summary>Rows with an empty key are left out; a key that comes twice is an error.</summary>
    internal static IDictionary? ReadDictionary(Sqlite? database, string tableName, string keyColumn, Type mapType)
    {
        if (string.IsNullOrEmpty(keyColumn))
            throw new ArgumentException("invalid keycolumnName");
        using var rows = SelectAll(database, tableName, "invalid tablename");
        if (!rows.MoveNext())
            return null;
        // Looked up only after a first row is found, so a wrong key column in an empty table gives
        // null, not an error.
        var key = rows.Current.GetOrdinal(keyColumn);
        var binder = new RowBinder(mapType.GenericTypeArguments[1], rows.Current, convertText: true, key);
        var textKeys = mapType.GenericTypeArguments[0] == typeof(string);
        var map = (IDictionary)Activator.CreateInstance(mapType)!;
        do
        {
            var record = binder.Bind();
            var cell = binder.Key ?? rows.Current.GetValue(key);
            // continue jumps to the loop's condition, so MoveNext still runs. If every key is
            // empty, the map comes back empty, not null.
            if (cell is "")
                continue;
            // Integer keys are boxed as int, and the untyped Add converts nothing: a map with long
            // keys would be refused.
            var value = textKeys ? (string)cell : (object)ToInteger(cell);
            if (map.Contains(value))
            {
                throw new ArgumentException(
                    $"An element with same key already exists in the dictionary. Table Name = {tableName} , key = {value}");
            }
            map.Add(value, record);
        }
        while (rows.MoveNext());
        return map;
    }

    /// <summary>
    /// A SQLite column can hold mixed types, so a key may arrive as integer, text or real:
    /// 3000000000 throws an overflow, "12" gives 12, and 2.5 rounds to the even 2.
    /// </summary>
    static int ToInteger(object cell) => cell switch
    {
        long number => checked((int)number),
        string text => int.Parse(text, CultureInfo.InvariantCulture),
        double number => Convert.ToInt32(number),
        _ => throw new InvalidCastException("a key is null"),
    };

    static QueryResult SelectAll(Sqlite? database, string tableName, string nameError)
    {
        var open = Open(database);
        if (string.IsNullOrEmpty(tableName))
            throw new ArgumentException(nameError);
        return open.ExecuteQuery($"select * from {tableName}");
    }

    static Sqlite Open(Sqlite? database) => database ?? throw new ArgumentNullException(null, "db connection lost");
}
