namespace Zuno.Puzzle;

/// <summary>A cell of the board by column and row; row 0 is the bottom row.</summary>
public readonly record struct CellPos(int X, int Y)
{
    public static readonly CellPos None = new(-1, -1);

    public static readonly CellPos Up = new(0, 1), Down = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    /// <summary>The steps to the eight neighbours, once around from the upper left.</summary>
    public static readonly CellPos[] Around = [new(-1, 1), Up, new(1, 1), Right, new(1, -1), Down, new(-1, -1), Left];

    /// <summary>This direction after a quarter turn to the left.</summary>
    public CellPos TurnLeft => new(-Y, X);

    /// <summary>This direction after a quarter turn to the right.</summary>
    public CellPos TurnRight => new(Y, -X);

    public int SquaredLength => X * X + Y * Y;

    public static CellPos operator +(CellPos a, CellPos b) => new(a.X + b.X, a.Y + b.Y);

    public static CellPos operator -(CellPos a, CellPos b) => new(a.X - b.X, a.Y - b.Y);

    public static CellPos operator -(CellPos a) => new(-a.X, -a.Y);

    public override string ToString() => $"({X},{Y})";
}
