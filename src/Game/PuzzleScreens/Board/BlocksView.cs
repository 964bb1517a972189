/*
 * Turns the events of the rules into moving pictures of the blocks. An event method gets the
 * block's BlockPicture through Of, which makes one at first need and keeps it in block.Picture,
 * and then starts a move, a clip or a cap on it. OnAnimate carries these on from frame to frame,
 * and Draw paints the result within the frame that BoardGround.SetUp has stored in
 * EffectSurroundings. BlockGone cuts the tie between block and picture, but a burst under way
 * plays to its end first. SetUp has to run before any event arrives, as the stage and the clips
 * are null until then.
 */
using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Draws all blocks of the board and lets them move as the rules tell.</summary>
public sealed class BlocksView : Drawable, IStagePart
{
    /// <summary>Between the faces of a piece that was placed.</summary>
    const float FaceDelaySeconds = 0.04f;

    /// <summary>Between the blocks of a burst row, from left to right.</summary>
    public const float PopDelaySeconds = 0.03f;

    /// <summary>An eater has covered the block by then.</summary>
    const float EatSeconds = 0.3f;

    /// <summary>A plate flies back onto metal that heals; then the metal shows it.</summary>
    const float HealSeconds = 0.5f;

    /// <summary>While the player thinks, one block after the other gives a hop.</summary>
    const float ShortestRestSeconds = 0.8f, LongestRestSeconds = 1.5f;

    /// <summary>
    /// Holds the pictures in leaving too, so that a burst is still stepped and drawn. Within one
    /// pass of Draw, later entries cover earlier ones.
    /// </summary>
    readonly List<BlockPicture> pictures = new(IngameDefines.xSize * IngameDefines.ySize);

    /// <summary>Gone for the rules, but still bursting.</summary>
    readonly List<BlockPicture> leaving = [];

    Stage stage = null!;
    BlockClips clips = null!;
    BlockLoops loops = null!;
    PlainTiles plainTiles = null!;
    /// <summary>
    /// Begins at zero, so the first frame already tries a hop.
    /// </summary>
    float untilHop;

    /// <summary>The blocks that show now, with those that are just bursting.</summary>
    public int ShownBlocks => pictures.Count(static picture => picture.Shown);

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        clips = BlockClips.For(stage);
        loops = new BlockLoops(World.FindActive("BlockEffects")!.Get<BoardEffects>()!);
        plainTiles = new PlainTiles(World.Resources.FindAtlas("ingameboard")!);
        for (var y = 0; y <= Zuno.Puzzle.Board.yMax; y++)
        {
            for (var x = 0; x <= Zuno.Puzzle.Board.xMax; x++)
            {
                if (stage.board.getBlock(x, y) is not { } block)
                    continue;
                var picture = Of(block);
                picture.Place(stage.board.idxToPosition(x, y));
                picture.Play(BlockAnimationState.FIRM);
                picture.PlayCap(CapsuleAnimationState.FIRM);
                BlockCounted(block);
            }
        }
    }

    public void BlockChanged(Block block, bool withSound)
    {
        // Refresh looks the clip up again by the block's present kind and vitalStat, which is how
        // a change of the block becomes visible.
        Of(block).Refresh();
        BlockCounted(block);
    }

    public void BlockCounted(Block block) => Of(block).Count(World.Services.Fonts.Find("EN"));

    public void BlockPlaced(Block block, CellPos at)
    {
        var picture = Of(block);
        picture.Place(Place(at));
        // The faces open one after the other along the route: the third block has index 2 and
        // waits 0.08 seconds. Without a plain tile there is no face to uncover, and the clip on
        // show stays.
        if (picture.Plain != null)
            picture.PlayAfter(FaceDelaySeconds * stage.drawing.drawingBlocks.IndexOf(block), BlockAnimationState.BORN);
    }

    public void BlockMoved(Block block, CellPos to, float seconds, bool moveAnim, bool changeDepth)
    {
        var picture = Of(block);
        var target = Place(to);
        // What falls gets faster; what is carried or walks slows down.
        var falls = picture.Position.Y > target.Y && picture.Position.X == target.X;
        // A block that is about to burst goes on swelling while it moves.
        if (moveAnim && !block.isBlockDelayBursting)
            picture.Play(BlockAnimationState.MOVE);
        // The start is read before Begin ends an older move, so a block redirected halfway glides
        // on from where it is seen, not from its old target.
        picture.Begin(new Glide(picture.Position, target, seconds, falls ? Ease.InQuad : Ease.OutQuad, over: EnumUtility.isMoveDol(block.dolKind)));
    }

    public void BlockSupplied(Block block, CellPos to, float seconds, bool firm)
    {
        var picture = Of(block);
        var board = stage.board;
        if (!firm)
            picture.Play(BlockAnimationState.MOVE);
        // The row just outside the board, below or above it. Draw cuts the block at the frame, so
        // it seems to slide in over the edge.
        var edge = board.idxToPosition(to.X, stage.supplyRows.ComesFromBottom ? board.validBtm - 1 : board.validTop + 1);
        picture.Begin(new Glide(edge, Place(to), seconds, Ease.OutQuad) { HidesCount = true });
    }

    public void BlockPassing(Block block, CellPos to, EN_TILE pipe, List<CellInfo> pipes)
    {
        var picture = Of(block);
        picture.Begin(new PipePassage(picture.Position, Place(to), BlockMotion.PassageSeconds));
    }

    public void BlockDroppedIn(Block block, CellPos at, float seconds)
    {
        var to = Place(at);
        // Starts one cell higher and is cut at the upper edge of its own cell, so it comes out of
        // that edge even in the middle of the board.
        Of(block).Begin(new Glide(to + new Vector2(0, IngameDefines.gap), to, seconds, Ease.OutQuad) { CutAt = to.Y + IngameDefines.halfGap });
    }

    public void BlockInhaled(Block block, CellPos from, CellPos into, float seconds) =>
        Of(block).Begin(new Inhaled(Place(from), Place(into), seconds, World.LooksRandom));

    /// <summary>
    /// By then the block may have lost its picture in another way; BlockGone does nothing in that
    /// case.
    /// </summary>
    public void BlockEaten(Block block) => stage.Clock.After(EatSeconds, () => BlockGone(block));

    public void BlackHoleErupts(Block hole, float seconds)
    {
        var picture = Of(hole);
        // Begin shows the start of the move at once, which sets the size to 0. The hole thus stays
        // invisible through the delay and then grows within 0.1 seconds.
        picture.Begin(new Grow(0.1f) { Delay = seconds });
    }

    public void BlockAnimated(Block block, BlockAnimationState state, bool queued)
    {
        // In a burst the column sets the delay: a block at x = 4 pops after 0.12 seconds.
        // PlayAfter has room for one waiting clip, so a later call replaces it.
        if (state == BlockAnimationState.POP && stage.gameState == GameState.GS_BURST && block.Cell is { } cell)
            Of(block).PlayAfter(PopDelaySeconds * cell.x, state);
        else
            Of(block).Play(state, queued);
    }

    public void BlockSettled(Block block)
    {
        var picture = Of(block);
        // While the block still moves, the clip waits in the queue, and the picture's Step takes
        // it out on arrival.
        picture.Play(block.dolKind == EN_DOL.HARDEN ? BlockAnimationState.BORN : BlockAnimationState.FIRM, queued: picture.Moving);
        if (block.chainStat > 0)
            picture.PlayCap(CapsuleAnimationState.FIRM);
    }

    public void BlockDamaged(Block block, int damage)
    {
        BlockCounted(block);
        var picture = Of(block);
        if (block.dolKind is EN_DOL.GHOST or EN_DOL.GIMO)
        {
            // The block survives the hit, so its calm clip is queued to follow the one that shows
            // the damage.
            picture.Play(block.dolKind == EN_DOL.GHOST ? BlockAnimationState.POP : BlockAnimationState.BORN);
            picture.Play(BlockAnimationState.FIRM, queued: true);
        }
        else
        {
            picture.Refresh();
        }
    }

    public void BlockRegenerated(Block block)
    {
        BlockCounted(block);
        // The count changes at once, but the metal keeps its old look until the plate has landed.
        Of(block).PlayAfter(HealSeconds, BlockAnimationState.FIRM);
    }

    /// <summary>
    /// The block stays in the game, so the picture returns to FIRM by itself when the POP clip
    /// ends.
    /// </summary>
    public void BubbleSqueezed(Block bubble) => Of(bubble).Play(BlockAnimationState.POP);

    public void CapChanged(Block block, bool withSound)
    {
        Of(block).PlayCap(withSound ? CapsuleAnimationState.BORN : CapsuleAnimationState.FIRM);
    }

    public void CapDamaged(Block block, BlockCap before)
    {
        var picture = Of(block);
        // When no cap is left, PlayCap plays null, which takes the last cap picture away.
        picture.PlayCap(CapsuleAnimationState.FIRM);
        picture.Refresh();
    }

    public void BlockGone(Block block)
    {
        if (block.Picture is not BlockPicture picture)
            return;
        // Also marks the picture as Gone, which keeps a finished burst from turning back into a
        // resting block.
        loops.Stop(picture);
        block.Picture = null;
        // A pop that still waits for its turn counts as bursting, so the right end of a row isn't
        // removed before it has popped.
        if (picture.Bursting)
            leaving.Add(picture);
        else
            pictures.Remove(picture);
    }

    /// <summary>The cells of the route are plain, until the piece is placed.</summary>
    public void RouteChanged(Drawing drawing)
    {
        // A picture made here has no place yet and stays hidden until BlockPlaced gives it one.
        foreach (var block in drawing.drawingBlocks)
            Of(block).Plain = plainTiles.Find(block.dolKind);
    }

    protected override void Prepare(Canvas canvas) => canvas.Prepare(World.Resources.FindSprite("ingameboard", "white")!.Texture);

    protected override void OnAnimate(float seconds)
    {
        if ((untilHop -= seconds) <= 0)
            LetOneHop();
        // Nothing called in this loop may add or remove pictures, since changing the list would
        // break the enumeration.
        foreach (var picture in pictures)
        {
            // Step returns true on arrival, so an eater bites when it has reached its prey, not on
            // the way.
            if (picture.Step(seconds) && picture.Block is { dolKind: EN_DOL.EATER, eating: true })
            {
                picture.Play(BlockAnimationState.EAT);
                picture.Play(BlockAnimationState.FIRM, queued: true);
            }
            loops.Follow(picture);
        }
        // Runs backwards because RemoveAt shifts the entries behind the removed one.
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            if (leaving[i].Bursting)
                continue;
            pictures.Remove(leaving[i]);
            leaving.RemoveAt(i);
        }
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (World.State<EffectSurroundings>().Frame is not { } frame)
            return;
        // Leaves a margin in which pictures may stick out of the frame; those that cross its top
        // or bottom are cut more tightly in their own Draw.
        canvas.PushClip(frame.Grow(14));
        foreach (var picture in pictures)
        {
            if (!picture.Raised && !picture.Lifted)
                picture.Draw(canvas, toWorld, alpha, frame);
        }
        // Raised pictures come in a second pass, so that they cover resting ones whatever their
        // order in the list.
        foreach (var picture in pictures)
        {
            if (picture.Raised && !picture.Lifted)
                picture.Draw(canvas, toWorld, alpha, frame);
        }
        canvas.PopClip();
    }

    void LetOneHop()
    {
        // Set before the checks below, so that outside of play the next try also waits 0.8 to 1.5
        // seconds instead of coming in the next frame.
        untilHop = ShortestRestSeconds + (LongestRestSeconds - ShortestRestSeconds) * World.LooksRandom.NextSingle();
        if (pictures.Count == 0 || stage is not { gameState: GameState.GS_PLAY })
            return;
        // Begins at a random picture and goes round until one agrees to hop: with 5 pictures and
        // first = 3 it asks 3, 4, 0, 1, 2.
        var first = World.LooksRandom.Next(pictures.Count);
        for (var i = 0; i < pictures.Count; i++)
        {
            if (pictures[(first + i) % pictures.Count].Hop())
                return;
        }
    }

    Vector2 Place(CellPos cell) => stage.board.idxToPosition(cell);

    BlockPicture Of(Block block)
    {
        if (block.Picture is BlockPicture picture)
            return picture;
        block.Picture = picture = new BlockPicture(block, clips);
        pictures.Add(picture);
        return picture;
    }
}
