namespace Zuno.Tables.Tests;

public sealed class LocalTablesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zuno").FullName;
    readonly Sqlite database = new() { Writable = true };

    public LocalTablesTests() => database.OpenSqlite(SqliteHelper.GetGamedataDBConnStr(folder));

    public sealed class Score
    {
        public string player;
        public int points;
        public long time;
        public double share;
        public string? note;
    }

    public void Dispose()
    {
        database.CloseSqlite();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void RecordsAreKeptAsTheyAre()
    {
        Assert.False(SqliteHelper.checkTableExist(database, "Score"));
        SqliteHelper.SaveData<Score>(database, [new() { player = "old" }]);
        SqliteHelper.SaveData<Score>(database, [new() { player = @"it''s \n", points = 7, time = 1L << 40, share = 0.5 }, new() { player = "Ann" }]);
        SqliteHelper.CreateTable<Score>(database);
        SqliteHelper.InsertRow(database, new Score { player = "Anna" });

        var scores = SqliteHelper.LoadData<Score>(database);
        Assert.Equal([@"it''s \n", "Ann", "Anna"], scores.Select(static score => score.player));
        Assert.Equal((7, 1L << 40, 0.5, null), (scores[0].points, scores[0].time, scores[0].share, scores[0].note));
        Assert.Single(SqliteHelper.GetRows<Score>(database, "player", "Ann"));
        Assert.Equal(2, SqliteHelper.GetRowsByLike<Score>(database, "player", "Ann%").Count);
        Assert.Equal(7, SqliteHelper.GetInt(database, "Score", "points", "player", @"it''s \n"));
        Assert.Equal(-1, SqliteHelper.GetInt(database, "Score", "points", "player", "nobody"));
    }
}
