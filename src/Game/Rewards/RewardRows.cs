using System.Numerics;

namespace Zuno.Game;

/// <summary>Where up to nine rewards stand: in rows around the middle, the top row first.</summary>
static class RewardRows
{
    const int Most = 9;

    /// <summary>The rows by the number of rewards.</summary>
    static readonly int[][] rows = [[0], [1], [2], [1, 2], [2, 2], [3, 2], [3, 3], [2, 3, 2], [3, 3, 2], [3, 3, 3]];

    /// <param name="index">The reward's place in the list, from 0.</param>
    /// <param name="count">The length of the list.</param>
    public static Vector2 PlaceOf(int index, int count)
    {
        var sizes = rows[Math.Min(count, Most)];
        var (row, column) = (0, index);
        while (row < sizes.Length && column >= sizes[row])
            column -= sizes[row++];
        if (row == sizes.Length)
            (row, column) = (sizes.Length - 1, 0);
        var gap = count <= 2 ? new Vector2(260, 0) : new Vector2(195, 180);
        return gap * new Vector2(column - (sizes[row] - 1) / 2f, (sizes.Length - 1) / 2f - row);
    }
}
