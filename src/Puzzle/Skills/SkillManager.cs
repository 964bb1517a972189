using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The moments at which a character's skill is tried.</summary>
public enum SKILL_OPERATION_TYPE { GAMESTART = 0, LINECLEAR, CONSUMETURN, GAMECLEAR, FEVERTIME }

/// <summary>The skill of the playing character: tried at its moment, and likelier after every failure.</summary>
public sealed class SkillManager
{
    /// <summary>Skill values are stored in ten-thousandths.</summary>
    const int ValueScale = 10000;
    const int MaxGrowth = 100;
    const float TimeShownSeconds = 1;

    readonly Stage stage;
    readonly CharacterSkill? skill;
    readonly SKILL_TYPE skillType;
    readonly SkillRule? rule;
    readonly SkillActions actions;

    /// <summary>Chances are drawn apart: whoever plays along, the same pieces and blocks come.</summary>
    readonly RandomSource luck;

    internal SkillManager(Stage stage)
    {
        this.stage = stage;
        luck = new RandomSource(~stage.start.Seed);
        skill = stage.start.Skill;
        skillFailCount = skill?.FailCount ?? 0;
        skillType = Enum.TryParse<SKILL_TYPE>(skill?.Code, out var type) ? type : SKILL_TYPE.NONE_SKILL;
        rule = SkillRules.Find(skillType);
        bullet = new IronBullet(stage);
        actions = new SkillActions(stage, this);
    }

    internal readonly IronBullet bullet;

    /// <summary>The strength of the skill, and how often or how much it gives.</summary>
    public int Value1 => (skill?.Value1 ?? 0) / ValueScale;
    public int Value2 => (skill?.Value2 ?? 0) / ValueScale;

    /// <summary>Failures in a row. The server keeps them from play to play.</summary>
    public int skillFailCount { get; private set; }

    /// <summary>How often the skill has fired in this play.</summary>
    public int TotalChaSkillUseCount { get; private set; }

    /// <summary>A skill action flies: the cascade and the board wait for it.</summary>
    public bool b_SkillWait => bullet.b_SkillWait;

    /// <summary>Caps are being broken: the board doesn't move meanwhile.</summary>
    public bool HoldsBoard => b_SkillWait || actions.caps.b_processDestroyCapsuleSkill;

    /// <summary>The percent that the skill adds to the coins of a won stage. Its roll came when the bonuses were paid; some modes have none.</summary>
    public int ClearCoinPercent => skillType == SKILL_TYPE.CLEAR_GET_COIN && TotalChaSkillUseCount > 0 ? Value2 : 0;

    /// <summary>The colour blocks that a burst is about to take; skills spare them.</summary>
    public readonly CellList list_PreLoadBurstBlock = new();

    /// <summary>The turns used, with the one under way.</summary>
    public int preUseTurnCount;

    /// <summary>Tries the skill when this is its moment.</summary>
    public void CheckSkill(SKILL_OPERATION_TYPE operationType)
    {
        if (rule == null || rule.When != operationType || stage.start.Tutorial
            || stage.start.EventType == INGAME_EVENT_TYPE.WAVEDECO)
            return;
        switch (rule.Try(actions))
        {
            case SkillResult.Fired:
                TotalChaSkillUseCount++;
                skillFailCount = 0;
                stage.View.QuestSkillUsed();
                break;
            case SkillResult.Failed:
                skillFailCount++;
                break;
        }
    }

    /// <summary>Draws whether a skill of chance fires.</summary>
    public bool Roll() => luck.Next(100) < FinalSkillValue(Value1, skillFailCount, skill!.ProbValue, skill.ProbStep);

    /// <summary>The percent chance: it grows with every few failures in a row.</summary>
    public static int FinalSkillValue(int skillValue1, int failCount, int probValue, int probStep) => skillValue1
        * (probStep == 0 ? 1 : (int)Math.Min(Math.Pow(probValue, failCount / probStep), MaxGrowth));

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
        if (skillType == SKILL_TYPE.TB_START_ADD_TIME && skillFailCount == 0)
            yield return Wait.Seconds(TimeShownSeconds);
    }
}
