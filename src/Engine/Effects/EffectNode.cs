using System.Numerics;

namespace Zuno.Engine;

/// <summary>One layer of one copy of an effect: what code has set on it. The keys of the layer come on top of that.</summary>
public sealed class EffectNode
{
    bool shown;
    TextLayout? layout;
    string? text;
    string? translated;
    Figure? figure;
    EffectTextStyle? style;

    internal EffectNode(Effect effect, int index, string path, LayerData? first)
    {
        Effect = effect;
        Index = index;
        Path = path;
        Place = first?.At ?? Vector2.Zero;
        shown = first?.Off != true;
    }

    public Effect Effect { get; private set; }

    /// <summary>Its name, below those of the layers that it lies in: "Panel_depth/Num_txt".</summary>
    public string Path { get; }

    public Vector2 Place { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Turn { get; set; }

    public float Alpha { get; set; } = 1;

    /// <summary>A key of the string table, or the text itself. Setting it takes the place of the file's text.</summary>
    public string Text { get => text ?? Effect.State.Layers[Index]?.Text ?? ""; set => text = value; }

    /// <summary>Takes the place of the file's picture.</summary>
    public Sprite? Picture { get; set; }

    /// <summary>Takes the place of the file's picture by the name of another one that effects have. Pictures of numbers become texts.</summary>
    public string SpriteName
    {
        get => Picture?.Name ?? "";
        set
        {
            var sources = Effect.Template.Sources;
            if (sources.NumberOf(value) is { } number)
                (Picture, Text, style) = (null, number.Text, number.Style);
            else if ((Picture = sources.FindPicture(value)) == null)
                Log.Warning($"'{Path}' of {Effect.Template.Name} keeps its picture: effects have no '{value}'");
        }
    }

    /// <summary>Takes the place of the picture's width.</summary>
    public float? Width { get; set; }

    /// <summary>Widens the area in which particles are born.</summary>
    public float EmissionScale { get; set; } = 1;

    /// <summary>Showing a layer starts it, with all that lies in it.</summary>
    public bool Shown
    {
        get => shown;
        set
        {
            if (shown == value)
                return;
            shown = value;
            if (value)
                Effect.Begin(this);
        }
    }

    internal int Index { get; }

    /// <summary>When it was shown, on the clock of the layer that it lies in.</summary>
    internal float Since { get; private set; }

    /// <summary>The share of its light that a flash may have; null until it begins.</summary>
    internal float? Flash { get; set; }

    internal EffectNode CopyTo(Effect other)
    {
        var copy = (EffectNode)MemberwiseClone();
        copy.Effect = other;
        copy.layout = null;
        copy.translated = null;
        copy.figure = null;
        return copy;
    }

    internal void Restart(float since)
    {
        Since = since;
        Flash = null;
        translated = null;
        figure?.Restart();
    }

    /// <summary>Shows a text, though the file may have a picture there.</summary>
    internal bool IsText(LayerData data) => style != null || data.Text != null && Picture == null;

    internal void Step(float seconds) => figure?.Step(seconds);

    internal TextLayout LayoutOf(LayerData data)
    {
        var surroundings = Effect.Template.Sources.Surroundings;
        var text = Text;
        if (layout != null && ReferenceEquals(translated, text))
            return layout;
        translated = text;
        var (size, colors) = style ?? data.Style!;
        var room = data.Room ?? 0;
        var shown = surroundings.Translate(text);
        layout ??= new TextLayout { Font = surroundings.FontFor(shown) };
        layout.Font = surroundings.FontFor(shown);
        layout.Text = shown;
        layout.Size = size;
        layout.Style = colors;
        layout.MaxLines = 1;
        layout.Align = data.Align;
        layout.Overflow = data.Room == null ? TextOverflow.ResizeFreely : TextOverflow.Shrink;
        layout.Area = new(data.Align switch { TextAlign.Left => 0, TextAlign.Right => -room, _ => -room / 2 }, -size, room, 2 * size);
        return layout;
    }

    internal Figure? FigureOf(LayerData data)
    {
        if (figure == null && Effect.Template.Sources.FindFriend(data.Figure!) is { } outfit)
        {
            figure = new Figure(outfit, new Random(Index));
            if (data.Play != null)
                figure.Play(data.Play);
            figure.Restart();
        }
        return figure;
    }
}
