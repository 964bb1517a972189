using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The moments at which a character's skill is tried.</summary>
public enum SKILL_OPERATION_TYPE { GAMESTART = 0, LINECLEAR, CONSUMETURN, GAMECLEAR, FEVERTIME }

/// <summary>The skill of the playing character.</summary>
public sealed class Skills(Stage stage)
{
    /// <summary>A skill action flies: the cascade and the board wait for it.</summary>
    public bool b_SkillWait;

    /// <summary>A skill has met the goal.</summary>
    public bool b_gameClearFromSkill;

    /// <summary>The colour blocks that a burst is about to take; skills spare them.</summary>
    public readonly CellList list_PreLoadBurstBlock = new();

    /// <summary>The turns used, with the one under way.</summary>
    public int preUseTurnCount;

    public void CheckSkill(SKILL_OPERATION_TYPE operationType) { }

    /// <summary>Tries the skills that count turns, before the rows of the turn burst.</summary>
    public void CheckConsumeTurn()
    {
        stage.rows.GetPreLoadLineBurstList(list_PreLoadBurstBlock);
        CheckSkill(SKILL_OPERATION_TYPE.CONSUMETURN);
        list_PreLoadBurstBlock.Clear();
    }

    /// <summary>The skills of the game start, and the time that they need to be seen.</summary>
    public IEnumerator<Wait> StartSkills()
    {
        CheckSkill(SKILL_OPERATION_TYPE.GAMESTART);
        yield break;
    }
}
