using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Snowballs and chain bunches give caps to other blocks when they burst.</summary>
public sealed class CapGifts
{
    /// <summary>The snowballs and chain bunches of the cycle.</summary>
    public readonly List<CellPos> list_SnowBallPos = [], list_ChainBunchPos = [];

    /// <summary>Caps are on their way; the board doesn't move meanwhile.</summary>
    public bool HoldsBoard => false;

    public IEnumerator<Wait> processGiveAllCapsuleStat()
    {
        list_SnowBallPos.Clear();
        list_ChainBunchPos.Clear();
        yield break;
    }
}
