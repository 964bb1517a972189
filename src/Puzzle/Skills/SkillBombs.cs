namespace Zuno.Puzzle;

/// <summary>Turns random colour blocks into the bombs of a character's skill. Blocks that are about to burst are spared.</summary>
public sealed class SkillBombs(Stage stage)
{
    /// <summary>The blocks chosen so far; they wait until there are enough.</summary>
    readonly List<Block> chosen = [];

    /// <summary>False, and nothing changes, as long as there are too few blocks.</summary>
    public bool ProcessSkillBomb(EN_DOL bomb, int count)
    {
        if (count == 0 || !SetSkillBombPosition(count))
            return false;
        foreach (var block in chosen)
        {
            stage.generation.TurnInto(block.Cell!, bomb);
            stage.skillEffects.SetChaSkillEffect();
            stage.skillEffects.Land(stage.board.idxToPosition(block.Cell!.Pos));
        }
        chosen.Clear();
        return true;
    }

    /// <summary>Chooses blocks until there are enough, or no more. Those that have changed since the last time drop out.</summary>
    bool SetSkillBombPosition(int count)
    {
        chosen.RemoveAll(static block => block is not { Cell: not null, isFirm: FirmType.firm, paperBoxStat: 0 }
            || !EnumUtility.IsNormalDol(block.dolKind));
        while (chosen.Count < count && stage.finder.FindRandomFirmNormalBlockPosition(IsSpared) is { X: >= 0 } pos)
            chosen.Add(stage.board.cells[pos].block!);
        return chosen.Count >= count;
    }

    bool IsSpared(CellPos pos) =>
        stage.skills.list_PreLoadBurstBlock.Contains(pos) || chosen.Contains(stage.board.cells[pos].block!);
}
