using System.Numerics;

namespace Zuno.Engine;

/// <summary>The place of the portrait screen of 640 × 1136 units in a window of any shape.</summary>
public readonly record struct Letterbox
{
    public const float Width = 640;
    public const float Height = 1136;

    public Letterbox(int windowWidth, int windowHeight)
    {
        PixelsPerUnit = MathF.Min(windowWidth / Width, windowHeight / Height);
        PixelWidth = Math.Max(1, (int)MathF.Round(Width * PixelsPerUnit));
        PixelHeight = Math.Max(1, (int)MathF.Round(Height * PixelsPerUnit));
        Left = (windowWidth - PixelWidth) / 2;
        Top = (windowHeight - PixelHeight) / 2;
    }

    /// <summary>The whole screen in design units.</summary>
    public static Rect Screen => new(-Width / 2, -Height / 2, Width, Height);

    public float PixelsPerUnit { get; }

    public int Left { get; }

    public int Top { get; }

    public int PixelWidth { get; }

    public int PixelHeight { get; }

    /// <summary>The point in design units below a pixel of the window.</summary>
    public Vector2 ToScreen(float x, float y) =>
        new((x - Left) / PixelWidth * Width - Width / 2, Height / 2 - (y - Top) / PixelHeight * Height);

    /// <summary>The same below a point told in shares of the window's width and height.</summary>
    public Vector2 ToScreen(Vector2 share) => ToScreen(share.X * (PixelWidth + 2 * Left), share.Y * (PixelHeight + 2 * Top));

    /// <summary>The pixel of the window at a point in design units.</summary>
    public Vector2 ToWindow(Vector2 point) =>
        new(Left + (point.X + Width / 2) / Width * PixelWidth, Top + (Height / 2 - point.Y) / Height * PixelHeight);
}
