namespace Zuno.Puzzle;

/// <summary>Scores, combos and mission counts.</summary>
public sealed class Scoring(Stage stage)
{
    /// <summary>Counts a destroyed cap for the mission.</summary>
    public void computeMissionCountByCapsuleBurst(BlockCap cap, int x, int y)
    {
        if (!EnumUtility.CheckFlyCapsuleMission(stage.goal, cap))
            return;
        stage.statistics.addCurrentMissionCount(1);
    }
}
