using System.Collections.Concurrent;

namespace Zuno.ContentBuilder.Art;

/// <summary>Makes the atlases of the sprite tables, and those that hold all drawings of a folder under their file names.</summary>
static class SpriteAtlases
{
    const float Scale = 2;

    /// <summary>A picture as high as the screen just fits into the 2,048 pixels that every graphics device takes.</summary>
    const float ScreenScale = 1.75f;

    /// <summary>Folders of drawings that are atlases too; the size of their pictures, if it isn't that of the view box.</summary>
    static readonly (string Folder, string Atlas, int? Size)[] folders = [("ui", "kit", null), ("icons", "icons", 64), ("scenes", "scenes", null)];

    /// <summary>Large pictures that are seen alone: each is a file of its own, read when it shows.</summary>
    static readonly Dictionary<string, float> singles = new()
    {
        ["Textures/ingamebg/Back"] = 1,
        ["Textures/ingamebg/Front"] = 1,
        ["Textures/titlebg"] = ScreenScale,
        ["Textures/episodebg"] = Scale,
        ["scenes"] = ScreenScale,
        ["ForLoadingPopup"] = Scale,
        ["promotion"] = Scale,
        ["notice"] = Scale,
        ["packs"] = Scale,
        ["faces"] = Scale,
        ["app"] = 1,
    };

    /// <summary>Here all pictures are so.</summary>
    const string Rooms = "Prefabs/Room/";

    /// <summary>The names under which layouts find pictures, such as "kit/window".</summary>
    public static IEnumerable<string> AllPictures(BuildSteps steps) =>
        SpriteRow.ReadAll(steps).Concat(DrawingsByFolder(steps)).SelectMany(row => (string[])[$"{row.Atlas}/{row.Name}", $"{row.Atlas}/white"]);

    public static void AddTo(BuildSteps steps)
    {
        foreach (var atlas in SpriteRow.ReadAll(steps).Concat(DrawingsByFolder(steps)).GroupBy(row => row.Atlas))
        {
            var rows = atlas.ToList();
            foreach (var twin in rows.GroupBy(row => row.Name).Where(same => same.Count() > 1).Select(same => same.Last()))
                steps.Mistake(Path.Combine(steps.Sources, twin.File), twin.Line, $"the atlas '{twin.Atlas}' has another '{twin.Name}'");
            var recipe = string.Join('|', rows.Select(row => $"{row.Name} {row.Recipe}"));
            steps.Add($"atlas/{atlas.Key}", recipe, step => Make(step, atlas.Key, rows));
        }
    }

    static void Make(BuildStep step, string atlas, List<SpriteRow> rows)
    {
        var single = singles.TryGetValue(atlas, out var scale);
        if (!single)
            (single, scale) = (atlas.StartsWith(Rooms, StringComparison.Ordinal), Scale);
        // Many names show the same thing: it is drawn once.
        var drawn = new ConcurrentDictionary<string, AtlasPicture>();
        Parallel.ForEach(rows.DistinctBy(row => row.Recipe), row => drawn[row.Recipe] = Draw(step, row, scale));
        var pictures = rows.Select(row => drawn[row.Recipe] with { Name = row.Name }).ToList();
        var writer = new AtlasWriter(step, PlaceOf(atlas), scale);
        if (single)
            writer.WriteSingle(pictures);
        else
            writer.WritePacked(pictures);
        foreach (var picture in drawn.Values)
            picture.Pixels.Dispose();
    }

    /// <summary>What a new player doesn't see at once comes in bundles.</summary>
    static string PlaceOf(string atlas) => atlas == "shortcut_new" ? "bundles/shortcut/shortcut_new" : $"builtin/atlas/{atlas}";

    static AtlasPicture Draw(BuildStep step, SpriteRow row, float scale)
    {
        if (!File.Exists(step.Reading($"art/{row.Source}")))
            throw row.Mistake($"there is no drawing '{row.Source}'");
        return new SpriteDrawer(step, row, scale).Draw();
    }

    static IEnumerable<SpriteRow> DrawingsByFolder(BuildSteps steps)
    {
        foreach (var (folder, atlas, size) in folders)
            foreach (var file in Directory.GetFiles(Path.Combine(steps.Sources, "art", folder), "*.svg").Order(StringComparer.Ordinal))
            {
                var (name, box) = (Path.GetFileNameWithoutExtension(file), SvgSource.SizeOf(file));
                yield return new(atlas, name, $"{folder}/{name}.svg", [], size ?? (int)box.Width, size ?? (int)box.Height, $"art/{folder}/{name}.svg", 0);
            }
    }
}
