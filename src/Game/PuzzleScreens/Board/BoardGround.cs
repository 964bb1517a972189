/*
 * Works out once, in SetUp, where the sprites of border and floor go, in a plain and in a fever
 * version, so that Draw merely picks the lists by the fever flag. The outline comes from
 * BoardBorder as pieces: Stretch fits the edges between the corners, and AddBulbs sets lamps along
 * them, which blink during fever. SetUp also stores the board's frame in EffectSurroundings, and
 * BlocksView draws nothing before that is there. A later change to the outline or the empty cells
 * would not show until SetUp ran on fresh lists.
 */
using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The board without what lies on it: its frame, around any outline and any hole, and the floor of its cells.</summary>
public sealed class BoardGround : Drawable, IStagePart
{
    const float BulbSize = 11;
    const float BlinkSeconds = 0.4f;

    /// <summary>How far the pictures of round corners reach along the cells.</summary>
    const float ArcReach = 16;

    static readonly Color ground = Color.Parse("#35204F"), feverGround = Color.Parse("#4A0F63");
    static readonly Color bulbEdge = Color.Parse("#A01F5C"), bulbOn = Color.Parse("#FFFFFF"), bulbOff = Color.Parse("#FF8FB8");

    /// <summary>
    /// Kept in drawing order; in the borders the edges come before the corners.
    /// </summary>
    readonly List<(Sprite Sprite, Rect Area)> border = [], feverBorder = [], floors = [], feverFloors = [];
    readonly List<Vector2> bulbs = [];
    Sprite white = null!, dot = null!;
    bool fever;

    public void SetUp(Stage stage)
    {
        var atlas = World.Resources.FindAtlas("ingameboard")!;
        (white, dot) = (atlas.Find("white")!, atlas.Find("route_dot")!);
        var board = stage.board;
        // Corners lie over the edges that meet there.
        BorderPiece[] pieces = [.. BoardBorder.Of(board).OrderBy(static piece => piece.IsCorner)];
        // Only these corners shorten the edges that meet them; under other corners an edge runs on
        // to its full length.
        Vector2[] roundCorners = [.. pieces.Where(static piece => piece.IsCorner && piece.Sprite.StartsWith("edge_in", StringComparison.Ordinal)).Select(static piece => piece.Position)];
        foreach (var piece in pieces)
        {
            border.Add(Stretch(atlas.Find(piece.Sprite)!, piece, roundCorners));
            // Needs a "fever_" twin in the atlas for each border sprite, as a missing one would
            // fail in Stretch.
            feverBorder.Add(Stretch(atlas.Find("fever_" + piece.Sprite)!, piece, roundCorners));
            AddBulbs(piece);
        }
        for (var y = 0; y <= Zuno.Puzzle.Board.yMax; y++)
        {
            for (var x = 0; x <= Zuno.Puzzle.Board.xMax; x++)
            {
                if (board.isEmptyCell(x, y))
                    continue;
                // Makes a chequered floor: (0, 0) gets cell_2, and its neighbours (1, 0) and (0,
                // 1) get cell_1.
                var floor = atlas.Find((x + y) % 2 == 0 ? "cell_2" : "cell_1")!;
                var area = floor.Trimmed.Moved(board.idxToPosition(x, y));
                floors.Add((floor, area));
                feverFloors.Add((atlas.Find("fever_" + floor.Name)!, area));
            }
        }
        World.State<EffectSurroundings>().Frame = FrameOf(board);
    }

    public void FeverStarted(float seconds) => fever = true;

    public void FeverEnded() => fever = false;

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        // Squares as wide as the distance between cells, so the ground closes the gaps between the
        // floor tiles that are drawn over it later.
        foreach (var (_, area) in floors)
            canvas.Draw(white, Rect.Around(area.Center, new(IngameDefines.gap)), toWorld, fever ? feverGround : ground);
        foreach (var (sprite, area) in fever ? feverBorder : border)
            canvas.Draw(sprite, area, toWorld, Color.White);
        foreach (var (sprite, area) in fever ? feverFloors : floors)
            canvas.Draw(sprite, area, toWorld, Color.White);
        if (fever)
            DrawBulbs(canvas, toWorld);
    }

    /// <summary>Every second one shines, in turn.</summary>
    void DrawBulbs(Canvas canvas, in Matrix3x2 toWorld)
    {
        // Goes up by one every 0.4 seconds and so swaps the two halves: at 1.0 seconds it is 2 and
        // the even bulbs shine, at 1.3 it is 3 and the odd ones do.
        var round = (int)(World.Time.Now / BlinkSeconds);
        for (var i = 0; i < bulbs.Count; i++)
        {
            var on = (i + round) % 2 == 0;
            canvas.Draw(dot, Rect.Around(bulbs[i], new(BulbSize + 3)), toWorld, bulbEdge);
            canvas.Draw(dot, Rect.Around(bulbs[i], new(on ? BulbSize : BulbSize - 2)), toWorld, on ? bulbOn : bulbOff);
        }
    }

    /// <summary>An edge is stretched along the cells that it borders, up to the arcs of round corners.</summary>
    static (Sprite, Rect) Stretch(Sprite sprite, BorderPiece piece, Vector2[] roundCorners)
    {
        var area = sprite.Trimmed;
        if (piece.IsCorner)
            return (sprite, area.Moved(piece.Position));
        var along = IsUpright(piece) ? Vector2.UnitY : Vector2.UnitX;
        // The piece's position is its middle, so an edge along 3 cells reaches 3 half cells to
        // either side.
        var end = piece.Cells * IngameDefines.halfGap;
        var from = -end + Arc(-end);
        var to = end - Arc(end);
        // Only the length is replaced; thickness and offset across the edge stay those of the
        // trimmed sprite.
        area = IsUpright(piece) ? new(area.X, from, area.Width, to - from) : new(from, area.Y, to - from, area.Height);
        return (sprite, area.Moved(piece.Position));

        // Compares with a tolerance of 1, since the positions are floats and needn't match
        // exactly.
        float Arc(float offset) => roundCorners.Any(corner => Vector2.Distance(corner, piece.Position + along * offset) < 1) ? ArcReach : 0;
    }

    /// <summary>One for each cell along an edge, in the middle of the frame.</summary>
    void AddBulbs(BorderPiece piece)
    {
        const float frameMiddle = 7;
        if (piece.IsCorner)
            return;
        var along = IsUpright(piece) ? new Vector2(0, IngameDefines.gap) : new(IngameDefines.gap, 0);
        // The sprite's name tells the side; any other name is taken for a bottom edge.
        var outwards = piece.Sprite switch
        {
            "edge_in_l" => new Vector2(-frameMiddle, 0),
            "edge_in_r" => new(frameMiddle, 0),
            "edge_in_top_c" => new(0, frameMiddle),
            _ => new(0, -frameMiddle),
        };
        // Centres the row on the piece: 3 cells give offsets of -1, 0 and 1 cells, 2 cells give
        // -0.5 and 0.5.
        for (var i = 0; i < piece.Cells; i++)
            bulbs.Add(piece.Position + outwards + along * (i - (piece.Cells - 1) / 2f));
    }

    static bool IsUpright(BorderPiece piece) => piece.Sprite is "edge_in_l" or "edge_in_r";

    /// <summary>
    /// Takes the middles of two opposite corner cells and goes half a cell outwards. The result is
    /// a plain rectangle, whatever holes or notches the outline has.
    /// </summary>
    static Rect FrameOf(Zuno.Puzzle.Board board)
    {
        var half = new Vector2(IngameDefines.halfGap);
        var low = board.idxToPosition(board.validLeft, board.validBtm) - half;
        var high = board.idxToPosition(board.validRight, board.validTop) + half;
        return Rect.FromEdges(low.X, low.Y, high.X, high.Y);
    }
}
