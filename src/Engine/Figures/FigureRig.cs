using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>Everything that the copies of one figure share: its parts, how they hang together, and its animations.</summary>
public sealed class FigureRig
{
    /// <summary>The point on the ground under the middle of every figure, in the drawing's space.</summary>
    static readonly Vector2 Ground = new(256, 472);

    /// <summary>From the drawing's space to the scene's, with the ground in the origin.</summary>
    internal static readonly Matrix3x2 ToScene = new(1, 0, 0, -1, -Ground.X, Ground.Y);

    internal const int Signs = (int)Sign.Light + 1;

    readonly Dictionary<string, FigureMotion> motions = [];
    readonly Dictionary<FigurePart, string> parents = [];

    /// <param name="common">The animations that all figures share.</param>
    /// <param name="own">The figure's parts, its springs, and the animations that it adds and replaces.</param>
    public FigureRig(string name, Atlas pictures, JsonObject common, JsonObject own)
    {
        Name = name;
        All = Add(new("all", 0, Ground));
        Flip = Add(new("flip", 1, new(256, 270)));
        var parts = own["parts"]!.AsArray().Select(part => part!.AsObject()).ToList();
        foreach (var part in parts.Where(part => part["from"] == null))
            AddPicture(FigurePicture.Read(part, pictures));
        Drawn = [.. Parts.Skip(2)];
        foreach (var extra in parts.Where(part => part["from"] != null))
            AddExtra(extra, FigurePicture.Read(extra, pictures));
        Area = Drawn.Where(part => !part.IsShadow).Select(part => AreaOf(part.Pictures[0])).Aggregate((all, area) => all.Union(area));
        foreach (var (part, parent) in parents)
            part.Parent = Require(parent);
        foreach (var (part, swing) in own["swing"]?.AsObject() ?? [])
            Require(part).Swing = FigureSwing.Read(swing!.AsObject());
        Order = [.. Parts.Skip(2).OrderBy(Depth)];
        foreach (var (animation, data) in Merge(common["animations"]!.AsObject(), own["animations"]!.AsObject()))
            motions.Add(animation, new FigureMotion(animation, data, this));
        Rest = [.. Parts.SelectMany(part => Enum.GetValues<Sign>().Take(Signs).Select(sign =>
            KeyLine.Adds(sign) || sign == Sign.Alpha && part.Hidden ? 0f : 1f))];
    }

    public string Name { get; }

    /// <summary>What the figure covers while it stands still, without its shadow: around the ground below it.</summary>
    public Rect Area { get; }

    public IReadOnlyCollection<string> Animations => motions.Keys;

    /// <summary>Every part by its index, beginning with the whole figure and its flip.</summary>
    internal List<FigurePart> Parts { get; } = [];

    internal FigurePart All { get; }

    internal FigurePart Flip { get; }

    /// <summary>The parts with a place of their own in the drawing order, back to front.</summary>
    internal FigurePart[] Drawn { get; }

    /// <summary>The parts that are seen, each after the one that it hangs on.</summary>
    internal FigurePart[] Order { get; }

    /// <summary>The pose in which nothing moves.</summary>
    internal float[] Rest { get; }

    internal FigureMotion? FindMotion(string name) => motions.GetValueOrDefault(name);

    /// <summary>Finds a part by its name or by the name of one of its pictures.</summary>
    internal FigurePart? FindPart(string name) =>
        Parts.Find(part => part.Name == name) ?? Parts.Find(part => part.Pictures.Exists(picture => picture.Name == name));

    internal FigurePart Require(string name) => FindPart(name) ?? throw new FormatException($"{Name} has no part '{name}'");

    /// <summary>The parts that a line of an animation is for. Those that the figure lacks are skipped.</summary>
    internal IEnumerable<(FigurePart Part, bool Mirrored)> Resolve(string target)
    {
        string[] names = target switch
        {
            "arms" => ["armL", "armR"],
            "ears" => ["earL", "earR"],
            "legs" => ["legL", "legR"],
            "face" => ["eyes", "mouth", "nose"],
            _ => [target],
        };
        foreach (var name in names)
        {
            if (Parts.Find(part => part.Name == name) is { } part)
                yield return (part, names.Length == 2 && name == names[1]);
        }
    }

    static Rect AreaOf(FigurePicture picture) =>
        new(picture.UpperLeft.X - Ground.X, Ground.Y - picture.UpperLeft.Y - picture.Size.Y, picture.Size.X, picture.Size.Y);

    static int Depth(FigurePart part) => part.Parent == null ? 0 : 1 + Depth(part.Parent);

    FigurePart Add(FigurePart part)
    {
        Parts.Add(part);
        return part;
    }

    void AddPicture(FigurePicture picture)
    {
        // Eyes and mouth are one part with several pictures.
        var name = picture.Name.Split('_')[0];
        if (Parts.Find(part => part.Name == name) is not { } part)
        {
            part = Add(new(name, Parts.Count, picture.Pivot ?? throw new FormatException($"{Name}: {picture.Name} has no pivot"))
            {
                Hangs = picture.Parent switch { null => FigureLink.Whole, "body" => FigureLink.Loose, _ => FigureLink.Fixed },
            });
            if (picture.Parent != null)
                parents.Add(part, picture.Parent);
        }
        part.Pictures.Add(picture);
    }

    void AddExtra(JsonObject data, FigurePicture picture)
    {
        var from = (string)data["from"]!;
        var onGround = picture.Parent == "ground";
        var part = Add(new(picture.Name, Parts.Count, picture.Pivot!.Value)
        {
            Hangs = onGround ? FigureLink.Ground : FigureLink.Fixed,
            Hidden = (bool?)data["hidden"] ?? false,
        });
        if (!onGround)
            parents.Add(part, picture.Parent ?? from);
        part.Pictures.Add(picture);
        Require((string?)data["over"] ?? from).Extras.Add(part);
    }

    static IEnumerable<(string, JsonObject)> Merge(JsonObject common, JsonObject own)
    {
        foreach (var name in common.Select(entry => entry.Key).Union(own.Select(entry => entry.Key)))
        {
            var merged = common[name]?.DeepClone().AsObject() ?? [];
            foreach (var (line, value) in own[name]?.AsObject() ?? [])
                merged[line] = value?.DeepClone();
            yield return (name, merged);
        }
    }
}
