using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Where tutorials take part in a stage. Whoever guides the player sets these before the stage is entered.</summary>
public sealed class StageGuides
{
    /// <summary>Runs between the mission and the boosters; null when nobody guides.</summary>
    public Func<GameManager, IEnumerator<Wait>>? BeforePlay { get; set; }

    /// <summary>The cells that may be touched now.</summary>
    public Func<CellPos, bool> MayTouch { get; set; } = static _ => true;

    /// <summary>The first steps of a new player run: no back key, no hints.</summary>
    public bool IsPrologue { get; set; }
}
