using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>A skill that shoots an iron block. The cascade, the board and the end of the stage wait for the bullet.</summary>
public sealed class IronBullet(Stage stage)
{
    const float AimSeconds = 0.2f;
    const float FlightSeconds = 1;

    /// <summary>The bullet flies.</summary>
    public bool b_SkillWait { get; private set; }

    public void RandomBurstIronBlock()
    {
        if (!b_SkillWait && stage.finder.FindRandomIronBlock(usingFireCracker: false) is { X: >= 0 } pos)
            stage.Clock.Start(processFlyIronBlockBurstGem(stage.board.cells[pos].block!));
    }

    IEnumerator<Wait> processFlyIronBlockBurstGem(Block target)
    {
        b_SkillWait = true;
        stage.skillEffects.SetChaSkillEffect();
        yield return Wait.Seconds(AimSeconds);
        if (target.Cell is { } aimed)
        {
            stage.skillEffects.Land(stage.board.idxToPosition(aimed.Pos));
            stage.View.SkillBulletFlies(aimed.Pos, FlightSeconds);
            yield return Wait.Seconds(FlightSeconds);
        }
        if (target.Cell is { } hit)
            stage.bursts.BurstGem(hit.x, hit.y, EN_BSTSQ.SPLASH);
        b_SkillWait = false;
        stage.ends.TestMission();
    }
}
