using System.Numerics;

namespace Zuno.Engine;

/// <summary>Takes what a frame shows, back to front, in design units: origin in the middle of the screen, y up.</summary>
public abstract class Canvas
{
    /// <summary>The pixels that one design unit covers in the window.</summary>
    public abstract float PixelsPerUnit { get; }

    /// <summary>The letters of this window; null where nothing shows.</summary>
    internal virtual GlyphAtlas? Glyphs => null;

    /// <summary>The pictures of this frame so far that filled the screen: each hides all that was drawn before it.</summary>
    internal virtual int Covers => 0;

    /// <summary>Somebody looks on in real time: what opens may come some frames later. Single pictures show it at once.</summary>
    internal virtual bool CanWait => false;

    /// <summary>Counts the textures that were asked for before they were there.</summary>
    internal virtual int Missing => 0;

    /// <summary>Lets a drawable draw itself, if it has to.</summary>
    internal virtual void Draw(Drawable drawable, in Matrix3x2 toWorld, float alpha) => drawable.Draw(this, toWorld, alpha);

    /// <summary>Drops what was drawn so far.</summary>
    internal virtual void Forget() { }

    /// <summary>Starts to read a texture beside the game, so that drawing it later takes no time.</summary>
    public virtual void Prepare(Texture texture) { }

    /// <summary>Draws part of a texture as any quadrilateral. Corners and source corners go upper left, upper right, lower right, lower left.</summary>
    /// <param name="source">The part of the texture, in pixels from its upper left corner.</param>
    /// <param name="add">Adds light instead of covering.</param>
    public abstract void Quad(Texture texture, (float X, float Y, float Width, float Height) source,
        Vector2 upperLeft, Vector2 upperRight, Vector2 lowerRight, Vector2 lowerLeft, Color top, Color bottom, bool add = false);

    /// <summary>Draws only inside this area, and inside the areas that are already in force, until <see cref="PopClip"/>.</summary>
    public abstract void PushClip(Rect area);

    public abstract void PopClip();

    /// <summary>Draws a picture with the middle of its uncut size at the origin of the transform.</summary>
    public void Draw(Sprite sprite, in Matrix3x2 transform, Color tint, bool add = false) =>
        Draw(sprite, sprite.Trimmed, transform, tint, add);

    /// <summary>Draws a picture stretched over an area.</summary>
    public void Draw(Sprite sprite, Rect area, in Matrix3x2 transform, Color tint, bool add = false)
    {
        var (x, y, width, height) = sprite.Source;
        Quad(sprite.Texture, (x, y, width, height),
            Vector2.Transform(new(area.X, area.Top), transform), Vector2.Transform(new(area.Right, area.Top), transform),
            Vector2.Transform(new(area.Right, area.Y), transform), Vector2.Transform(new(area.X, area.Y), transform), tint, tint, add);
    }
}
