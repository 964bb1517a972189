using System.Text.RegularExpressions;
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
            var level = ThemeFile.loadFromFile(Path.Combine(build.Served, stage.episode)).GetLevel(stage.number)!;
            Assert.Equal(level.star3point, (uint)stage.star3point);
        }
        Assert.Contains("MUSICNOTE", facts.Find(stage => stage is { episode: "Episode1", number: 3 })!.blocks);
    }

    /// <summary>The map is complete, and so is every stage file that an event names.</summary>
    [Fact]
    public void EveryModeHasItsStages()
    {
        var root = ContentTests.RepositoryRoot();
        var build = new ContentBuild(root, output);
        EpisodeContent.Build(build);
        var cells = from file in Directory.GetFiles(Path.Combine(root, "content", "tables"), "*.tsv", SearchOption.AllDirectories)
                    from line in File.ReadLines(file)
                    from cell in line.Split('\t')
                    select Regex.Match(cell, @"^(?:Episode)?((TB|CU|SE|ZNC)\d\d(?:D\d)?)$");
        var named = cells.Where(match => match.Success).Select(match => (match.Groups[1].Value, match.Groups[2].Value)).ToHashSet();
        Assert.Superset(new HashSet<string> { "TB", "CU", "SE", "ZNC" }, named.Select(file => file.Item2).ToHashSet());
        var settings = File.ReadLines(Path.Combine(root, "content", "tables", "PlayData", "start_data.tsv")).Select(static line => line.Split('\t')).ToDictionary(static cells => cells[0], static cells => cells[1]);
        var episodes = int.Parse(settings["episode_max"]);
        Assert.Equal(episodes * EpisodePlace.StagesOfEpisode, int.Parse(settings["stage_max"]));
        foreach (var (name, mode) in named.Append(("0", "0")).Concat(Enumerable.Range(1, episodes).Select(static number => ($"{number}", "map"))))
        {
            var stages = ThemeFile.loadFromFile(Path.Combine(build.Served, "Episode" + name)).levels.Count;
            var wanted = mode switch { "map" => EpisodePlace.StagesOfEpisode, "CU" => 10, "SE" => 14, "ZNC" => stages, _ => 1 };
            Assert.Equal((name, wanted), (name, stages));
        }
    }

    /// <summary>Rows that burst before anybody has seen them go on for ever.</summary>
    [Theory]
    [InlineData("rows top\n#WW#\n#W.#", null)]
    [InlineData("rows top\n#WW#\n#KK#", "the rows of stage 1 are all complete; leave a gap in one")]
    [InlineData("rows bottom\n.WW.\nW..W", null)]
    [InlineData("rows bottom\nKWWK", "the rows of stage 1 are all complete; leave a gap in one")]
    [InlineData("rows top clock\n#W.#\n#.W#", "the rows of stage 1 complete one another; leave a column free in all of them")]
    public void AStageThatPlaysItselfIsRefused(string rows, string? mistake)
    {
        var build = new ContentBuild(output);
        const string NoRuns = "we2_episode\twed_episode\tstagemap\ntext\ttext\ttext\n";
        Write("tables/Wave2EventData/we2_stagemap_data.tsv", NoRuns);
        Write("tables/WaveDecoEventData/wed_stagemap_data.tsv", NoRuns);
        Write("episodes/Episode1.txt", $"stage small\ngoal blocks 9\npieces I2\n\nmap\n#..#\n....\n\n{rows}\n");
        EpisodeContent.Build(build);
        Assert.Equal(mistake == null ? [] : [$"content/episodes/Episode1.txt: {mistake}"], build.Mistakes);

        void Write(string path, string text)
        {
            var file = Path.Combine(build.Sources, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
    }
}
