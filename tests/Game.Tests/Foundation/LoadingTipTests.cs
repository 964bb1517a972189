using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game.Tests;

public class LoadingTipTests
{
    static readonly List<TipData> tips =
    [
        new() { tipcode = "everyday", sorting = "COMMON" },
        new() { tipcode = "friends", sorting = "CHARACTER" },
        new() { tipcode = "bombs", sorting = "INGAME", details = "BOMB_" },
        new() { tipcode = "ice", sorting = "INGAME", details = "IceCap" },
    ];

    [Theory]
    [InlineData("Episode", "everyday")]
    [InlineData("Character", "friends")]
    [InlineData("Ingame", "everyday")]
    public void ATipFitsItsScene(string scene, string tip) => Assert.Equal([tip], LoadingTips.For(scene, null, tips).Select(found => found.tipcode));

    [Theory]
    [InlineData(BlockCap.None, BlockCap.None, "everyday")]
    [InlineData(BlockCap.IceCap3, BlockCap.None, "ice")]
    [InlineData(BlockCap.None, BlockCap.IceCap1, "ice")]
    public void AStageSpeaksOfWhatLiesOnItsBoardOrComesLater(BlockCap onBoard, BlockCap supplied, string tip)
    {
        var stage = new Level
        {
            width = 2, height = 1, tiles = new byte[2 * Level.offTile], blocks = [0, 0, 0, 0, 0, 0, (byte)onBoard, 0],
            extensionHeight = 1, extensions = [0, 0, 0, 0, 0, 0, (byte)supplied, 0],
        };
        Assert.Equal([tip], LoadingTips.For("Ingame", stage, tips).Select(found => found.tipcode));
    }
}
