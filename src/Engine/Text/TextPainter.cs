using System.Numerics;

namespace Zuno.Engine;

/// <summary>A letter of a laid-out text: where its baseline begins, its own colour, and how far it leans.</summary>
readonly record struct PlacedGlyph(Font.Glyph Face, Vector2 Origin, Color? Color, float Slant, int Link);

/// <summary>Draws laid-out letters from the glyph atlas of the window.</summary>
sealed class TextPainter
{
    /// <summary>The letters have changed.</summary>
    public void Forget()
    {
    }

    public void Prepare(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, float size, TextStyle style)
    {
    }

    public void Draw(Canvas canvas, in Matrix3x2 transform, List<PlacedGlyph> glyphs, float size, TextStyle style, Color tint)
    {
    }
}
