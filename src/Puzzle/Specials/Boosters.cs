using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The boosters bought before a stage.</summary>
public sealed class Boosters
{
    public IEnumerator<Wait> processBooster() { yield break; }

    /// <summary>Sets off the bomb that a booster placed.</summary>
    public IEnumerator<Wait> SetOffSuperBomb() { yield break; }

    /// <summary>The first drawing after a swap of pieces uses a swap up.</summary>
    public void CountSwap() { }
}
