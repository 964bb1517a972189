using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>One block as it shows: the clips of its body and its cap, and how it moves.</summary>
sealed class BlockPicture(Block block, BlockClips clips)
{
    const float CountSize = 26;

    static readonly Rect countArea = Rect.Around(new(0, 1), new(60, 40));
    static readonly Rect underFace = Rect.Around(new(0, -21), new(60, 40));
    static readonly TextStyle countStyle = new(Color.White) { Rings = [new(0.12f, Color.Parse("#2E1647"))] };

    readonly ClipTrack body = new(), cap = new();
    readonly Queue<BlockAnimationState> queue = new(2);
    BlockAnimationState state;
    BlockMove? move;
    TextLayout? count;
    BlockAnimationState later;
    float laterIn;

    public Block Block => block;

    public Vector2 Position { get; private set; }

    /// <summary>Turn and size that a move gives it.</summary>
    public float Scale { get; set; } = 1;
    public float Turn { get; set; }

    public float Alpha { get; set; } = 1;

    /// <summary>Drawn above the others: it bursts, or flies.</summary>
    public bool Raised => state == BlockAnimationState.POP || move is { Raises: true };

    public bool Moving => move != null;

    /// <summary>The faces of a drawn piece show when it was placed; before, its cells are plain.</summary>
    public Sprite? Plain { get; set; }

    /// <summary>What glows or sparks on the block.</summary>
    public Effect? Loop { get; set; }
    public string? LoopName { get; set; }

    /// <summary>Another layer draws it for now.</summary>
    public bool Lifted { get; set; }

    /// <summary>The block has left the game; only its burst shows.</summary>
    public bool Gone { get; set; }

    /// <summary>It has a place on the board. Blocks that are only shown on a tile have none.</summary>
    public bool Shown { get; private set; }

    public void Place(Vector2 at)
    {
        move = null;
        MoveTo(at);
    }

    /// <summary>Starts a move; one that is under way ends where it would have led.</summary>
    public void Begin(BlockMove next)
    {
        move?.Show(this, 1);
        move = next;
        next.Show(this, 0);
    }

    public void MoveTo(Vector2 at) => (Position, Shown) = (at, true);

    public void Play(BlockAnimationState next, bool queued = false)
    {
        // What is about to burst swells until then.
        if (next == BlockAnimationState.FIRM && block.isBlockDelayBursting)
            return;
        if (queued && (body.Playing || Moving))
        {
            queue.Enqueue(next);
            return;
        }
        // A cap holds its block still.
        var held = next != BlockAnimationState.COLOR && (block.iceStat | block.chainStat | block.paperBoxStat) != 0;
        state = held ? BlockAnimationState.FIRM : next;
        body.Play(clips.Find(block.dolKind, block.vitalStat, state));
    }

    /// <summary>A sign of life. False for what has no face, isn't free to move or has something to do.</summary>
    public bool Hop()
    {
        var rests = state == BlockAnimationState.FIRM && !Moving && !Gone && Shown && Plain == null && laterIn <= 0;
        if (!rests || block.isCapsulaState || !EnumUtility.IsNormalDol(block.dolKind))
            return false;
        Play(BlockAnimationState.BORN);
        Play(BlockAnimationState.FIRM, queued: true);
        return true;
    }

    public void Refresh() => Play(HeldOut ? BlockAnimationState.FIRM : state);

    /// <summary>The hits left of a black hole or a boss, or the turns until metal heals; "+" for healthy metal.</summary>
    public void Count(Font font)
    {
        var text = block.dolKind switch
        {
            EN_DOL.BLACKHOLE or (>= EN_DOL.BOSS1 and <= EN_DOL.BOSS6) => Math.Max(block.vitalStat, 0).ToString(),
            EN_DOL.REGEN when block.vitalStat == block.vitalFull => "+",
            EN_DOL.REGEN => block.regenCount.ToString(),
            _ => null,
        };
        if (text == null)
            count = null;
        else
            (count ??= new TextLayout { Font = font, Size = CountSize, Style = countStyle, Area = block.dolKind is EN_DOL.BLACKHOLE or EN_DOL.REGEN ? countArea : underFace }).Text = text;
    }

    /// <summary>Plays a clip after a moment; a plain cell shows its face then.</summary>
    public void PlayAfter(float delay, BlockAnimationState next) => (later, laterIn) = (next, delay + 1e-4f);

    /// <summary>Its burst isn't over yet.</summary>
    public bool Bursting => laterIn > 0 || (state == BlockAnimationState.POP && body.Playing);

    /// <summary>Its row burst, but the block is still there.</summary>
    bool HeldOut => state == BlockAnimationState.POP && !Gone && !block.isBlockDelayBursting;

    public void PlayCap(CapsuleAnimationState next) =>
        cap.Play(block.dolCap == BlockCap.None ? null : clips.Find(block, next));

    /// <summary>Returns true when a move came to its end.</summary>
    public bool Step(float seconds)
    {
        if (laterIn > 0 && (laterIn -= seconds) <= 0)
        {
            Plain = null;
            Play(later);
        }
        var arrived = move != null && move.Step(this, seconds);
        if (arrived)
            move = null;
        cap.Step(seconds);
        var played = body.Step(seconds);
        if ((played || arrived) && !Moving && queue.TryDequeue(out var next))
            Play(next);
        else if ((arrived && state == BlockAnimationState.MOVE) || (played && HeldOut))
            Play(BlockAnimationState.FIRM);
        return arrived;
    }

    /// <param name="frame">The inside of the board; what comes in over its edge is cut there.</param>
    public void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha, Rect frame)
    {
        if (!Shown)
            return;
        var half = IngameDefines.halfGap;
        var top = move?.CutAt ?? frame.Top;
        var cut = Position.Y + half > top + 1 || Position.Y - half < frame.Y - 1;
        if (cut)
            canvas.PushClip(Rect.FromEdges(frame.X, frame.Y, frame.Right, top));
        Draw(canvas, toWorld, alpha * Alpha);
        if (cut)
            canvas.PopClip();
    }

    public void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        var place = Matrix3x2.CreateTranslation(Position) * toWorld;
        if (Scale != 1 || Turn != 0)
            place = Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Turn * (MathF.PI / 180)) * place;
        // What a colour bomb marks stands out of its ice.
        var isMarked = state == BlockAnimationState.COLOR;
        if (isMarked)
            cap.Draw(canvas, place, alpha);
        if (Plain != null)
            canvas.Draw(Plain, place, Color.White.WithAlpha(alpha));
        else if (block.paperBoxStat == 0)
            body.Draw(canvas, place, alpha);
        if (count != null && state != BlockAnimationState.POP && move is not { HidesCount: true } && block is { paperBoxStat: 0 })
            count.Draw(canvas, place, Color.White.WithAlpha(alpha));
        if (!isMarked)
            cap.Draw(canvas, place, alpha);
    }
}
