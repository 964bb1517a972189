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

        AssertFilled(MasterTables.FromFolder(build.Served));
        AssertFilled(ServerTables.FromFolder(build.Private));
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
