using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The board without what lies on it: its frame, around any outline and any hole, and the floor of its cells.</summary>
public sealed class BoardGround : Drawable, IStagePart
{
    static readonly Color ground = Color.Parse("#35204F");

    readonly List<(Sprite Sprite, Rect Area, Color Color)> pictures = [];

    public void SetUp(Stage stage)
    {
        var atlas = World.Resources.FindAtlas("ingameboard")!;
        var board = stage.board;
        foreach (var piece in BoardBorder.Of(board))
            AddBorder(atlas.Find(piece.Sprite)!, piece);
        for (var y = 0; y <= Zuno.Puzzle.Board.yMax; y++)
        {
            for (var x = 0; x <= Zuno.Puzzle.Board.xMax; x++)
            {
                if (!board.isEmptyCell(x, y))
                    AddCell(atlas, board.idxToPosition(x, y), (x + y) % 2 == 0 ? "cell_2" : "cell_1");
            }
        }
        World.State<EffectSurroundings>().Frame = FrameOf(board);
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        foreach (var (sprite, area, color) in pictures)
            canvas.Draw(sprite, area, toWorld, color);
    }

    /// <summary>An edge is stretched along the cells that it borders.</summary>
    void AddBorder(Sprite sprite, BorderPiece piece)
    {
        var area = sprite.Trimmed;
        var length = piece.Cells * IngameDefines.gap;
        if (!piece.IsCorner)
            area = sprite.Size.X > sprite.Size.Y
                ? new(area.X, -length / 2, area.Width, length)
                : new(-length / 2, area.Y, length, area.Height);
        pictures.Add((sprite, area.Moved(piece.Position), Color.White));
    }

    void AddCell(Atlas atlas, Vector2 at, string floor)
    {
        pictures.Add((atlas.Find("white")!, Rect.Around(at, new(IngameDefines.gap)), ground));
        var sprite = atlas.Find(floor)!;
        pictures.Add((sprite, sprite.Trimmed.Moved(at), Color.White));
    }

    static Rect FrameOf(Zuno.Puzzle.Board board)
    {
        var half = new Vector2(IngameDefines.halfGap);
        var low = board.idxToPosition(board.validLeft, board.validBtm) - half;
        var high = board.idxToPosition(board.validRight, board.validTop) + half;
        return Rect.FromEdges(low.X, low.Y, high.X, high.Y);
    }
}
