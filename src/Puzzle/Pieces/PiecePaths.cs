/*
 * Builds two lookup tables once, in the static constructor, and only reads them afterwards. Add
 * lays a path out from every grid cell in the given directions and files what stays inside the
 * grid under the kind, and under kind and start cell. The placement lookups first map a kind to
 * the one whose path it shares, then index a table. Only the grid's edges are tested here, so
 * callers check whether the cells are free.
 */
namespace Zuno.Puzzle;

/// <summary>The strokes of all pieces: where each can lie, found from one start cell and direction only.</summary>
public static class PiecePaths
{
    /// <summary>
    /// Add takes entries from the front, so the order decides which directions a symmetrical piece
    /// gets: Right and Down here, Down and Left in the other list.
    /// </summary>
    static readonly CellPos[] Rdlu = [CellPos.Right, CellPos.Down, CellPos.Left, CellPos.Up];
    static readonly CellPos[] Dlur = [CellPos.Down, CellPos.Left, CellPos.Up, CellPos.Right];

    static readonly Placement[] Nothing = [];
    /// <summary>
    /// Each kind that Stroke can return needs its own Add call, or the lookup yields null. Callers
    /// get these very arrays and must not change them.
    /// </summary>
    static readonly Placement[]?[] all = new Placement[]?[(int)EN_CNST.NORMAL_MAX];
    static readonly Placement[]?[] fromCell = new Placement[]?[(int)EN_CNST.NORMAL_MAX * IngameDefines.xSize * IngameDefines.ySize];

    static PiecePaths()
    {
        // Each cell as steps forward, then steps to the right.
        Add(EN_CNST.D1, [(0, 0)], Rdlu, 1);
        // A half turn covers the same cells from the other end, so two directions list each place
        // once.
        Add(EN_CNST.I2, [(0, 0), (1, 0)], Rdlu, 2);
        Add(EN_CNST.I3, [(0, 0), (1, 0), (2, 0)], Rdlu, 2);
        Add(EN_CNST.V3, [(0, 0), (1, 0), (1, 1)], Rdlu, 4);
        Add(EN_CNST.O4, [(0, 0), (1, 0), (1, 1), (0, 1)], Rdlu, 1);
        Add(EN_CNST.J4, [(0, 0), (1, 0), (2, 0), (2, 1)], Rdlu, 4);
        Add(EN_CNST.L4, [(0, 0), (1, 0), (2, 0), (2, -1)], Dlur, 4);
        Add(EN_CNST.S4, [(0, 0), (1, 0), (1, -1), (2, -1)], Dlur, 2);
        Add(EN_CNST.Z4, [(0, 0), (1, 0), (1, 1), (2, 1)], Rdlu, 2);
        Add(EN_CNST.O6, [(0, 0), (1, 0), (2, 0), (2, 1), (1, 1), (0, 1)], Rdlu, 2);
        Add(EN_CNST.U5, [(0, 0), (1, 0), (1, 1), (1, 2), (0, 2)], Rdlu, 4);
        Add(EN_CNST.J5, [(0, 0), (1, 0), (2, 0), (2, 1), (1, 1)], Rdlu, 4);
        Add(EN_CNST.L5, [(0, 0), (1, 0), (2, 0), (2, -1), (1, -1)], Dlur, 4);
        Add(EN_CNST.S5, [(0, 0), (1, 0), (1, -1), (1, -2), (2, -2)], Dlur, 2);
        Add(EN_CNST.Z5, [(0, 0), (1, 0), (1, 1), (1, 2), (2, 2)], Rdlu, 2);
    }

    /// <summary>Pieces of one cell: a single free cell is enough for them.</summary>
    public static bool IsOneCell(EN_CNST kind) => kind
        is EN_CNST.D1 or EN_CNST.SG or (>= EN_CNST.BOMB_HARDEN and <= EN_CNST.BOMB_THREEVERT) or EN_CNST.THUNDER
        or EN_CNST.COIN_BOX or EN_CNST.RANDOMBOX or EN_CNST.HARDEN or EN_CNST.GIMO or EN_CNST.COAL or EN_CNST.DIAMOND
        or EN_CNST.FIRECRACKER;

    /// <summary>Every place on the full grid; none for kinds that aren't drawn.</summary>
    public static Placement[] Placements(EN_CNST kind) => Stroke(kind) is var stroke and not EN_CNST.NA
        ? all[(int)stroke]! : Nothing;

    /// <summary>The places whose stroke starts in this cell.</summary>
    public static Placement[] PlacementsFrom(EN_CNST kind, int x, int y) =>
        Stroke(kind) is var stroke and not EN_CNST.NA && Board.ValidIndex(x, y) ? fromCell[Index(stroke, x, y)]! : Nothing;

    /// <summary>The kind whose stroke a piece shares.</summary>
    static EN_CNST Stroke(EN_CNST kind) => kind switch
    {
        EN_CNST.DB => EN_CNST.I2,
        >= EN_CNST.I2 and <= EN_CNST.Z5 => kind,
        _ => IsOneCell(kind) ? EN_CNST.D1 : EN_CNST.NA,
    };

    /// <summary>
    /// Along a row the entries are adjacent; x equal to xSize would land on the next row's first
    /// cell, so the range is checked beforehand.
    /// </summary>
    static int Index(EN_CNST kind, int x, int y) => ((int)kind * IngameDefines.ySize + y) * IngameDefines.xSize + x;

    static void Add(EN_CNST kind, (int Forward, int Right)[] path, CellPos[] directions, int count)
    {
        var found = new List<Placement>();
        for (var y = 0; y < IngameDefines.ySize; y++)
        {
            for (var x = 0; x < IngameDefines.xSize; x++)
            {
                var first = found.Count;
                for (var i = 0; i < count; i++)
                {
                    var forward = directions[i];
                    var right = forward.TurnRight;
                    // V3 from (3, 5) heading Right, with Down on its right, gives (3, 5), (4, 5),
                    // (4, 4).
                    var cells = Array.ConvertAll(path, step => new CellPos(
                        x + step.Forward * forward.X + step.Right * right.X,
                        y + step.Forward * forward.Y + step.Right * right.Y));
                    if (Array.TrueForAll(cells, Board.ValidIndex))
                        found.Add(new Placement(cells));
                }
                // Whatever was found since first starts in this cell; when nothing fits, the entry
                // is an empty array, not null.
                fromCell[Index(kind, x, y)] = found.GetRange(first, found.Count - first).ToArray();
            }
        }
        all[(int)kind] = [.. found];
    }
}
