namespace Zuno.Puzzle;

/// <summary>Fire crackers: each sends a rocket to the cell that serves the mission best.</summary>
public sealed class Rockets(Stage stage)
{
    /// <summary>What the mission asks for, then what is hardest to reach. Other rockets' targets are spared while there is a choice.</summary>
    static readonly (string Name, Func<Stage, CellPos> Find)[] searches =
    [
        ("Case 1", static stage => stage.finder.FindRandomCurMissionFireCrackerTargetPos(EnumUtility.GetMissionDolKind(stage.goal))),
        ("Special case 1", static stage => stage.goal == EN_CND.DIAMOND
            ? stage.finder.FindRandomCurMissionFireCrackerTargetPos(EN_DOL.COAL) : CellPos.None),
        ("Case 2", static stage => stage.finder.FindRandomIronBlock(usingFireCracker: true)),
        ("Case 3", static stage => stage.finder.FindRandomChainBlock(usingFireCracker: true)),
        ("Case 4", static stage => stage.finder.FindRandomCapsuleBlock(usingFireCracker: true)),
        ("Case 5", static stage => stage.finder.FindRandomMissionBlock(usingFireCracker: true)),
        ("Case 6", static stage => stage.finder.FindRandomBlockPosition()),
        ("Case 7", static stage => stage.finder.FindRandomEmptyBlockPosition()),
    ];

    double landing;

    /// <summary>Until the last rocket has landed.</summary>
    public float SecondsToLanding => (float)(landing - stage.Clock.Time);

    /// <summary>Sends a rocket off. Returns the cell to which it flies.</summary>
    public CellPos ProcessFlyFireCracker(CellPos from)
    {
        var to = FindFireCrackerBlockTarget();
        stage.finder.list_FireCrackerTargetPos.Add(to);
        landing = stage.Clock.Time + FlyFireCracker.Seconds;
        if (stage.board.getTile(from.X, from.Y) is { tileType: EN_TILE.FCRACKERTOWER } tower)
        {
            stage.View.TowerLoaded(tower, loaded: false);
            stage.View.Sound("game_block_firetower");
        }
        stage.View.RocketLaunched(from, to);
        return to;
    }

    CellPos FindFireCrackerBlockTarget()
    {
        foreach (var (name, find) in searches)
        {
            var target = find(stage);
            if (target == CellPos.None)
                continue;
            stage.View.Logged($" {name} = {target}");
            return target;
        }
        return default;
    }
}
