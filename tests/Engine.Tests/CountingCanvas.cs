using System.Numerics;

namespace Zuno.Engine.Tests;

/// <summary>Sees what is drawn without drawing it.</summary>
sealed class CountingCanvas : Canvas
{
    public int Quads { get; private set; }

    /// <summary>The middle of the last picture.</summary>
    public Vector2 Last { get; private set; }

    public override float PixelsPerUnit => 1;

    public override void Quad(Texture texture, (float X, float Y, float Width, float Height) source,
        Vector2 upperLeft, Vector2 upperRight, Vector2 lowerRight, Vector2 lowerLeft, Color top, Color bottom, bool add = false)
    {
        Quads++;
        Last = (upperLeft + upperRight + lowerRight + lowerLeft) / 4;
        Assert.True(float.IsFinite(Last.X + Last.Y));
    }

    public override void PushClip(Rect area) { }

    public override void PopClip() { }
}
