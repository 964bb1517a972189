namespace Zuno.Puzzle;

/// <summary>The fixed measures of the board, in design units where lengths are meant.</summary>
public static class IngameDefines
{
    public const int xSize = 8;
    public const int ySize = 12;

    /// <summary>From one cell's centre to the next.</summary>
    public const float gap = 66;
    public const float halfGap = gap * 0.5f;

    /// <summary>The centre of the lower left cell of a map that is 8 cells wide.</summary>
    public const float pivotX = -231;
    public const float pivotY = -372;

    /// <summary>A turn count at or above it means no turn limit.</summary>
    public const int INFINITE_TURN = 999;

    public const int blockBaseDepth = 10;
    public const int passingTileBaseDepth = 150;
    public const int blackholeTileBaseDepth = 200;
    public const int maxStarCnt = 3;

    /// <summary>The chance of the first result when an alternative piece kind is resolved.</summary>
    public const float suffGenAltRate = 0.5f;
}
