/*
 * Fills a stage's statistics with its opening numbers: goal count, combo maximum, fever, time and
 * turns. setupLevel chooses by the kind of stage and then by its event, and asks Turns last, which
 * besides returning a count can write RemainTimeTB itself. Both read the stage's start, level,
 * goal and statistics, so these must be set before the call.
 */
namespace Zuno.Puzzle;

/// <summary>Turns the record of a stage and its mode into the numbers that the play starts with.</summary>
static class LevelSetup
{
    /// <summary>The gauge of a wave-decoration stage.</summary>
    const float WaveDecoGauge = 100;

    public static void setupLevel(Stage stage)
    {
        var start = stage.start;
        var level = stage.levelData;
        var statistics = stage.statistics;

        statistics.IsMissionSuperScore = stage.goal == EN_CND.SUPERSCORE;
        statistics.MaximumScoreByCombo = start.EventType == INGAME_EVENT_TYPE.CHEERUP
            ? start.ModeValue("CU_COMBO_PT_MAX") : start.StartValue("combo_point_max");
        statistics.MissionGoalCount = level.missionParam;
        if (start.IsTeambattleStage)
        {
            statistics.MissionGoalCount = statistics.RemainTimeTB = start.ModeValue("TB_PLAYTIME_SEC");
            statistics.FeverDurationTime = start.ModeValue("TB_FEVERTIME_SEC");
            statistics.MaxFeverValue = start.ModeValue("TB_FEVER_MAX");
        }
        else if (start.IsCheerUpStage)
        {
            statistics.RemainTimeTB = level.missionParam;
            statistics.FeverDurationTime = start.ModeValue("CU_FEVER_TIME");
            statistics.MaxFeverValue = start.ModeValue("CU_FEVER_GAUGE_MAX");
        }
        else if (start.EventType == INGAME_EVENT_TYPE.WAVEDECO)
        {
            statistics.MaxFeverValue = WaveDecoGauge;
        }
        // Reads RemainTimeTB, so it has to follow the branches that set it.
        statistics.playTimeTB = start.IsTimed ? statistics.RemainTimeTB : level.missionParam;
        statistics.RemainTurnCount = Turns(stage);
    }

    /// <summary>No turns in the record mean no limit, in every mode.</summary>
    static int Turns(Stage stage)
    {
        var start = stage.start;
        int turns = stage.levelData.turnCount;
        if (turns == 0)
            return IngameDefines.INFINITE_TURN;
        switch (start.EventType)
        {
            case INGAME_EVENT_TYPE.WAVE2 or INGAME_EVENT_TYPE.WAVEDECO:
                // Carried turns replace the stage's own instead of adding to them: 20 in the
                // record and 7 carried give 7.
                return start.CarriedTurns == 0 ? turns : start.CarriedTurns;
            case INGAME_EVENT_TYPE.ZNCHALLENGE when stage.goal == EN_CND.SUPERSCORE:
                // The record's turn count serves as time here, and the turns themselves become
                // unlimited.
                stage.statistics.RemainTimeTB = turns;
                return IngameDefines.INFINITE_TURN;
        }
        // Rounds up: 25 turns less 10 percent are 22.5, which gives 23. A reduced stage returns
        // here, so it gets no turn buff.
        if (start.TurnReduction > 0)
            return (int)MathF.Ceiling(turns - start.TurnReduction / 100f * turns);
        if (start.TurnBuff && start.EventType is INGAME_EVENT_TYPE.NONE or INGAME_EVENT_TYPE.ZNCHALLENGE)
            turns += start.StartValue("cbu_stage_turnbuff_count");
        return turns;
    }
}
