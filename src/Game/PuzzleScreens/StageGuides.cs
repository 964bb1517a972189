using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Where tutorials take part in a stage. Whoever guides the player sets these before the stage is entered, which takes them: the next stage begins without.</summary>
public sealed class StageGuides
{
    /// <summary>The tutorial leads through the first stages of the game.</summary>
    public static bool LeadFirstStages => GlobalDataManager.tutorialPlayKey.Contains("TUTO_PLAY_");

    /// <summary>Runs between the mission and the boosters; null when nobody guides.</summary>
    public Func<GameManager, IEnumerator<Wait>>? BeforePlay { get; set; }

    /// <summary>The cells that may be touched now.</summary>
    public Func<CellPos, bool> MayTouch { get; set; } = static _ => true;

    /// <summary>The first steps of a new player run: no back key, no hints, and no end before the last of them.</summary>
    public bool IsPrologue { get; set; }
}
