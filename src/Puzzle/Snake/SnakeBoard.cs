using System.Globalization;

namespace Zuno.Puzzle;

/// <summary>The cells that the snake runs over, and what lies on them.</summary>
public sealed class SnakeBoard
{
    public const int MAP_WIDTH = 11;
    public const int MAP_HEIGHT = 16;

    readonly SnakeCellType[,] cells = new SnakeCellType[MAP_HEIGHT, MAP_WIDTH];
    readonly SnakeType[,] friends = new SnakeType[MAP_HEIGHT, MAP_WIDTH];
    readonly List<CellPos> found = new(MAP_WIDTH * MAP_HEIGHT);

    /// <param name="ash">The cells with ash: numbers from 1, row by row from the lower left, with commas between them.</param>
    public SnakeBoard(string? ash, string? wood)
    {
        foreach (var at in GetGimmickPosition(wood))
            Set(at, SnakeCellType.WOOD);
        foreach (var at in GetGimmickPosition(ash))
            Set(at, SnakeCellType.ASH);
    }

    public SnakeCellType this[CellPos at] => cells[at.Y, at.X];

    /// <summary>Who waits in the cell.</summary>
    public SnakeType FriendAt(CellPos at) => friends[at.Y, at.X];

    public static bool Contains(CellPos at) => at is { X: >= 0 and < MAP_WIDTH, Y: >= 0 and < MAP_HEIGHT };

    public bool IsObstacle(CellPos at) => this[at] is SnakeCellType.ASH or SnakeCellType.WOOD;

    internal void Set(CellPos at, SnakeCellType type, SnakeType friend = SnakeType.NONE)
    {
        cells[at.Y, at.X] = type;
        friends[at.Y, at.X] = friend;
    }

    /// <summary>All cells that fit, row by row from the lower left. The list is reused.</summary>
    public List<CellPos> Where(Func<CellPos, bool> fits)
    {
        found.Clear();
        for (var y = 0; y < MAP_HEIGHT; y++)
        {
            for (var x = 0; x < MAP_WIDTH; x++)
            {
                if (fits(new(x, y)))
                    found.Add(new(x, y));
            }
        }
        return found;
    }

    static IEnumerable<CellPos> GetGimmickPosition(string? positions)
    {
        foreach (var text in (positions ?? "").Split(','))
        {
            var known = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
            if (known && number is >= 1 and <= MAP_WIDTH * MAP_HEIGHT)
                yield return new((number - 1) % MAP_WIDTH, (number - 1) / MAP_WIDTH);
        }
    }
}
