using System.Text.RegularExpressions;
using Zuno.ContentBuilder.Art;

namespace Zuno.ContentBuilder.Tests;

/// <summary>Whatever picture, sound or effect the code and the tables ask for by name must have a file.</summary>
public sealed partial class AskedNamesTests
{
    static readonly string root = FindRoot();
    static readonly BuildSteps steps = OpenSteps();

    /// <summary>Columns of tables that name pictures, and where these are; {0} is the cell.</summary>
    static readonly (string Table, string Column, string Picture)[] pictureColumns =
    [
        ("CharData/skill_data", "icn", "uicommon/{0}"),
        ("PlayData/discount_coupon", "coupon_img", "uicommon/icon_btn_{0}"),
        ("PlayData/episode_reward", "box_img", "uicommon/{0}"),
        ("PlayData/hint_data", "image", "ForLoadingPopup/{0}"),
        ("PlayData/tip_data", "tipcode", "ForLoadingPopup/{0}"),
        ("QuestData/collect_stamps_quest", "rewardicon", "uicommon/{0}"),
        ("QuestData/episode_quest", "icon", "uicommon/{0}"),
    ];

    [Fact]
    public void PicturesOfTablesAreThere()
    {
        var pictures = SpriteAtlases.AllPictures(steps).ToHashSet();
        var asked = pictureColumns.SelectMany(asked => Cells(asked.Table, asked.Column).Select(cell => string.Format(asked.Picture, cell)));
        None(asked.Distinct().Where(picture => !pictures.Contains(picture)));
    }

    [Fact]
    public void PicturesOfTheCodeAreThere()
    {
        var pictures = SpriteAtlases.AllPictures(steps).Concat(EffectPieces.AllPictures(steps)).ToList();
        // The packer puts a white dot into every atlas.
        pictures.AddRange(pictures.Select(picture => picture[..(picture.LastIndexOf('/') + 1)] + "white").Distinct().ToList());
        var names = pictures.Select(picture => picture[(picture.LastIndexOf('/') + 1)..]).ToHashSet();
        None(Asked(SpriteName()).Where(name => !names.Any(name.IsMatch)));
        None(Asked(SpritePath()).Where(path => !pictures.Any(path.IsMatch)));
    }

    [Fact]
    public void SoundsOfTheCodeAreThere()
    {
        var sounds = File.ReadLines(Path.Combine(root, "content/sounds/sounds.tsv")).Skip(1).Select(line => line.Split('\t')[0]).ToHashSet();
        None(Asked(Sound()).Concat(Asked(SoundOfTable(), "*Sounds.cs")).Where(name => !sounds.Any(name.IsMatch)));
    }

    static void None(IEnumerable<object> missing) => Assert.Equal("", string.Join('\n', missing));

    /// <summary>What stands in the code at these places; what is only known at run time may be anything.</summary>
    static List<Regex> Asked(Regex place, string files = "*.cs") =>
        [.. Directory.GetFiles(Path.Combine(root, "src"), files, SearchOption.AllDirectories)
            .SelectMany(file => place.Matches(File.ReadAllText(file)))
            .Select(match => string.Join('/', match.Groups.Values.Skip(1).Select(group => group.Success ? group.Value : "{}")))
            .Where(name => name != "").Distinct()
            .Select(name => new Regex($"^{Hole().Replace(Regex.Escape(name).Replace("}", @"\}"), ".+")}$"))];

    static IEnumerable<string> Cells(string table, string column)
    {
        var lines = TableFile.ReadLines(Path.Combine(root, $"content/tables/{table}.tsv"));
        var index = Array.IndexOf(lines[0].Split('\t'), column);
        return lines.Skip(2).Select(line => line.Split('\t')[index]).Where(cell => cell != "");
    }

    static BuildSteps OpenSteps()
    {
        var build = new ContentBuild(root, Path.Combine(root, "build", "nothing"));
        return new(build, BuildState.Load(build));
    }

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zuno.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    [GeneratedRegex("""SpriteName = \$?"([^"]+)";""")]
    private static partial Regex SpriteName();

    [GeneratedRegex("""FindSprite\("([^"]+)", (?:\$?"([^"]+)"\))?""")]
    private static partial Regex SpritePath();

    [GeneratedRegex("""(?:PlaySound|PlayBGM|StopSound|IsPlayingSound|ContainBGM|View\.Sound)\(\$?"([^"]+)"[,)]""")]
    private static partial Regex Sound();

    [GeneratedRegex("""=> \$?"([^"]+)",""")]
    private static partial Regex SoundOfTable();

    [GeneratedRegex(@"\\\{[^}]*\\\}")]
    private static partial Regex Hole();
}
