using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What lies on the floor of a cell: a picture below the blocks, one above them, its turn, and an effect that goes on.</summary>
/// <param name="Behind">The name of a clip of the board.</param>
/// <param name="Turn">Degrees, counter-clockwise.</param>
readonly record struct TileLook(string? Behind = null, string? Front = null, float Turn = 0, string? Loop = null)
{
    public bool IsBelt => Behind == TileLooks.Belt;
}

static class TileLooks
{
    public const string Belt = "MOVINGTILE_00000_Idle";

    const string Barred = "tile_not_drawing_Idle";

    public static TileLook Of(Tile tile) => tile.code switch
    {
        TileType.CrystalTile or TileType.StopTile => new(Barred),
        TileType.ConveyUpTile => new(Belt, Turn: 90),
        TileType.ConveyDownTile => new(Belt, Turn: 270),
        TileType.ConveyLeftTile => new(Belt, Turn: 180),
        TileType.ConveyRightTile => new(Belt),
        TileType.TriggerFall => new(Loop: "Input_Yellowup_UI_2"),
        TileType.TriggerFirm => new(Loop: "Input_Blueup_UI_2"),
        TileType.BlackHole => new("Rollipop_Back_Idle", "Rollipop_Front_Idle"),
        >= TileType.Generator1 and <= TileType.Generator3 => new($"Generator_{tile.generatorStat}", Loop: "BlockCreation"),
        TileType.ThunderTower => new("thundertower_Idle", Loop: "Tile_ThunderTower"),
        TileType.FCrackerTower => new(Front: "FireCrackerTower_Idle"),
        var code when PipeCode.IsPipe(code) => new(Front: PipeName(tile) + "_Idle", Loop: IsFalling(tile) ? "PasstileY_fx" : null),
        _ => default,
    };

    /// <summary>The clip of a pipe through which a block passes: "Passing_Ice_3", "PassingY_Left".</summary>
    public static string PipeName(Tile tile)
    {
        var family = IsFalling(tile) ? "PassingY" : "Passing";
        var cap = tile.tilePipeOpt switch
        {
            EN_TILE_PIPE_OPT.ICE => "_Ice",
            EN_TILE_PIPE_OPT.BOX => "_Box",
            EN_TILE_PIPE_OPT.CHAIN => "_Chain",
            _ => "",
        };
        var side = SideOf(tile) switch
        {
            -1 => "_Left",
            1 => "_Right",
            _ => "",
        };
        return family + cap + side + (cap == "" ? "" : "_" + tile.pipeHP);
    }

    /// <summary>What shows on a pipe while a block is inside.</summary>
    public static string PassingName(Tile tile) => IsFalling(tile) ? "PassingY_Effect" : "Passing_Effect";

    /// <summary>Where a pipe leads: -1 to the left, 1 to the right, 0 down.</summary>
    public static int SideOf(Tile tile) => tile.tileType switch
    {
        EN_TILE.PASSING_FIRM_LEFT or EN_TILE.PASSING_FALL_LEFT => -1,
        EN_TILE.PASSING_FIRM_RIGHT or EN_TILE.PASSING_FALL_RIGHT => 1,
        _ => 0,
    };

    static bool IsFalling(Tile tile) => tile.tileType is >= EN_TILE.PASSING_FALL and <= EN_TILE.PASSING_FALL_RIGHT;
}
