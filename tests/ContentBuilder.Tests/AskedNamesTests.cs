/*
 * Checks the repository's real content against the names that the source code and the tables ask
 * for. Each test collects what exists and what is asked for, and hands the difference to None,
 * which fails with the whole list. Names from tables come through Cells and Rewards. Names from
 * code come through Asked, which runs a regex over the sources and makes a pattern of each name;
 * as it reads plain text, a call written in another shape isn't seen.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Zuno.ContentBuilder.Art;

namespace Zuno.ContentBuilder.Tests;

/// <summary>Whatever picture, sound or effect the code and the tables ask for by name must have a file.</summary>
public sealed partial class AskedNamesTests
{
    /// <summary>
    /// Has to stand before steps, whose initializer uses it: static fields are set in the order of
    /// the text.
    /// </summary>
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

    /// <summary>Rewards of all tables, as the game names their pictures.</summary>
    [Fact]
    public void PicturesOfRewardsAreThere()
    {
        var pictures = SpriteAtlases.AllPictures(steps).ToHashSet();
        var decorations = Cells("RoomData/room_deco_data", "decocode").Select(static code => ("DECO_ITEM", code));
        var characters = Cells("CharData/char_info_data", "charcode").Select(static code => ("CHAR", code));
        // The cast is needed because tuples are value types, so a sequence of them doesn't convert
        // to a sequence of objects.
        None(Rewards().Concat(decorations).Concat(characters).Distinct().Where(reward => !PicturesOf(reward.Item1, reward.Item2).Any(pictures.Contains)).Cast<object>());
    }

    [Fact]
    public void PicturesOfTheCodeAreThere()
    {
        var pictures = SpriteAtlases.AllPictures(steps).Concat(EffectPieces.AllPictures(steps)).ToList();
        // The packer puts a white dot into every atlas.
        pictures.AddRange(pictures.Select(picture => picture[..(picture.LastIndexOf('/') + 1)] + "white").Distinct().ToList());
        // Code that sets SpriteName gives no atlas, so only the part after the last slash is
        // compared, and any atlas will do. FindSprite names the atlas and is held against whole
        // paths.
        var names = pictures.Select(picture => picture[(picture.LastIndexOf('/') + 1)..]).ToHashSet();
        None(Asked(SpriteName()).Where(name => !names.Any(name.IsMatch)));
        None(Asked(SpritePath()).Where(path => !pictures.Any(path.IsMatch)));
    }

    [Fact]
    public void SoundsOfTheCodeAreThere()
    {
        var sounds = File.ReadLines(Path.Combine(root, "content/sounds/sounds.tsv")).Skip(1).Select(line => line.Split('\t')[0]).ToHashSet();
        // The pattern for switch arms is so general that it is used only on files ending in
        // Sounds.cs.
        None(Asked(Sound()).Concat(Asked(SoundOfTable(), "*Sounds.cs")).Where(name => !sounds.Any(name.IsMatch)));
    }

    [Fact]
    public void EveryFriendPlaysWhatTheCodeAsksFor()
    {
        var figures = Path.Combine(root, "content/figures");
        var common = AnimationsOf("common");
        // The file pattern passes over common.json, whose animations count for every friend.
        None(Directory.GetFiles(figures, "??.json").Select(file => Path.GetFileNameWithoutExtension(file)).SelectMany(friend =>
            Asked(Animation()).Where(name => !AnimationsOf(friend).Concat(common).Any(name.IsMatch)).Select(name => $"{friend} {name}")));

        string[] AnimationsOf(string friend) =>
            [.. JsonDocument.Parse(File.ReadAllText($"{figures}/{friend}.json")).RootElement.GetProperty("animations").EnumerateObject().Select(animation => animation.Name)];
    }

    internal static void None(IEnumerable<object> missing)
    {
        // Joined first, so that one failure shows all missing names; a Regex appears as its
        // pattern, such as ^icon_.+$.
        var all = string.Join('\n', missing);
        Assert.True(all == "", all);
    }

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
        // An unknown column gives -1, which throws at the first row of values, so a renamed column
        // can't pass unnoticed.
        var index = Array.IndexOf(lines[0].Split('\t'), column);
        return lines.Skip(2).Select(line => line.Split('\t')[index]).Where(cell => cell != "");
    }

    /// <summary>Type and code of each reward; in many tables several stand in one row, with numbers behind the names of their columns.
    /// A code that begins with "TUTO_" only leads to another table.</summary>
    static IEnumerable<(string Type, string Code)> Rewards()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(root, "content/tables"), "*.tsv", SearchOption.AllDirectories))
        {
            var lines = TableFile.ReadLines(file);
            var columns = lines[0].Split('\t');
            for (var code = 0; code < columns.Length; code++)
            {
                // Pairs the columns by name: rewardcode3 leads to rewardtype3. A table with codes
                // but no such type column gives -1 and is skipped.
                var type = Array.IndexOf(columns, columns[code].Replace("code", "type"));
                if (!columns[code].StartsWith("rewardcode", StringComparison.Ordinal) || type < 0)
                    continue;
                foreach (var cells in lines.Skip(2).Select(static line => line.Split('\t')).Where(cells => cells[type] != "" && !cells[code].StartsWith("TUTO_", StringComparison.Ordinal)))
                    yield return (cells[type], cells[code]);
            }
        }
    }

    /// <summary>One of them is enough.</summary>
    static string[] PicturesOf(string type, string code)
    {
        code = code.Replace("_APPLY", "");
        // Cut by position: ABCDEFGHIJ would give C_EF_HIJ/ABCDEFGHIJ. A code too short for the
        // slices throws.
        if (type == "CHAR")
            return [$"C_{code[4..6]}_{code[^3..]}/{code}"];
        if (type == "DECO_ITEM")
            return [$"Prefabs/Room/{code[..8]}/{code[..8]}_{code[12..14]}/{code[..8]}_{code[12..14]}/icon_{code}"];
        // For these types the code doesn't matter: RUBY asks for icon_RUBY. As this comes before
        // the HEART_ rule, the type HEART keeps its own picture.
        if (code == "" || type is "HEART" or "RUBY" or "COIN" or "DECO" or "AMETHYST")
            code = type;
        if (code.StartsWith("HEART_", StringComparison.Ordinal))
            code = "HEART_FREE";
        return [$"uicommon/icon_{code}", $"uicommon/icon_btn_{code}", $"uicommon/{code}"];
    }

    static BuildSteps OpenSteps()
    {
        var build = new ContentBuild(root, Path.Combine(root, "build", "nothing"));
        return new(build, BuildState.Load(build));
    }

    internal static string FindRoot()
    {
        // Climbs from the test's output folder to the one with the solution file; without one, the
        // null parent of the topmost folder makes Path.Combine throw.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zuno.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    /// <summary>
    /// Both halves fill the same named group, so Asked gets one name without a slash. The first
    /// takes a whole assigned text, the second each plain branch of a choice: on ? "a" : "b" gives
    /// a and b.
    /// </summary>
    [GeneratedRegex("""SpriteName = \$?"(?<name>[^"]+)";|(?<=SpriteName = [^;$+]*)"(?<name>\w+)(?="(?: :|;))""")]
    private static partial Regex SpriteName();

    /// <summary>
    /// If the name isn't a literal, the second group stays unset and Asked writes {} for it, so
    /// things/{} accepts any picture of that atlas.
    /// </summary>
    [GeneratedRegex("""FindSprite\("([^"]+)", (?:\$?"([^"]+)"\))?""")]
    private static partial Regex SpritePath();

    [GeneratedRegex("""(?:PlaySound|PlayBGM|StopSound|IsPlayingSound|ContainBGM|View\.Sound)\(\$?"([^"]+)"[,)]""")]
    private static partial Regex Sound();

    /// <summary>
    /// The last quote is added separately because a raw string on one line can't end with a quote
    /// of its own.
    /// </summary>
    [GeneratedRegex("""(?:\.Play|setCharacterAnimation)\([^";]*"([A-Z]+\d?)""" + "\"")]
    private static partial Regex Animation();

    [GeneratedRegex("""=> \$?"([^"]+)",""")]
    private static partial Regex SoundOfTable();

    /// <summary>
    /// Finds the gaps of a name that is already escaped: icon_{code} has become icon_\{code\} and
    /// turns into icon_.+, which wants at least one character there.
    /// </summary>
    [GeneratedRegex(@"\\\{[^}]*\\\}")]
    private static partial Regex Hole();
}
