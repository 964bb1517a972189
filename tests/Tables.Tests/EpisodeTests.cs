using Zuno.ContentBuilder;
using Zuno.Puzzle;

namespace Zuno.Tables.Tests;

public sealed class EpisodeTests : IDisposable
{
    readonly string output = Directory.CreateTempSubdirectory("zuno").FullName;

    public void Dispose() => Directory.Delete(output, recursive: true);

    [Fact]
    public void TheServerKnowsEveryStageThatIsServed()
    {
        var build = new ContentBuild(ContentTests.RepositoryRoot(), output);
        EpisodeContent.Build(build);
        StageFactContent.Build(build);
        Assert.Equal(0, build.Report());

        var facts = StageFacts.FromFolder(build.Private).stages!;
        Assert.NotEmpty(facts);
        foreach (var stage in facts)
        {
            var level = ThemeFile.Load(Path.Combine(build.Served, $"{stage.episode}.ep")).GetLevel(stage.number)!;
            Assert.Equal(level.star3point, (uint)stage.star3point);
        }
        Assert.Contains("MUSICNOTE", facts.Find(stage => stage is { episode: "Episode1", number: 3 })!.blocks);
    }
}
