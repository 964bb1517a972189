using System.Numerics;

namespace Zuno.Engine;

/// <summary>Pictures in turn, and how they move meanwhile.</summary>
public sealed class SpriteClip
{
    internal SpriteClip(string name, Sprite[] frames, float frameSeconds, LayerKeys motion, float length, bool loops)
    {
        (Name, Frames, FrameSeconds, Motion, Length, Loops) = (name, frames, frameSeconds, motion, length, loops);
    }

    public string Name { get; }

    /// <summary>Empty shows nothing.</summary>
    public IReadOnlyList<Sprite> Frames { get; }

    public float FrameSeconds { get; }

    public float Length { get; }

    public bool Loops { get; }

    internal LayerKeys Motion { get; }

    /// <summary>What shows some seconds after the start: the picture, where it stands, and its opacity.</summary>
    public (Sprite? Picture, Matrix3x2 Place, float Alpha) MomentAt(float time)
    {
        var pose = Motion.At(time);
        return (At(time), pose.Place, pose.Alpha);
    }

    internal Sprite? At(float time) => Frames.Count == 0 ? null
        : Frames.Count == 1 || FrameSeconds <= 0 ? Frames[0]
        : Frames[Loops ? (int)(time / FrameSeconds) % Frames.Count : Math.Min((int)(time / FrameSeconds), Frames.Count - 1)];
}
