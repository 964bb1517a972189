using System.Reflection;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Zuno.Tables;

/// <summary>Fills records from the rows of one query: each public field takes the cell of the column with its name, in any case.</summary>
sealed class RowBinder
{
    const int SmallNumbers = 1024;

    static readonly object[] smallNumbers = [.. Enumerable.Range(0, SmallNumbers).Select(static number => (object)number)];

    readonly Type type;
    readonly bool convertText;
    readonly sqlite3_stmt row;
    readonly int keyColumn;
    readonly (FieldInfo Field, int Column)[] cells;

    /// <param name="keyColumn">The column whose text is kept as <see cref="Key"/>.</param>
    public RowBinder(Type type, SqliteDataReader reader, bool convertText, int keyColumn = -1)
    {
        this.keyColumn = keyColumn;
        this.type = type;
        this.convertText = convertText;
        row = reader.Handle!;
        var columns = new Dictionary<string, int>(reader.FieldCount, StringComparer.OrdinalIgnoreCase);
        for (var i = 0; i < reader.FieldCount; i++)
            columns.TryAdd(reader.GetName(i), i);
        var found = new List<(FieldInfo, int)>(columns.Count);
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (columns.TryGetValue(field.Name, out var column))
                found.Add((field, column));
        }
        cells = [.. found];
    }

    /// <summary>The key's text in the last row, as it stands; null when the record has no text field for it.</summary>
    public string? Key { get; private set; }

    /// <summary>A new record with the current row. A cell of the wrong kind leaves its field at the default.</summary>
    public object Bind()
    {
        Key = null;
        var record = Activator.CreateInstance(type)!;
        foreach (var (field, column) in cells)
        {
            var kind = raw.sqlite3_column_type(row, column);
            if (field.FieldType == typeof(string))
            {
                if (kind == raw.SQLITE_TEXT)
                    field.SetValue(record, Text(column));
            }
            else if (field.FieldType == typeof(int))
            {
                if (kind == raw.SQLITE_INTEGER)
                    field.SetValue(record, Number(column));
            }
            else if (field.FieldType == typeof(bool))
            {
                if (kind == raw.SQLITE_INTEGER)
                    field.SetValue(record, raw.sqlite3_column_int64(row, column) != 0);
            }
            else if (Wide(field.FieldType, kind, column) is { } value)
            {
                field.SetValue(record, value);
            }
            else
            {
                throw new InvalidDataException(
                    $"invalid type. {type.Name}.{field.Name} is {field.FieldType.Name}. excel data is {KindName(kind)}");
            }
        }
        return record;
    }

    /// <summary>The value of a field that must have one of its own kind.</summary>
    object? Wide(Type type, int kind, int column) => (kind, Type.GetTypeCode(type)) switch
    {
        (raw.SQLITE_INTEGER, TypeCode.Int64) => raw.sqlite3_column_int64(row, column),
        (raw.SQLITE_FLOAT, TypeCode.Double) => raw.sqlite3_column_double(row, column),
        (raw.SQLITE_FLOAT, TypeCode.Single) => (float)raw.sqlite3_column_double(row, column),
        _ => null,
    };

    object Number(int column)
    {
        var number = unchecked((int)raw.sqlite3_column_int64(row, column));
        return (uint)number < SmallNumbers ? smallNumbers[number] : number;
    }

    string Text(int column)
    {
        var text = raw.sqlite3_column_text(row, column).utf8_to_string();
        if (column == keyColumn)
            Key = text;
        return convertText && text.AsSpan().IndexOfAny('\\', '\'') >= 0
            ? text.Replace("\\n", "\n").Replace("\\t", "\t").Replace("''", "'")
            : text;
    }

    static string KindName(int kind) => kind switch
    {
        raw.SQLITE_INTEGER => "Int64",
        raw.SQLITE_FLOAT => "Double",
        raw.SQLITE_TEXT => "String",
        raw.SQLITE_NULL => "DBNull",
        _ => "Byte[]",
    };
}
