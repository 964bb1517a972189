namespace Zuno.Puzzle;

/// <summary>The sorting orders of blocks and tiles, for a screen on which each of them is an object of its own.</summary>
public static class DrawOrders
{
    extension(Board)
    {
        /// <summary>The top row lies at the back.</summary>
        public static int computeDepth(int x, int y) =>
            x + IngameDefines.blockBaseDepth + (IngameDefines.ySize - y) * IngameDefines.ySize;

        public static int computePassingTileDepth(int y) => y + IngameDefines.passingTileBaseDepth;

        public static int computeBlockHoleTileDepth(int y) => y + IngameDefines.blackholeTileBaseDepth;
    }
}
