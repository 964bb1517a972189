using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The skills that hit every cap of one family: ice, paper boxes or chains.</summary>
public sealed class SkillCaps(Stage stage)
{
    const float MarkSeconds = 1;
    const float EndSeconds = 0.5f;

    readonly List<Block> list_CapsuleBurst = [];

    /// <summary>The skill is at work: the board stands still.</summary>
    public bool b_processDestroyCapsuleSkill { get; private set; }

    /// <summary>Collects the blocks with such a cap. False without one.</summary>
    /// <param name="strongest">The last cap of the family.</param>
    public bool DestroyAllCapsuleType(BlockCap strongest)
    {
        var weakest = strongest - 4;
        list_CapsuleBurst.Clear();
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (stage.board.getBlock(x, y) is { } block && block.dolCap >= weakest && block.dolCap <= strongest)
                    list_CapsuleBurst.Add(block);
            }
        }
        return list_CapsuleBurst.Count > 0;
    }

    public void ProcessDestroyAllCapsule() => stage.Clock.Start(Cor_ProcessDestroyAllCapsule());

    IEnumerator<Wait> Cor_ProcessDestroyAllCapsule()
    {
        b_processDestroyCapsuleSkill = true;
        foreach (var block in list_CapsuleBurst)
            stage.View.Effect("Particle_characterskill_sellect", block.Cell!.Pos);
        yield return Wait.Seconds(MarkSeconds);
        foreach (var block in list_CapsuleBurst)
        {
            if (block is { isCapsulaState: true, Cell: { } cell })
                stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.SPLASH);
        }
        yield return Wait.Seconds(EndSeconds);
        yield return Wait.Run(stage.blastEnds.FollowFreed());
        b_processDestroyCapsuleSkill = false;
        stage.ends.TestMission();
    }
}
