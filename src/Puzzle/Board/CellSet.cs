using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>A set of cells as one bit a cell. Positions off the board are never in it.</summary>
public struct CellSet : IEquatable<CellSet>
{
    UInt128 bits;

    CellSet(UInt128 bits) => this.bits = bits;

    /// <summary>One byte a row from the bottom, its lowest bit the left column.</summary>
    public readonly UInt128 Bits => bits;

    public readonly bool IsEmpty => bits == UInt128.Zero;

    public readonly int Count => BitOperations.PopCount((ulong)bits) + BitOperations.PopCount((ulong)(bits >> 64));

    public readonly bool Contains(int x, int y) =>
        Board.ValidIndex(x, y) && (bits & Bit(x, y)) != UInt128.Zero;

    public readonly bool Contains(CellPos pos) => Contains(pos.X, pos.Y);

    /// <summary>False when the cell was in the set already.</summary>
    public bool Add(int x, int y)
    {
        if (!Board.ValidIndex(x, y) || Contains(x, y))
            return false;
        bits |= Bit(x, y);
        return true;
    }

    public bool Add(CellPos pos) => Add(pos.X, pos.Y);

    public void Remove(CellPos pos)
    {
        if (Board.ValidIndex(pos.X, pos.Y))
            bits &= ~Bit(pos.X, pos.Y);
    }

    public void Clear() => bits = UInt128.Zero;

    /// <summary>Whether every cell of the other set is in this one.</summary>
    public readonly bool Covers(CellSet other) => (other.bits & ~bits) == UInt128.Zero;

    public readonly bool Equals(CellSet other) => bits == other.bits;

    public override readonly bool Equals(object? obj) => obj is CellSet other && Equals(other);

    public override readonly int GetHashCode() => bits.GetHashCode();

    public static CellSet operator |(CellSet a, CellSet b) => new(a.bits | b.bits);

    public static CellSet operator &(CellSet a, CellSet b) => new(a.bits & b.bits);

    static UInt128 Bit(int x, int y) => UInt128.One << (y * IngameDefines.xSize + x);
}
