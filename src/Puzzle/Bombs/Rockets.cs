namespace Zuno.Puzzle;

/// <summary>Fire crackers: each sends a rocket to the cell that serves the mission best.</summary>
public sealed class Rockets(Stage stage)
{
    readonly BoardFinder finder = stage.finder;
    double landing;

    /// <summary>Until the last rocket has landed.</summary>
    public float SecondsToLanding => (float)(landing - stage.Clock.Time);

    /// <summary>Sends a rocket off. Returns the cell to which it flies.</summary>
    public CellPos ProcessFlyFireCracker(CellPos from)
    {
        var to = FindFireCrackerBlockTarget();
        finder.list_FireCrackerTargetPos.Add(to);
        landing = stage.Clock.Time + FlyFireCracker.Seconds;
        if (stage.board.getTile(from.X, from.Y) is { tileType: EN_TILE.FCRACKERTOWER } tower)
        {
            stage.View.TowerLoaded(tower, loaded: false);
            stage.View.Sound("game_block_firetower");
        }
        stage.View.RocketLaunched(from, to);
        return to;
    }

    /// <summary>What the mission asks for, then what is hardest to reach. Other rockets' targets are spared while there is a choice.</summary>
    CellPos FindFireCrackerBlockTarget()
    {
        var target = finder.FindRandomCurMissionFireCrackerTargetPos(EnumUtility.GetMissionDolKind(stage.goal));
        if (target == CellPos.None && stage.goal == EN_CND.DIAMOND)
            target = finder.FindRandomCurMissionFireCrackerTargetPos(EN_DOL.COAL);
        if (target == CellPos.None)
            target = finder.FindRandomIronBlock(usingFireCracker: true);
        if (target == CellPos.None)
            target = finder.FindRandomChainBlock(usingFireCracker: true);
        if (target == CellPos.None)
            target = finder.FindRandomCapsuleBlock(usingFireCracker: true);
        if (target == CellPos.None)
            target = finder.FindRandomMissionBlock(usingFireCracker: true);
        if (target == CellPos.None)
            target = finder.FindRandomBlockPosition();
        if (target == CellPos.None)
            target = finder.FindRandomEmptyBlockPosition();
        return target == CellPos.None ? default : target;
    }
}
