using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Plays the clips of one picture of the board.</summary>
sealed class ClipTrack
{
    SpriteClip? clip;
    float time;
    Matrix3x2 place;
    float opacity;

    public bool Playing { get; private set; }

    /// <summary>The picture on show.</summary>
    public Sprite? Picture => clip?.Picture;

    /// <summary>Plays from the start; null shows nothing.</summary>
    public void Play(SpriteClip? next)
    {
        (clip, time, Playing) = (next, 0, next != null);
        Look();
    }

    /// <summary>Returns true when the clip came to its end in this step.</summary>
    public bool Step(float seconds)
    {
        if (!Playing)
            return false;
        time += seconds;
        if (time >= clip!.Length)
            (time, Playing) = (clip.Length, false);
        Look();
        return !Playing;
    }

    public void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (Picture != null)
            canvas.Draw(Picture, place * toWorld, Color.White.WithAlpha(alpha * opacity));
    }

    void Look() => (place, opacity) = clip?.MomentAt(time) ?? default;
}
