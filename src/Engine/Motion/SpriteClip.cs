using System.Numerics;

namespace Zuno.Engine;

/// <summary>A picture, and how it moves for a while.</summary>
public sealed class SpriteClip
{
    readonly LayerKeys motion;

    internal SpriteClip(Sprite? picture, float length, LayerKeys motion) => (Picture, Length, this.motion) = (picture, length, motion);

    /// <summary>Null shows nothing.</summary>
    public Sprite? Picture { get; }

    public float Length { get; }

    /// <summary>Where the picture stands some seconds after the start, and its opacity.</summary>
    public (Matrix3x2 Place, float Alpha) MomentAt(float time)
    {
        var pose = motion.At(time);
        return (pose.Place, pose.Alpha);
    }
}
