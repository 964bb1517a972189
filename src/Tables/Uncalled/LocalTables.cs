using System.Reflection;

namespace Zuno.Tables;

/// <summary>Keeps records of any class in a database file of the player's device: a table has the name of the class and a column for each public field.</summary>
public static class LocalTables
{
    extension(SqliteHelper)
    {
        /// <param name="dataFolder">Where the player's files are.</param>
        public static string GetGamedataDBConnStr(string dataFolder) => $"URI=file:{dataFolder}/GameData.db";

        /// <summary>A table that is there stays as it is, unless a new one is wanted.</summary>
        public static void CreateTable<T>(Sqlite database, bool force = false)
        {
            if (force)
                DropTable<T>(database);
            var columns = Fields<T>().Select(static field => $"\"{field.Name}\" {ColumnType(field.FieldType)}");
            database.ExecuteNonQuery($"create table if not exists {typeof(T).Name} ({string.Join(", ", columns)})");
        }

        public static void DropTable<T>(Sqlite database) => database.ExecuteNonQuery($"drop table if exists {typeof(T).Name}");

        public static bool checkTableExist(Sqlite database, string tableName)
        {
            using var rows = database.ExecuteQuery("select 1 from sqlite_master where type = 'table' and name = @0", tableName);
            return rows.MoveNext();
        }

        public static void InsertRow<T>(Sqlite database, T record) where T : class => Insert("insert", database, record);

        public static void InsertOrReplace<T>(Sqlite database, T record) where T : class => Insert("insert or replace", database, record);

        /// <summary>Puts these records in the place of all that were there.</summary>
        public static void SaveData<T>(Sqlite database, IEnumerable<T> records) where T : class
        {
            CreateTable<T>(database, force: true);
            foreach (var record in records)
                InsertRow(database, record);
        }

        /// <summary>All records, perhaps none.</summary>
        public static List<T> LoadData<T>(Sqlite database) where T : class => Read<T>(database, "");

        public static List<T> GetRows<T>(Sqlite database, string column, object value) where T : class =>
            Read<T>(database, $" where \"{column}\" = @0", value);

        /// <param name="pattern">% stands for any letters, _ for one.</param>
        public static List<T> GetRowsByLike<T>(Sqlite database, string column, string pattern) where T : class =>
            Read<T>(database, $" where \"{column}\" like @0", pattern);

        /// <summary>A number of the first row that has the value; -1 when there is none.</summary>
        public static int GetInt(Sqlite database, string tableName, string column, string keyColumn, object value)
        {
            using var rows = database.ExecuteQuery($"select \"{column}\" from {tableName} where \"{keyColumn}\" = @0", value);
            return rows.MoveNext() && rows.Current.GetValue(0) is long number ? unchecked((int)number) : -1;
        }
    }

    static void Insert<T>(string how, Sqlite database, T record) where T : class
    {
        var values = Fields<T>().Select(field => field.GetValue(record)).ToArray();
        database.ExecuteNonQuery($"{how} into {typeof(T).Name} values ({string.Join(", ", values.Select(static (_, i) => $"@{i}"))})", values);
    }

    static List<T> Read<T>(Sqlite database, string condition, params ReadOnlySpan<object?> values) where T : class
    {
        var records = new List<T>();
        using var rows = database.ExecuteQuery($"select * from {typeof(T).Name}{condition}", values);
        while (rows.MoveNext())
            records.Add(SqliteHelper.BindRowToClass<T>(rows.Current, convertText: false));
        return records;
    }

    static FieldInfo[] Fields<T>() => typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public);

    static string ColumnType(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 or TypeCode.Int64 => "integer",
        TypeCode.String => "text",
        TypeCode.Single or TypeCode.Double => "real",
        _ => "",
    };
}
