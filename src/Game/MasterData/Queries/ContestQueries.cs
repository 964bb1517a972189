using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Values and rewards of team battle, cheer-up, season, hideout and brand challenge, selected by their codes.</summary>
public static class ContestQueries
{
    extension(MasterData data)
    {
        public Dictionary<string, TeamBattleEventData> GetTeamBattleEvent(string eventCode) =>
            Keyed(data.teamBattleEvent, static row => row.tb_key, row => Is(row.eventcode, eventCode));

        public Dictionary<string, TeamBattleQuestData> GetTeamBattleQuest(string questCode) =>
            Keyed(data.teamBattleQuestData, static row => row.tb_order.ToString(), row => Is(row.tb_quest_code, questCode));

        public List<TeamBattleRankRewardData> GetTeamBattleRankReward(string rankRewardCode) =>
            Rows(data.teamBattleRankReward, row => Is(row.tb_rank_reward, rankRewardCode));

        public List<TeamBattleTeamRankRewardData> GetTeamBattleTeamRankReward(string teamRankRewardCode) =>
            Rows(data.teamBattleTeamRankReward, row => Is(row.tb_teamrank_reward, teamRankRewardCode));

        public Dictionary<string, DBCheerUpEventData> GetCheerUpEventData(string eventCode) =>
            Keyed(data.cheerUpEventData, static row => row.cu_key, row => Is(row.eventcode, eventCode));

        public Dictionary<string, DBCheerUpRivalRewardData> GetCheerUpRivalRewardData(string rivalRewardCode) =>
            Keyed(data.cheerUpRivalRewardData, static row => row.cu_order.ToString(), row => Is(row.cu_rival_reward, rivalRewardCode));

        public List<DBCheerUpLeagueGradeData> GetCheerUpLeagueGradeData(string leagueGradeCode) =>
            Rows(data.cheerUpLeagueGradeData, row => Is(row.cu_league_grade, leagueGradeCode));

        public List<DBCheerUpKavuMaskData> GetCheerUpKavuMaskData(int group) => Rows(data.cheerUpKavuMaskData, row => row.group == group);

        public List<DBCheerUpTutorialData> GetCheerUpTutoData(string group) => Rows(data.cheerUpTutoData, row => Is(row.group, group));

        public Dictionary<string, DBSeasonConfigData> GetSeasonConfigData() => Keyed(data.seasonConfigData, static row => row.se_key);

        public Dictionary<string, DBSeasonEventData>? GetSeasonEventData(string? eventCode) => string.IsNullOrEmpty(eventCode)
            ? null
            : Keyed(data.seasonEventData, static row => row.se_key, row => Is(row.eventcode, eventCode));

        public Dictionary<int, DBSeasonStarRewardData>? GetSeasonStarRewardData(string? starRewardKey) => string.IsNullOrEmpty(starRewardKey)
            ? null
            : Keyed(data.seasonStarRewardData, static row => row.se_order, row => Is(row.se_star_reward, starRewardKey));

        public Dictionary<int, DBSeasonClearRewardData>? GetSeasonClearRewardData(string? clearRewardKey) => string.IsNullOrEmpty(clearRewardKey)
            ? null
            : Keyed(data.seasonClearRewardData, static row => row.stage, row => Is(row.se_clear_reward, clearRewardKey));

        /// <summary>The reward of a season stage; null when its event has none for it.</summary>
        public DBSeasonClearRewardData? GetSeasonClearRewardData(string? eventCode, int stageIndex)
        {
            var clearReward = data.GetSeasonEventData(eventCode)?.GetValueOrDefault("SE_CLEAR_REWARD");
            return data.GetSeasonClearRewardData(clearReward?.se_value)?.GetValueOrDefault(stageIndex);
        }

        public List<DBSeasonComicsData> GetSeasonComicsData() => data.seasonComicsData;

        public Dictionary<string, DBAzitConfigData> GetAzitConfigData() => Keyed(data.azConfigData, static row => row.az_key);

        public List<DBAzitRankRewardData> GetAzitRankRewardData(string rankRewardCode) =>
            Rows(data.azRankRewardData, row => Is(row.az_rank_reward, rankRewardCode));

        public List<DBAzitDayRewardData> GetAzitDayRewardData(string dayRewardCode) =>
            Rows(data.azDayRewardData, row => Is(row.az_day_reward, dayRewardCode));

        public List<DBAzitLikeRewardData> GetAzitLikeRewardData(string likeRewardCode) =>
            Rows(data.azLikeRewardData, row => Is(row.az_stage_reward, likeRewardCode));
    }
}
