using Microsoft.Data.Sqlite;

namespace Zuno.Tables.Tests;

public sealed class RowBindingTests : IDisposable
{
    readonly string path = Path.GetTempFileName();
    readonly Sqlite database = new();

    public sealed class Row
    {
        public string key;
        public int number;
        public bool flag;
        public string text;
        public string noColumn;
    }

    public sealed class LongRow
    {
        public long time;
    }

    public void Dispose()
    {
        database.CloseSqlite();
        File.Delete(path);
    }

    [Theory]
    [InlineData("4294967297", 1)]
    [InlineData("-7", -7)]
    [InlineData("'12'", 0)]
    [InlineData("1.5", 0)]
    [InlineData("null", 0)]
    public void NumberTakesOnlyIntegerCells(string cell, int expected) =>
        Assert.Equal(expected, ReadOne($"'a', {cell}, 0, ''").number);

    [Theory]
    [InlineData(@"'one\ntwo\tthree'", "one\ntwo\tthree")]
    [InlineData("'it''''s it''s'", "it's it's")]
    [InlineData("7", null)]
    [InlineData("null", null)]
    public void TextIsConverted(string cell, string? expected) =>
        Assert.Equal(expected, ReadOne($"'a', 0, 0, {cell}").text);

    [Fact]
    public void ColumnsMatchInAnyCase()
    {
        var row = ReadOne("'a', 0, 2, ''");
        Assert.True(row.flag);
        Assert.Null(row.noColumn);
    }

    [Fact]
    public void TableWithoutRowsIsNull()
    {
        Fill();
        Assert.Null(SqliteHelper.GetTableToList<Row>(database, "t"));
        Assert.Null(SqliteHelper.GetTableToDictionary<string, Row>(database, "t", "key"));
    }

    [Fact]
    public void MapLeavesOutEmptyKeysAndRefusesDoubleOnes()
    {
        Fill("'b', 1, 0, ''", "'', 2, 0, ''", "'a', 3, 0, ''");
        Assert.Equal(["b", "a"], SqliteHelper.GetTableToDictionary<string, Row>(database, "t", "KEY")!.Keys);

        Fill("'a', 1, 0, ''", "'a', 2, 0, ''");
        var error = Assert.Throws<ArgumentException>(() => SqliteHelper.GetTableToDictionary<string, Row>(database, "t", "key"));
        Assert.Equal("An element with same key already exists in the dictionary. Table Name = t , key = a", error.Message);
    }

    [Fact]
    public void IntegerMapReadsNumbersWrittenAsText()
    {
        Fill("'3', 1, 0, ''");
        Assert.Equal([3], SqliteHelper.GetTableToDictionary<int, Row>(database, "t", "key")!.Keys);
        Fill("null, 1, 0, ''");
        Assert.ThrowsAny<Exception>(() => SqliteHelper.GetTableToDictionary<int, Row>(database, "t", "key"));
    }

    [Fact]
    public void AQueryCanBeReadAgain()
    {
        Fill("'a', 1, 0, ''", "'b', 2, 0, ''");
        using var rows = database.ExecuteQuery("select key from t; select number from t where key = @0", "b");
        Assert.True(rows.MoveNext() && rows.MoveNext() && !rows.MoveNext());
        rows.Reset();
        Assert.True(rows.MoveNext());
        Assert.Equal("a", rows.Current.GetString(0));
        Assert.True(rows.NextResult() && rows.MoveNext());
        Assert.Equal(2, rows.Current.GetInt32(0));
    }

    [Fact]
    public void WideNumberFailsOnAnyOtherCell()
    {
        Execute("create table wide (time); insert into wide values (null)");
        var error = Assert.Throws<InvalidDataException>(() => SqliteHelper.GetTableToList<LongRow>(database, "wide"));
        Assert.Equal("invalid type. LongRow.time is Int64. excel data is DBNull", error.Message);
    }

    Row ReadOne(string cells)
    {
        Fill(cells);
        return Assert.Single(SqliteHelper.GetTableToList<Row>(database, "t")!);
    }

    void Fill(params string[] rows) =>
        Execute("drop table if exists t; create table t (KEY, Number, FLAG, text);" + string.Concat(rows.Select(row => $"insert into t values ({row});")));

    void Execute(string statements)
    {
        database.CloseSqlite();
        using (var connection = new SqliteConnection($"Data Source={path};Pooling=False"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = statements;
            command.ExecuteNonQuery();
        }
        database.OpenSqlite("URI=file:" + path);
    }
}
