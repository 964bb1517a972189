using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>A sprite of the border: a corner, or an edge that is stretched over some cells.</summary>
public readonly record struct BorderPiece(string Sprite, Vector2 Position, int Cells, bool IsCorner);

/// <summary>The border around the outline of a map and around the holes in it.</summary>
public static class BoardBorder
{
    /// <summary>From the centre of a cell to its border.</summary>
    const float Distance = 33;

    public static List<BorderPiece> Of(Board board)
    {
        var pieces = new List<BorderPiece>();
        for (var x = 0; x <= Board.xMax; x++)
        {
            AddSide(board, x, -1, "l", "r", pieces);
            AddSide(board, x, 1, "r", "l", pieces);
        }
        for (var y = 0; y <= Board.yMax; y++)
        {
            AddLevel(board, y, 1, "edge_in_top_c", pieces);
            AddLevel(board, y, -1, "edge_in_bottom_c", pieces);
        }
        return pieces;
    }

    /// <summary>The upright edges of a column with their corners.</summary>
    static void AddSide(Board board, int x, int side, string here, string opposite, List<BorderPiece> pieces)
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            var first = y;
            while (IsEdge(board, x, y, side, 0))
                y++;
            if (y == first)
                continue;
            var last = y - 1;
            var edge = new Vector2(side * Distance, 0);
            pieces.Add(new($"edge_in_{here}", board.idxToPosition(x, (first + last) / 2f) + edge, last - first + 1, false));
            var top = board.isEmptyCell(x, last + 1) ? $"edge_in_top_{here}" : $"edge_out_top_{opposite}";
            pieces.Add(new(top, board.idxToPosition(x, last) + edge + new Vector2(0, Distance), 1, true));
            var bottom = board.isEmptyCell(x, first - 1) ? $"edge_in_bottom_{here}" : $"edge_out_bottom_{opposite}";
            pieces.Add(new(bottom, board.idxToPosition(x, first) + edge - new Vector2(0, Distance), 1, true));
        }
    }

    /// <summary>The level edges of a row.</summary>
    static void AddLevel(Board board, int y, int side, string sprite, List<BorderPiece> pieces)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            var first = x;
            while (IsEdge(board, x, y, 0, side))
                x++;
            if (x > first)
                pieces.Add(new(sprite, board.idxToPosition((first + x - 1) / 2f, y) + new Vector2(0, side * Distance), x - first, false));
        }
    }

    static bool IsEdge(Board board, int x, int y, int dx, int dy) =>
        !board.isEmptyCell(x, y) && board.isEmptyCell(x + dx, y + dy);
}
