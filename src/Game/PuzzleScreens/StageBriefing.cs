using Zuno.Engine;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Gathers what a stage gets to know: its record, its mode, the boosters and the character of the player.</summary>
public static class StageBriefing
{
    /// <summary>Whether the file of the entered stage is whole and has it.</summary>
    public static bool IsReadable
    {
        get
        {
            try
            {
                ReadLevel();
                return true;
            }
            catch (Exception error) when (error is StageFileException or UnauthorizedAccessException)
            {
                Log.Warning(error.Message);
                return false;
            }
        }
    }

    public static StageStart Read()
    {
        var level = ReadLevel();
        var play = PlayState.Now;
        var data = MasterData.instance;
        if (!UIManager.instance.b_TitleLogin)
            play.stageType = EnumConverter.dataToMission(level.mission) == EN_CND.TIME ? STAGETYPE.CHEERUP : STAGETYPE.NORMAL;
        var set = ActiveSet();
        var character = GlobalDataManager.UserData.playChaData;
        return new StageStart
        {
            Level = level,
            Seed = (ulong)World.Current.LooksRandom.NextInt64(),
            StageType = play.stageType,
            EventType = play.ingameEventType,
            Episode = Math.Max(0, GlobalDataManager.UserData.userCurEpisode),
            ClearedBefore = play.curStageData?.star >= 1,
            Tutorial = TutorialManager.IsPrologue,
            IsLastOfWave = RunState.Now.waveStage is { } wave && wave.index + 1 == wave.stage_count,
            PlusTurns = play.ingameEventType == INGAME_EVENT_TYPE.WAVEDECO ? OnceOnly.Take(ref MakeoverState.Now.waveDecoIngamePlusTurnCount) : 0,
            CarriedTurns = RunState.Now.carriedTurns,
            TurnReduction = TurnReduction(),
            TurnBuff = GlobalDataManager.cbuTurnBuffTime > 0,
            Boosters = ChosenBoosters.Take(),
            Swaps = play.swap_Count,
            DoubleBlocks = play.boosterDoubleBlk_Count,
            Skill = GuidedTour.IsOn ? null : Skill(),
            CharacterBonusPercent = PopupGameStart.computeSkillScoreBonus(character),
            CheerUpBonusPercent = CheerUpPlay.In(CheerUpState.Now.m_cheerUpCurRound)?.totalPercent ?? 0,
            SetEffectCode = set?.seteffectcode ?? "",
            SetEffectValue = set?.seteffectvalue_1 ?? 0,
            Hearts = GlobalDataManager.UserData.userHeart,
            WaveDecoPoint = (int)MakeoverState.Now.waveDecoIngameActivePoint,
            WaveDecoTotalPoint = RunState.Now.waveDecoIngameTotalPoint,
            Drops = EventBoxes.Read(),
            MasksOwned = CheerUpState.Now.m_cheerUpMaskCount,
            StartTable = data.startTable.Values.Where(static row => int.TryParse(row.startvalue, out _))
                .ToDictionary(static row => row.startkey, static row => int.Parse(row.startvalue)),
            TeamBattle = data.teamBattleConfig?.ToDictionary(static row => row.Key, static row => row.Value.tb_value),
            CheerUp = data.cheerUpConfigData?.ToDictionary(static row => row.Key, static row => row.Value.cu_value),
            EventTable = StageMode.Now.Rules(),
        };
    }

    /// <summary>Sets file and place from the number of a stage that is counted through all episodes.</summary>
    public static void SetUIMapDataForRealStage(int realStage)
    {
        var place = EpisodePlace.Of(realStage);
        GlobalDataManager.episodeFilename = "Episode" + (RunState.Now.waveStage is { episode: not "" } wave ? wave.episode : place.Episode.ToString());
        GlobalDataManager.mapIndex = place.MapIndex;
    }

    /// <summary>The stages of a run are known by their numbers alone.</summary>
    public static void FindStageOfRun()
    {
        if (StageMode.Now.IsRun && RunState.Now.waveStage is { } wave)
            SetUIMapDataForRealStage(wave.stage);
    }

    static Level ReadLevel()
    {
        var file = GlobalDataManager.episodeFilename;
        return ThemeFile.loadFromFile(StoredFiles.PathOf(file)).GetLevel(GlobalDataManager.mapIndex)
            ?? throw new StageFileException($"{file}.ep has no stage {GlobalDataManager.mapIndex}");
    }

    static SetEffectData? ActiveSet()
    {
        var id = GlobalDataManager.curSetId;
        if (id == "")
            return null;
        var set = MasterData.instance.setEffectData.GetValueOrDefault(id);
        if (set == null)
            Logger.LogError("set effect data not exist. set id : " + id);
        return set;
    }

    static int TurnReduction()
    {
        var data = MasterData.instance;
        if (PlayState.Now.isGameStartFromSpecialQuest)
            return data.GetQuestConfigData().GetValueOrDefault("QUEST_SPECIAL_TURN")?.quest_value ?? 0;
        return StageMode.Now.TurnReduction();
    }

    static CharacterSkill? Skill()
    {
        if (MasterData.instance.GetCharInfoData(GlobalDataManager.UserData.userCharCode) is not { } row)
            return null;
        var (value1, value2) = row.GetSkillValueBySkillLevel(GlobalDataManager.UserData.playChaData.breakCount);
        return new(row.skillcode, value1, value2, row.skillprobvalue, row.skillprobstep, PlayState.Now.skillFailCount, row.skillvalue_1);
    }
}
