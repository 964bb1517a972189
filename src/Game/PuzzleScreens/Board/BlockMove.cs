using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A move of a block's picture. The rules have moved the block already; only its looks are on the way.</summary>
abstract class BlockMove(float seconds)
{
    float time;

    /// <summary>The block passes over the others.</summary>
    public virtual bool Raises => false;

    /// <summary>The block comes out of the top of this height, not of the board; null for the board's edge.</summary>
    public float? CutAt { get; init; }

    /// <summary>The number on the block shows when it has arrived.</summary>
    public bool HidesCount { get; init; }

    /// <summary>Seconds before it begins.</summary>
    public float Delay { private get; init; }

    /// <summary>Returns true at the end.</summary>
    public bool Step(BlockPicture picture, float step)
    {
        time += step;
        var share = seconds <= 0 ? 1 : Math.Clamp((time - Delay) / seconds, 0, 1);
        Show(picture, share);
        return share >= 1;
    }

    public abstract void Show(BlockPicture picture, float share);
}

/// <summary>Straight to another place.</summary>
/// <param name="over">Above the other blocks.</param>
sealed class Glide(Vector2 from, Vector2 to, float seconds, Ease ease, bool over = false) : BlockMove(seconds)
{
    public override bool Raises => over;

    public override void Show(BlockPicture picture, float share) => picture.MoveTo(Vector2.Lerp(from, to, ease.At(share)));
}

/// <summary>Down through pipes, and aside at a bent one: the block gets smaller inside.</summary>
sealed class PipePassage(Vector2 from, Vector2 to, float seconds) : BlockMove(seconds)
{
    const float SizeInside = 0.85f;
    const float Enter = 0.15f, Turned = 0.45f, Leave = 0.66f;

    public override void Show(BlockPicture picture, float share)
    {
        var way = Math.Clamp((share - Enter) / (Leave - Enter), 0, 1);
        var corner = new Vector2(from.X, to.Y);
        picture.MoveTo(from.X == to.X
            ? Vector2.Lerp(from, to, way)
            : way < Turned ? Vector2.Lerp(from, corner, way / Turned) : Vector2.Lerp(corner, to, (way - Turned) / (1 - Turned)));
        var shrunk = Math.Min(Math.Clamp(share / Enter, 0, 1), Math.Clamp((1 - share) / (1 - Leave), 0, 1));
        picture.Scale = 1 - (1 - SizeInside) * shrunk;
    }
}

/// <summary>Into a black hole: on a bent way, turning and shrinking, each in its own time.</summary>
sealed class Inhaled(Vector2 from, Vector2 to, float seconds, Random random) : BlockMove(seconds)
{
    readonly Ease way = Pick(random), size = Pick(random), turn = Pick(random);
    readonly Vector2 bend = Bend(from, to);

    public override bool Raises => true;

    public override void Show(BlockPicture picture, float share)
    {
        var t = way.At(share);
        picture.MoveTo(Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, to, t), t));
        picture.Scale = 1 - size.At(share);
        picture.Turn = -180 * turn.At(share);
    }

    /// <summary>Bends the way to the left: through a point near its beginning, or near its end when it leads across.</summary>
    static Vector2 Bend(Vector2 from, Vector2 to)
    {
        var way = to - from;
        var across = way.X != 0 && way.Y != 0;
        var middle = from + way * (across ? 0.75f : 0.25f) + new Vector2(-way.Y, way.X) / 4;
        return 2 * middle - (from + to) / 2;
    }

    static Ease Pick(Random random) => Ease.SlowStarts[random.Next(Ease.SlowStarts.Count)];
}

/// <summary>Appears at its place.</summary>
sealed class Grow(float seconds) : BlockMove(seconds)
{
    public override void Show(BlockPicture picture, float share) => picture.Scale = share;
}
