namespace Zuno.Puzzle;

/// <summary>What came of trying a skill. A skill that had no turn leaves the count of failures alone.</summary>
public enum SkillResult { NotTried = 0, Failed, Fired }

/// <summary>When a skill is tried, and what it does.</summary>
public sealed record SkillRule(SKILL_OPERATION_TYPE When, Func<SkillActions, SkillResult> Try);

/// <summary>The skills by their code. Those that work outside a stage have no rule.</summary>
public static class SkillRules
{
    const SKILL_OPERATION_TYPE Start = SKILL_OPERATION_TYPE.GAMESTART;
    const SKILL_OPERATION_TYPE Line = SKILL_OPERATION_TYPE.LINECLEAR;
    const SKILL_OPERATION_TYPE Turn = SKILL_OPERATION_TYPE.CONSUMETURN;

    static readonly Dictionary<string, SkillRule> rules = new()
    {
        ["START_ADD_TURN"] = new(Start, static a => a.AddTurns()),
        ["TB_START_ADD_TIME"] = new(Start, static a => a.AddTime()),
        ["START_ADD_BLOCK_HORIZON"] = new(Start, static a => a.StartBombs(EN_DOL.BOMB_HORZ)),
        ["START_ADD_BLOCK_VERTICAL"] = new(Start, static a => a.StartBombs(EN_DOL.BOMB_VERT)),

        ["PLAY_TURN_BLOCK_HORIZON"] = new(Turn, static a => a.BombByTurns(EN_DOL.BOMB_HORZ)),
        ["PLAY_TURN_BLOCK_VERTICAL"] = new(Turn, static a => a.BombByTurns(EN_DOL.BOMB_VERT)),

        ["PLAY_LINECLEAR_PER_CTPWR"] = new(Line, static a => a.ThunderByChance()),
        ["PLAY_LINECLEAR_PER_CTPWR_BLOCK"] = new(Line, static a => a.BlockByChance(EN_DOL.THUNDER)),
        ["PLAY_LINECLEAR_PER_RANDOMBOX"] = new(Line, static a => a.BlockByChance(EN_DOL.RANDOMBOX)),
        ["PLAY_LINECLEAR_PER_COINBOX"] = new(Line, static a => a.BlockByChance(EN_DOL.COIN_BOX)),
        ["PLAY_LINECLEAR_PER_MELODY"] = new(Line, static a => a.NoteByChance()),
        ["TB_LINECLEAR_PER_TIMEBLOCK"] = new(Line, static a => a.TimeBlockByChance()),
        ["PLAY_LINECLEAR_PER_IRONPLATE"] = new(Line, static a => a.IronBulletByChance()),

        ["PLAY_LINECLEAR_COUNT_CTPWR"] = new(Line, static a => a.ThunderByRows(createBlock: false)),
        ["PLAY_LINECLEAR_COUNT_CTPWR_BLOCK"] = new(Line, static a => a.ThunderByRows(createBlock: true)),
        ["PLAY_LINECLEAR_COUNT_RANDOMBOX"] = new(Line, static a => a.BlockByRows(EN_DOL.RANDOMBOX)),
        ["PLAY_LINECLEAR_COUNT_COINBOX"] = new(Line, static a => a.BlockByRows(EN_DOL.COIN_BOX)),

        ["PLAY_3COMBO_PER_CTPWR"] = FromThirdCombo(static a => a.ThunderByChance()),
        ["PLAY_3COMBO_PER_CTPWR_BLOCK"] = FromThirdCombo(static a => a.BlockByChance(EN_DOL.THUNDER)),
        ["PLAY_3COMBO_PER_RANDOMBOX"] = FromThirdCombo(static a => a.BlockByChance(EN_DOL.RANDOMBOX)),
        ["PLAY_3COMBO_PER_COINBOX"] = FromThirdCombo(static a => a.BlockByChance(EN_DOL.COIN_BOX)),

        ["PLAY_LINECLEAR_PTBONUS"] = new(Line, static a => a.RowsUnderWay > 0 ? a.LineScore() : SkillResult.NotTried),
        ["PLAY_2LINECLEAR_PTBONUS"] = new(Line, static a => a.RowsUnderWay == 2 ? a.LineScore() : SkillResult.NotTried),
        ["PLAY_3LINECLEAR_PTBONUS"] = new(Line, static a => a.RowsUnderWay == 3 ? a.LineScore() : SkillResult.NotTried),

        ["PLAY_LINECLEAR_PER_NB_V3"] = new(Line, static a => a.NextPiece(EN_CNST.V3)),
        ["PLAY_LINECLEAR_PER_NB_I2"] = new(Line, static a => a.NextPiece(EN_CNST.I2)),
        ["PLAY_LINECLEAR_PER_NB_I3"] = new(Line, static a => a.NextPiece(EN_CNST.I3)),
        ["PLAY_LINECLEAR_PER_NB_VERTICAL"] = new(Line, static a => a.NextPiece(EN_CNST.BOMB_VERT)),
        ["PLAY_LINECLEAR_PER_NB_HORIZON"] = new(Line, static a => a.NextPiece(EN_CNST.BOMB_HORZ)),
        ["PLAY_LINECLEAR_PER_NB_RANDOMBOX"] = new(Line, static a => a.NextPiece(EN_CNST.RANDOMBOX)),
        ["PLAY_LINECLEAR_PER_NB_CYMBALS"] = new(Line, static a => a.NextPiece(EN_CNST.THUNDER)),
        ["PLAY_LINECLEAR_PER_NB_COIN"] = new(Line, static a => a.NextPiece(EN_CNST.COIN_BOX)),

        ["PLAY_LINECLEAR_PER_DEL_ICE"] = new(Line, static a => a.BreakCaps(BlockCap.IceCap5)),
        ["PLAY_LINECLEAR_PER_DEL_PAPERBOX"] = new(Line, static a => a.BreakCaps(BlockCap.PaperBox5)),
        ["PLAY_LINECLEAR_PER_DEL_CHAIN"] = new(Line, static a => a.BreakCaps(BlockCap.ChainCap5)),

        ["TB_FEVERTIME_PER_FVTIMEUP"] = new(SKILL_OPERATION_TYPE.FEVERTIME, static a => a.AddFeverTime()),
        ["CLEAR_GET_COIN"] = new(SKILL_OPERATION_TYPE.GAMECLEAR, static a => a.ClearCoins()),
    };

    public static SkillRule? Find(string code) => rules.GetValueOrDefault(code);

    /// <summary>The codes of all skills that do something in a stage.</summary>
    public static IEnumerable<string> Codes => rules.Keys;

    static SkillRule FromThirdCombo(Func<SkillActions, SkillResult> act) =>
        new(Line, a => a.IsThirdCombo ? act(a) : SkillResult.NotTried);
}
