/*
 * Maps each skill type to the moment at which it is tried and to the call that tries it.
 * SkillManager looks up its one rule through Find when it is built, and CheckSkill runs Try only
 * when the moment passed to it equals When. Try works on that manager's SkillActions, and its
 * result steers the counts: Fired adds a use and clears the failures in a row, Failed adds a
 * failure, and NotTried touches neither. The table itself holds no state of a play, so all stages
 * can share it.
 */
namespace Zuno.Puzzle;

/// <summary>What came of trying a skill. A skill that had no turn leaves the count of failures alone.</summary>
public enum SkillResult { NotTried = 0, Failed, Fired }

/// <summary>When a skill is tried, and what it does.</summary>
public sealed record SkillRule(SKILL_OPERATION_TYPE When, Func<SkillActions, SkillResult> Try);

/// <summary>The rules of the skills. Those that do nothing in a stage have none.</summary>
public static class SkillRules
{
    /// <summary>
    /// StartSkills tries these once per call, and waits a second after TB_START_ADD_TIME if no
    /// failure is counted then.
    /// </summary>
    const SKILL_OPERATION_TYPE Start = SKILL_OPERATION_TYPE.GAMESTART;
    /// <summary>
    /// CheckSkill compares nothing but the moment, so a rule that also depends on the number of
    /// rows or on the combo has to test that inside its own Try.
    /// </summary>
    const SKILL_OPERATION_TYPE Line = SKILL_OPERATION_TYPE.LINECLEAR;
    /// <summary>
    /// CheckConsumeTurn fills list_PreLoadBurstBlock before it tries these and clears it
    /// afterwards. A rule moved to another moment can't count on that list to spare the blocks
    /// about to burst.
    /// </summary>
    const SKILL_OPERATION_TYPE Turn = SKILL_OPERATION_TYPE.CONSUMETURN;

    /// <summary>
    /// A rule whose condition isn't met must return NotTried, not Failed, because failures in a row
    /// can raise the chance in FinalSkillValue. The three PTBONUS rules show this: with two rows
    /// under way the first and the second act, with three the first and the third, and with four
    /// only the first, as the others ask for an exact number. A key entered twice would not throw;
    /// the later entry would silently replace the earlier one.
    /// </summary>
    static readonly Dictionary<SKILL_TYPE, SkillRule> rules = new()
    {
        [SKILL_TYPE.START_ADD_TURN] = new(Start, static a => a.SkillStartAddTurn()),
        [SKILL_TYPE.TB_START_ADD_TIME] = new(Start, static a => a.SkillStartAddTime()),
        [SKILL_TYPE.START_ADD_BLOCK_HORIZON] = new(Start, static a => a.SkillStartChangeBlock(EN_DOL.BOMB_HORZ)),
        [SKILL_TYPE.START_ADD_BLOCK_VERTICAL] = new(Start, static a => a.SkillStartChangeBlock(EN_DOL.BOMB_VERT)),

        [SKILL_TYPE.PLAY_TURN_BLOCK_HORIZON] = new(Turn, static a => a.SkillChangeBlock(EN_DOL.BOMB_HORZ)),
        [SKILL_TYPE.PLAY_TURN_BLOCK_VERTICAL] = new(Turn, static a => a.SkillChangeBlock(EN_DOL.BOMB_VERT)),

        [SKILL_TYPE.PLAY_LINECLEAR_PER_CTPWR] = new(Line, static a => a.SkillCreateThunder()),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_CTPWR_BLOCK] = new(Line, static a => a.SkillCreateBlock(EN_DOL.THUNDER)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_RANDOMBOX] = new(Line, static a => a.SkillCreateBlock(EN_DOL.RANDOMBOX)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_COINBOX] = new(Line, static a => a.SkillCreateBlock(EN_DOL.COIN_BOX)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_MELODY] = new(Line, static a => a.SkillChangeMelodyBlock()),
        [SKILL_TYPE.TB_LINECLEAR_PER_TIMEBLOCK] = new(Line, static a => a.SkillChangeTimeBlock()),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_IRONPLATE] = new(Line, static a => a.SkillBurstIronBlock()),

        [SKILL_TYPE.PLAY_LINECLEAR_COUNT_CTPWR] = new(Line, static a => a.SkillCreateThunderByRows(createBlock: false)),
        [SKILL_TYPE.PLAY_LINECLEAR_COUNT_CTPWR_BLOCK] = new(Line, static a => a.SkillCreateThunderByRows(createBlock: true)),
        [SKILL_TYPE.PLAY_LINECLEAR_COUNT_RANDOMBOX] = new(Line, static a => a.SkillCreateBlockByRows(EN_DOL.RANDOMBOX)),
        [SKILL_TYPE.PLAY_LINECLEAR_COUNT_COINBOX] = new(Line, static a => a.SkillCreateBlockByRows(EN_DOL.COIN_BOX)),

        [SKILL_TYPE.PLAY_3COMBO_PER_CTPWR] = FromThirdCombo(static a => a.SkillCreateThunder()),
        [SKILL_TYPE.PLAY_3COMBO_PER_CTPWR_BLOCK] = FromThirdCombo(static a => a.SkillCreateBlock(EN_DOL.THUNDER)),
        [SKILL_TYPE.PLAY_3COMBO_PER_RANDOMBOX] = FromThirdCombo(static a => a.SkillCreateBlock(EN_DOL.RANDOMBOX)),
        [SKILL_TYPE.PLAY_3COMBO_PER_COINBOX] = FromThirdCombo(static a => a.SkillCreateBlock(EN_DOL.COIN_BOX)),

        [SKILL_TYPE.PLAY_LINECLEAR_PTBONUS] = new(Line, static a => a.RowsUnderWay > 0 ? a.SkillLineClearAddScore() : SkillResult.NotTried),
        [SKILL_TYPE.PLAY_2LINECLEAR_PTBONUS] = new(Line, static a => a.RowsUnderWay == 2 ? a.SkillLineClearAddScore() : SkillResult.NotTried),
        [SKILL_TYPE.PLAY_3LINECLEAR_PTBONUS] = new(Line, static a => a.RowsUnderWay == 3 ? a.SkillLineClearAddScore() : SkillResult.NotTried),

        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_V3] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.V3)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_I2] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.I2)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_I3] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.I3)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_VERTICAL] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.BOMB_VERT)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_HORIZON] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.BOMB_HORZ)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_RANDOMBOX] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.RANDOMBOX)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_CYMBALS] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.THUNDER)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_NB_COIN] = new(Line, static a => a.SkillChangeNextNextBlock(EN_CNST.COIN_BOX)),

        [SKILL_TYPE.PLAY_LINECLEAR_PER_DEL_ICE] = new(Line, static a => a.SkillDestroyAllCapsule(BlockCap.IceCap5)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_DEL_PAPERBOX] = new(Line, static a => a.SkillDestroyAllCapsule(BlockCap.PaperBox5)),
        [SKILL_TYPE.PLAY_LINECLEAR_PER_DEL_CHAIN] = new(Line, static a => a.SkillDestroyAllCapsule(BlockCap.ChainCap5)),

        [SKILL_TYPE.TB_FEVERTIME_PER_FVTIMEUP] = new(SKILL_OPERATION_TYPE.FEVERTIME, static a => a.SkillAddFeverTime()),
        [SKILL_TYPE.CLEAR_GET_COIN] = new(SKILL_OPERATION_TYPE.GAMECLEAR, static a => a.SkillFailCountByAddCoin()),
    };

    /// <summary>
    /// Gives null for a type without an entry, such as NONE_SKILL, which stands for a missing or
    /// unreadable code; CheckSkill then returns before it counts anything.
    /// </summary>
    public static SkillRule? Find(SKILL_TYPE type) => rules.GetValueOrDefault(type);

    /// <summary>All skills that do something in a stage.</summary>
    public static IEnumerable<SKILL_TYPE> Types => rules.Keys;

    /// <summary>
    /// Wraps an action so that it runs only while IsThirdCombo holds. Otherwise act isn't called at
    /// all and the failures stay as they are. The lambda captures act and so can't be static like
    /// the others.
    /// </summary>
    static SkillRule FromThirdCombo(Func<SkillActions, SkillResult> act) =>
        new(Line, a => a.IsThirdCombo ? act(a) : SkillResult.NotTried);
}
