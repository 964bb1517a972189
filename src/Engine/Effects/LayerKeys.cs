using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>What the keys of a layer say at one moment.</summary>
struct LayerPose
{
    public Vector2 Shift;
    public float Turn;
    public Vector2 Size;
    public float Alpha;
    /// <summary>The share of the picture that is seen, from the left.</summary>
    public float Part;
    public Color Tint;

    public readonly Matrix3x2 Place =>
        Matrix3x2.CreateScale(Size) * Matrix3x2.CreateRotation(Turn * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(Shift);

    public static readonly LayerPose Rest = new() { Size = Vector2.One, Alpha = 1, Part = 1, Tint = Color.White };
}

/// <summary>The keys of a layer; several lines add up or multiply.</summary>
sealed class LayerKeys
{
    static readonly Sign[] signs = Enum.GetValues<Sign>();

    readonly (KeyLine Line, (Sign Sign, Curve Curve)[] Curves)[] lines;

    /// <param name="keys">One line or a list of them; null for none.</param>
    /// <param name="loop">The length of the loop that the layer lies in; 0 for none.</param>
    public LayerKeys(JsonNode? keys, float loop)
    {
        var texts = keys switch
        {
            null => [],
            JsonArray list => list.Select(text => (string)text!),
            _ => [(string)keys!],
        };
        lines = [.. texts.Select(text => new KeyLine(text, loop)).Select(line =>
            (line, signs.Where(sign => line[sign] != null).Select(sign => (sign, line[sign]!.Value)).ToArray()))];
    }

    /// <summary>The words in the keys, each with its time.</summary>
    public IEnumerable<(float Time, string Word)> Words => lines.SelectMany(line => line.Line.Words);

    public LayerPose At(float time)
    {
        var pose = LayerPose.Rest;
        foreach (var (line, curves) in lines)
        {
            var local = time;
            if (!line.Span.TryLocal(ref local))
                continue;
            foreach (var (sign, curve) in curves)
                Apply(ref pose, sign, curve.At(local));
        }
        return pose;
    }

    static void Apply(ref LayerPose pose, Sign sign, float value)
    {
        switch (sign)
        {
            case Sign.X: pose.Shift.X += value; break;
            case Sign.Y: pose.Shift.Y += value; break;
            case Sign.Turn: pose.Turn += value; break;
            case Sign.Width: pose.Size.X *= value; break;
            case Sign.Height: pose.Size.Y *= value; break;
            case Sign.Size: pose.Size *= value; break;
            case Sign.Alpha: pose.Alpha *= value; break;
            case Sign.Part: pose.Part *= value; break;
            case Sign.Red: pose.Tint = pose.Tint with { R = pose.Tint.R * value }; break;
            case Sign.Green: pose.Tint = pose.Tint with { G = pose.Tint.G * value }; break;
            case Sign.Blue: pose.Tint = pose.Tint with { B = pose.Tint.B * value }; break;
        }
    }
}
