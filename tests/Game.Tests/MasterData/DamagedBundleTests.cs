using System.Text;
using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>A bundle may be damaged on the disk or come from a strange server.</summary>
public class DamagedBundleTests
{
    [Fact]
    public void NoWrongBitEndsTheGame()
    {
        var index = "scale\t1\npage\tpage\t64\t64\t2\nleaf\t0\t1\t2\t30\t40\t0\t0\t30\t40\n";
        var sound = BundleFile.Pack([("greeting.txt", "hello"u8.ToArray()), ("leaves.atlas", Encoding.UTF8.GetBytes(index))]);
        var file = Path.GetTempFileName();
        var read = 0;
        for (var bit = 0; bit < sound.Length * 8; bit++)
        {
            var damaged = sound.ToArray();
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(file, damaged);
            var bundle = AssetBundle.Open(file);
            read += bundle?.LoadAllAssets<string>().Count + bundle?.LoadAllAssets<Atlas>().Count ?? 0;
        }
        File.Delete(file);
        Assert.True(read > sound.Length, "most bits harm only one of the files");
    }
}
