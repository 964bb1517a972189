using System.Collections;
using Zuno.ContentBuilder;

namespace Zuno.Tables.Tests;

public sealed class ContentTests : IDisposable
{
    readonly string output = Directory.CreateTempSubdirectory("zuno").FullName;

    public void Dispose() => Directory.Delete(output, recursive: true);

    [Fact]
    public void EveryTableOfTheGameLoads()
    {
        var build = new ContentBuild(RepositoryRoot(), output);
        DataContent.Build(build);
        Assert.Equal(0, build.Report());

        var tables = MasterTables.FromFolder(build.Served);
        AssertFilled(tables);
        AssertFilled(ServerTables.FromFolder(build.Private));
        Assert.All(tables.charInfoData.Values, friend => AssertBreaksAreSeen(friend, tables));
    }

    /// <summary>Whoever pays for a limit break reads afterwards that the skill got better.</summary>
    static void AssertBreaksAreSeen(CharInfoData friend, MasterTables tables)
    {
        var texts = Enumerable.Range(0, tables.charGradeData[friend.tier].limitcount + 1).Select(breaks =>
        {
            var (first, second) = friend.GetSkillValueBySkillLevel(breaks);
            return string.Format(tables.stringTable[friend.skillcode + "_DESC"].EN, first, second);
        });
        Assert.Distinct(texts);
    }

    static void AssertFilled(object tables) =>
        Assert.All(TableLoader.TablesOf(tables.GetType()), table =>
            Assert.NotEmpty(Assert.IsAssignableFrom<IEnumerable>(table.Field.GetValue(tables))));

    internal static string RepositoryRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zuno.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
