using Zuno.Engine;

namespace Zuno.ContentBuilder.Tests;

/// <summary>A repository with a handful of drawings, built as often as a test likes.</summary>
sealed class SmallContent : IDisposable
{
    public const string Head = "atlas\tname\tsource\tvariant\twidth\theight\twhere\n";

    readonly string root = Directory.CreateTempSubdirectory("zuno").FullName;

    public SmallContent()
    {
        foreach (var folder in new[] { "art/ui", "art/icons", "art/scenes", "art/pieces", "art/sprites", "strings", "layouts", "sounds" })
            Directory.CreateDirectory(Path.Combine(root, "content", folder));
        Directory.CreateDirectory(Path.Combine(root, "tools/ContentBuilder/Art"));
        // A red square of 8 in a box of 20 x 10, at the left, with a margin of 1.
        Write("art/blocks/red.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10" data-slices="1 2 3 4"><rect x="1" y="1" width="8" height="8" fill="#FF0000"/></svg>""");
        Write("art/sprites/all.tsv", Head + "things\tred\tblocks/red.svg\t-\t20\t10\t\nthings\tblue\tblocks/red.svg\tswap:FF0000>0000FF\t40\t20\t\nother\tred\tblocks/red.svg\tgrey\t20\t10\t\n");
        Write("layouts/styles.xml", """<kit><style name="title" font="44"/><part name="box" text="" width="100"><node><label style="title" text="{text}" size="{width-20} 30"/></node></part></kit>""");
        Write("strings/all.tsv", "key\tKR\tEN\tJP\tTW\tES\twhere\nHELLO\ta\tb\tc\td\te\t\n");
        Write("sounds/sounds.tsv", "name\tkind\tsets\twhere\n");
    }

    public IReadOnlyList<string> Mistakes { get; private set; } = [];

    public void Write(string path, string text)
    {
        var file = Path.Combine(root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Gives false when there was nothing to do.</summary>
    public bool Build(Action<BuildSteps> add)
    {
        var build = new ContentBuild(root);
        var state = BuildState.Load(build);
        if (state.NothingChanged)
            return false;
        var steps = new BuildSteps(build, state);
        add(steps);
        steps.Run();
        state.Save();
        Mistakes = build.Mistakes;
        return true;
    }

    public BuiltinResources Resources(bool highQuality = true) => new(Path.Combine(root, "build/content/builtin"), highQuality);

    public DateTime WrittenAt(string path) => File.GetLastWriteTimeUtc(Path.Combine(root, "build/content", path));

    public void Dispose() => Directory.Delete(root, recursive: true);
}
