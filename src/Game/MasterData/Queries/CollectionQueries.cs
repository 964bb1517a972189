using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Values and rewards of churros, waves, bubble blaster, pass, stamps and draws, selected by their codes.</summary>
public static class CollectionQueries
{
    extension(MasterData data)
    {
        public Dictionary<string, DBChurrosEventData>? GetChurrosEventData(string? eventCode) => string.IsNullOrEmpty(eventCode)
            ? null
            : Keyed(data.churrosEventData, static row => row.fc_key, row => Is(row.eventcode, eventCode));

        public Dictionary<int, DBChurrosRewardData>? GetChurrosRewardData(string? rewardCode) => string.IsNullOrEmpty(rewardCode)
            ? null
            : Keyed(data.churrosRewardData, static row => row.fc_order, row => Is(row.fc_reward_code, rewardCode));

        public Dictionary<int, DBChurrosRankRewardData>? GetChurrosRankRewardData(string? rankRewardCode) => string.IsNullOrEmpty(rankRewardCode)
            ? null
            : Keyed(data.churrosRankRewardData, static row => row.rank, row => Is(row.fc_rank_reward, rankRewardCode));

        public List<DBAttendData>? GetAttendData(string? gachaCode) => string.IsNullOrEmpty(gachaCode)
            ? null
            : Rows(data.attendData, row => Is(row.gachacode, gachaCode));

        public Dictionary<string, DBWaveConfig> GetWaveConfigAllData() => Keyed(data.waveConfigData, static row => row.we_key);

        public DBWaveConfig? GetWaveConfigData(string configurationKey) =>
            data.waveConfigData?.Find(row => row.we_key == configurationKey);

        public Dictionary<string, DBWaveEvent> GetWaveEventData(string eventCode) =>
            Keyed(data.waveEventData, static row => row.we_key, row => Is(row.eventcode, eventCode));

        public Dictionary<int, DBWaveStageReward> GetWaveStageRewardData(string stageRewardCode) =>
            Keyed(data.waveStageRewardData, static row => row.we_order, row => Is(row.we_stage_reward, stageRewardCode));

        public Dictionary<int, DBWaveClearReward> GetWaveClearRewardData(string clearRewardCode) =>
            Keyed(data.waveClearRewardData, static row => row.we_order, row => Is(row.we_clear_reward, clearRewardCode));

        public Dictionary<string, DBWave2EventData> GetWave2EventData(string eventCode) =>
            Keyed(data.wave2EventData, static row => row.we2_key, row => Is(row.eventcode, eventCode));

        public Dictionary<string, DBWave2ClearRewardData> GetWave2ClearRewardData(string clearRewardCode) =>
            Keyed(data.wave2ClearRewardData, static row => row.we2_order.ToString(), row => Is(row.we2_clear_reward, clearRewardCode));

        public Dictionary<string, DBWave2StageMapData> GetWave2StageMapData(string mapCode) =>
            Keyed(data.wave2StageMapData, static row => row.we2_map_order.ToString(), row => Is(row.we2_map, mapCode));

        public Dictionary<string, DBWaveDecoEventData> GetWaveDecoEventData(string eventCode) =>
            Keyed(data.waveDecoEventData, static row => row.wed_key, row => Is(row.eventcode, eventCode));

        public Dictionary<int, DBWaveDecoClearRewardData> GetWaveDecoClearRewardData(string clearRewardCode) =>
            Keyed(data.waveDecoClearRewardData, static row => row.wed_order, row => Is(row.wed_clear_reward, clearRewardCode));

        public Dictionary<int, DBWaveDecoStageMapData> GetWaveDecoStageMapData(string mapCode) =>
            Keyed(data.waveDecoStageMapData, static row => row.wed_map_order, row => Is(row.wed_map, mapCode));

        /// <summary>What the collected characters add to a room makeover: the first row whose threshold for that tier reaches their total level.</summary>
        public DBWaveDecoCollectionData? GetWaveDecoCollectionData(int collectionTier, int totalLevel) =>
            data.waveDecoCollectionData?.Values.FirstOrDefault(row => row.HighestLevel(collectionTier) is > 0 and var highest && highest >= totalLevel);

        public Dictionary<string, DBFizzoGunConfigData> GetFizzoGunConfigData() => Keyed(data.zgConfigData, static row => row.zg_key);

        public List<DBFizzoGunRankRewardData> GetFizzoGunRankRewardData(string rankRewardCode) =>
            Rows(data.zgRankRewardData, row => Is(row.zg_rank_reward, rankRewardCode));

        public Dictionary<string, DBFizzoGunEventData> GetFizzoGunEventData(string eventCode) =>
            Keyed(data.zgEventData, static row => row.zg_key, row => Is(row.eventcode, eventCode));

        public List<DBFizzoGunBangRewardData> GetFizzoGunBangRewardData(string hitRewardCode) =>
            Rows(data.zgBangRewardData, row => Is(row.zg_stage_reward, hitRewardCode));

        public Dictionary<int, DBZnPassLevelData> GetZnPassLevelData(string levelGroup) =>
            Keyed(data.znPassLevelData, static row => row.lv, row => Is(row.lvgroup, levelGroup));

        public Dictionary<string, DBZnPassMissionData> GetZnPassMissionData(string missionType, string missionGroup) =>
            Keyed(data.znPassMissionData, static row => row.missioncode, row => Is(row.missiontype, missionType) && Is(row.missiongroup, missionGroup));

        public List<DBZnPassPremiumData> GetZnPassPremiumData(string premiumGroupCode) =>
            Rows(data.znPassPremiumData, row => Is(row.group_code, premiumGroupCode));

        public List<DBAmethystGachaData> GetAmethystGachaData(string eventCode) =>
            Rows(data.amethystGachaData, row => Is(row.eventcode, eventCode));

        /// <summary>The stamps of an event; empty while the table isn't loaded.</summary>
        public Dictionary<int, StampQuestData> GetStampQuestList(string eventCode) =>
            Keyed(data.stampQuestData, static row => row.cs_key, row => Is(row.eventcode, eventCode)) ?? [];
    }

    /// <summary>The highest total level at which a collection of this tier still has this bonus; 0 when that tier doesn't get it.</summary>
    public static int HighestLevel(this DBWaveDecoCollectionData bonus, int tier) => tier switch
    {
        1 => bonus.eff_turn_grade_1,
        2 => bonus.eff_turn_grade_2,
        3 => bonus.eff_turn_grade_3,
        4 => bonus.eff_turn_grade_4,
        5 => bonus.eff_turn_grade_5,
        _ => 0,
    };
}
