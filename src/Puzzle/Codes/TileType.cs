namespace Zuno.Puzzle;

/// <summary>The tile codes of a stage file. A pipe's name tells its family, the cap it hands out and its direction.</summary>
public enum TileType
{
    EmptyTile = 0, NormalTile, Layer2Tile, Layer3Tile, CrystalTile, BreakableJellyTile, GasTile, ConveyUpTile,
    ConveyDownTile = 8, ConveyLeftTile, ConveyRightTile, StopTile, TriggerFall, TriggerFirm, BlackHole, PipeFirm,
    PipeFall = 16, Generator1, Generator2, Generator3, ThunderTower, FCrackerTower, PipeFirmNone0Down,
    PipeFirmNone0Left = 23, PipeFirmNone0Right, PipeFirmIce1Down, PipeFirmIce1Left, PipeFirmIce1Right,
    PipeFirmIce2Down = 28, PipeFirmIce2Left, PipeFirmIce2Right, PipeFirmIce3Down, PipeFirmIce3Left,
    PipeFirmIce3Right = 33, PipeFirmBox1Down, PipeFirmBox1Left, PipeFirmBox1Right, PipeFirmBox2Down,
    PipeFirmBox2Left = 38, PipeFirmBox2Right, PipeFirmBox3Down, PipeFirmBox3Left, PipeFirmBox3Right,
    PipeFirmChain1Down = 43, PipeFirmChain1Left, PipeFirmChain1Right, PipeFirmChain2Down, PipeFirmChain2Left,
    PipeFirmChain2Right = 48, PipeFirmChain3Down, PipeFirmChain3Left, PipeFirmChain3Right, PipeFallNone0Down,
    PipeFallNone0Left = 53, PipeFallNone0Right, PipeFallIce1Down, PipeFallIce1Left, PipeFallIce1Right,
    PipeFallIce2Down = 58, PipeFallIce2Left, PipeFallIce2Right, PipeFallIce3Down, PipeFallIce3Left,
    PipeFallIce3Right = 63, PipeFallBox1Down, PipeFallBox1Left, PipeFallBox1Right, PipeFallBox2Down,
    PipeFallBox2Left = 68, PipeFallBox2Right, PipeFallBox3Down, PipeFallBox3Left, PipeFallBox3Right,
    PipeFallChain1Down = 73, PipeFallChain1Left, PipeFallChain1Right, PipeFallChain2Down, PipeFallChain2Left,
    PipeFallChain2Right = 78, PipeFallChain3Down, PipeFallChain3Left, PipeFallChain3Right, TileTypeMax,
}
