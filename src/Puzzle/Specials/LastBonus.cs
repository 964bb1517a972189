using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The bonus of a won stage: every turn left becomes a bomb.</summary>
public sealed class LastBonus
{
    /// <summary>A clear display has begun; there is only one.</summary>
    public bool b_LastBonusProcessing;

    /// <summary>The bonus is being paid: bursts are quiet and give no turns.</summary>
    public bool lastBonusCoinTime;

    /// <summary>Bursts complete rows while the bonus runs.</summary>
    public IEnumerator<Wait> LastBonusBurstLoopRoutine() { yield break; }
}
