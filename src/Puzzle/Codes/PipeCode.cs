namespace Zuno.Puzzle;

/// <summary>Reads pipe tile codes: family (firm or falling), the cap that the pipe hands out, direction.</summary>
public static class PipeCode
{
    const int First = (int)TileType.PipeFirmNone0Down;
    const int Directions = 3;
    const int CodesOfFamily = 30;

    public static bool IsPipe(TileType code) =>
        code is TileType.PipeFirm or TileType.PipeFall or (>= TileType.PipeFirmNone0Down and < TileType.TileTypeMax);

    public static EN_TILE Kind(TileType code)
    {
        var (family, _, direction) = Split(code);
        return (family == 0 ? EN_TILE.PASSING_FIRM : EN_TILE.PASSING_FALL) + direction;
    }

    public static EN_SUB SubType(TileType code)
    {
        var (family, _, direction) = Split(code);
        return (family == 0 ? EN_SUB.PASSING_FIRM : EN_SUB.PASSING_FALL) + direction;
    }

    public static (EN_TILE_PIPE_OPT Kind, int Level) Cap(TileType code)
    {
        var (_, cap, _) = Split(code);
        return cap == 0 ? (EN_TILE_PIPE_OPT.NONE, 0) : ((EN_TILE_PIPE_OPT)((cap - 1) / 3 + 1), (cap - 1) % 3 + 1);
    }

    /// <summary>Family 0 firm or 1 falling; cap 0 none, 1 to 3 ice, 4 to 6 box, 7 to 9 chain; direction 0 down, 1 left, 2 right.</summary>
    static (int Family, int Cap, int Direction) Split(TileType code)
    {
        if (code is TileType.PipeFirm or TileType.PipeFall)
            return (code - TileType.PipeFirm, 0, 0);
        var number = (int)code - First;
        return (number / CodesOfFamily, number % CodesOfFamily / Directions, number % Directions);
    }
}
