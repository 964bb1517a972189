using SkiaSharp;

namespace Zuno.ContentBuilder.Art;

/// <summary>Puts a character at rest together, in the clothes of a costume.</summary>
sealed class FigureComposer
{
    /// <summary>The part of the figure's space that a whole character takes up.</summary>
    public static readonly SKRect Whole = SKRect.Create(-28, -146, 520, 637.3f);

    readonly SvgSource figure;
    readonly SvgSource? costume;
    readonly Drawing drawing = new() { Box = Whole };
    readonly bool onlyHead;
    readonly List<string> waiting = [];
    SvgSource? waitingOf;

    FigureComposer(SvgSource figure, SvgSource? costume, bool onlyHead)
    {
        this.figure = figure;
        this.costume = costume;
        this.onlyHead = onlyHead;
    }

    /// <param name="path">The character's drawing.</param>
    /// <param name="set">A folder of content/costumes; 001 for none.</param>
    /// <param name="faces">The groups to show of those that exclude each other, such as eyes_happy.</param>
    public static Drawing Compose(BuildStep step, string path, string set, string[] faces, bool onlyHead)
    {
        var code = Path.GetFileNameWithoutExtension(path);
        var figure = SvgSource.Open(step, path);
        figure.ShowInstead(faces);
        var costume = set == "001" ? null : SvgSource.Open(step, $"costumes/{set}/{code}.svg");
        var composer = new FigureComposer(figure, costume, onlyHead);
        composer.AddAll([.. Extra.AllOf(FigureCutter.ReadMotions(step, code)).Where(extra => !extra.Hidden)]);
        return composer.drawing;
    }

    void AddAll(List<Extra> extras)
    {
        var hidden = costume is null ? [] : FigureCutter.Words(costume, "data-hide");
        var tints = costume is null ? [] : FigureCutter.Words(costume, "data-tint").ToDictionary(tint => tint.Split(':')[0], tint => SKColor.Parse(tint.Split(':')[1]));
        foreach (var group in figure.Groups)
        {
            var name = SvgSource.Name(group);
            AddClothes("data-under", name);
            if (group.Attribute("display") is null && !hidden.Contains(name) && Shows(name))
                AddPart(name, tints.TryGetValue(name, out var tint) ? tint : null);
            AddClothes("data-over", name);
            foreach (var extra in extras.Where(extra => extra.Over == name && Shows(extra.Parent ?? extra.From)))
            {
                Flush();
                drawing.Add(figure.Only([extra.From]), Whole, extra.Outline());
            }
        }
        Flush();
    }

    void AddPart(string name, SKColor? tint)
    {
        if (tint is null)
        {
            Collect(figure, name);
            return;
        }
        Flush();
        drawing.Add(figure.Only([name]), Whole, tint: tint);
    }

    void AddClothes(string side, string part)
    {
        foreach (var group in costume?.Groups ?? [])
            if (group.Attribute(side)?.Value == part && Shows(group.Attribute("data-parent")?.Value ?? part))
                if (SvgSource.Name(group) is var name && !name.StartsWith("friend", StringComparison.Ordinal))
                    Collect(costume!, name);
    }

    bool Shows(string part) => !onlyHead || part == "head"
        || figure.Groups.FirstOrDefault(group => SvgSource.Name(group) == part)?.Attribute("data-parent")?.Value == "head";

    /// <summary>Neighbours from one file are drawn together, which is much faster.</summary>
    void Collect(SvgSource source, string name)
    {
        if (waitingOf != source)
            Flush();
        waitingOf = source;
        waiting.Add(name);
    }

    void Flush()
    {
        if (waiting.Count > 0)
            drawing.Add(waitingOf!.Only(waiting), Whole);
        waiting.Clear();
    }
}
