namespace Zuno.Puzzle;

/// <summary>A cap on a block: the tens digit is its kind, the units digit its level.</summary>
public enum BlockCap
{
    None = 0, IceCap1, IceCap2, IceCap3, IceCap4, IceCap5, PaperBox1 = 11, PaperBox2, PaperBox3, PaperBox4,
    PaperBox5 = 15, ChainCap1 = 21, ChainCap2, ChainCap3, ChainCap4, ChainCap5, Gelatin1 = 31, Gelatin2, Gelatin3,
    Gelatin4 = 34, Gelatin5,
}
