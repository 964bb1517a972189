/*
 * Declares the game's shared data as one object with a public field per table, filled from
 * database files and then queried by extension methods such as those of ExperienceQueries,
 * LeagueGrades and ChallengeQueries. The Table attribute on a field names its source, its table
 * and, for a map, the key column. FromFolder creates an instance and has TableLoader fill it;
 * after that, Settings is built on first use and answers Value and EventText. Queries read the
 * fields directly, and several depend on row order or on unbroken keys, so the data must keep
 * those rules as well as the code.
 */
namespace Zuno.Tables;

/// <summary>Every table that client and server share, in the order in which they load. A map iterates in table order; a table without rows leaves its field null.</summary>
public class MasterTables
{
    /// <summary>
    /// Null until the Settings property is first asked, then kept as long as this object lives.
    /// Nothing here resets it, so a Settings made before loading would stay in use afterwards.
    /// </summary>
    Settings? settings;

    /// <summary>
    /// A third attribute argument goes with a Dictionary field and its absence with a List, so
    /// change the two together. The map's key type has to suit the key column: text codes here,
    /// whole numbers for charGradeData.
    /// </summary>
    [Table("CharData", "char_info_data", "charcode")] public Dictionary<string, CharInfoData> charInfoData;
    /// <summary>
    /// Keyed by tier. getMaxLv adds the rise per limit break to the base limit: with lmtlvl 20 and
    /// maxlvrise 5, three breaks give 20 + 3 * 5 = 35. A tier without a row gives 1, but the map
    /// itself must be there.
    /// </summary>
    [Table("CharData", "grade_data", "type")] public Dictionary<int, GradeData> charGradeData;
    [Table("CharData", "basic_char_data")] public List<CharBasicData> charBasicData;
    /// <summary>
    /// Row order is part of the data: getTierExpByLevel takes the row at level - 1, while getLevel
    /// returns the lvl of the row it stops at, so lvl must run 1, 2, 3 without gaps. Each row holds
    /// the span of one level, not a total. With tier spans 10, 20 and 30, experience 9 is level 1,
    /// 10 is level 2, and 60 uses up the table and gives -1.
    /// </summary>
    [Table("CharData", "exp_data")] public List<ExpData> charExpData;
    [Table("CharData", "skill_data", "skillcode")] public Dictionary<string, SkillData> charSkillData;

    [Table("PlayData", "sell_data", "productcode")] public Dictionary<string, SellData> sellData;
    [Table("PlayData", "event_sell_data")] public List<EventSellData> eventSellData;
    [Table("PlayData", "discount_coupon", "coupon_code")] public Dictionary<string, DiscountCouponData> dcData;
    [Table("PlayData", "nrstage_data", "nr_key")] public Dictionary<string, NRStageData> nrStageData;
    [Table("PlayData", "hint_data")] public List<HintData> hintData;
    [Table("PlayData", "tip_data")] public List<TipData> tipData;
    [Table("PlayData", "episode_reward")] public List<DBEpisodeReward> episodeRewardData;

    /// <summary>
    /// Stands apart from the other CharData tables because the place in this class, not the source,
    /// sets the load order. PlayData and GachaData come back further down in the same way.
    /// </summary>
    [Table("CharData", "set_effect_data", "setid")] public Dictionary<string, SetEffectData> setEffectData;

    [Table("GachaData", "gacha_config_data", "gacha_key")] public Dictionary<string, GachaConfigData> gachaConfigData;
    [Table("GachaData", "gacha_info_data")] public List<GachaInfoData> gachaInfoData;
    [Table("GachaData", "gacha_price_data")] public List<GachaPriceData> gachaPriceData;
    [Table("GachaData", "limited_gacha_data")] public List<GachaData> gachaLimitedData;
    [Table("GachaData", "random_box_data")] public List<RandomBoxData> randomBoxData;

    [Table("StringData", "messagekey", "StringKey")] public Dictionary<string, StringData> stringTable;

    /// <summary>
    /// Only the episode quests can be looked up by questid; normalQuestData and specialQuestData
    /// are lists that have to be searched.
    /// </summary>
    [Table("QuestData", "episode_quest", "questid")] public Dictionary<int, QuestMData> dic_EpQuestData;
    [Table("QuestData", "collect_stamps_quest")] public List<StampQuestData> stampQuestData;

    /// <summary>
    /// Not to be confused with tutorialPlayData, which comes from PlayData and has tutoindex as its
    /// key. Both maps take an int, so the compiler won't notice a number meant for the other one.
    /// </summary>
    [Table("TutorialData", "tutorials", "tutornumber")] public Dictionary<int, TutorialData> tutorialTable;

    [Table("PlayData", "start_data", "startkey")] public Dictionary<string, StartData> startTable;

    [Table("TeambattleData", "tb_config_data", "teambattlekey")] public Dictionary<string, TeamBattleConfigData> teamBattleConfig;
    [Table("TeambattleData", "tb_event_data")] public List<TeamBattleEventData> teamBattleEvent;
    [Table("TeambattleData", "tb_quest_data")] public List<TeamBattleQuestData> teamBattleQuestData;
    [Table("TeambattleData", "tb_rank_reward_data")] public List<TeamBattleRankRewardData> teamBattleRankReward;
    [Table("TeambattleData", "tb_teamrank_reward_data")] public List<TeamBattleTeamRankRewardData> teamBattleTeamRankReward;

    [Table("PlayData", "guestpop_data")] public List<GuestPopData> guestPopupList;
    [Table("PlayData", "exp_potion_data", "exp_potion_code")] public Dictionary<string, ExpPotionData> expPotionData;
    /// <summary>
    /// Gifts reads the numbered fields producttype1, productcode1, chargecount1 and so on by name
    /// through reflection, so renaming one in PromotionData breaks it without a compile error. It
    /// stops at the first number that has no producttype field, but only skips an empty one: with
    /// types 1 and 3 filled and 2 empty, two gifts come out.
    /// </summary>
    [Table("PlayData", "promotion_data", "promotion_code")] public Dictionary<string, PromotionData> promotionData;
    [Table("PlayData", "tutorial_data", "tutoindex")] public Dictionary<int, DBTutorialPlayData> tutorialPlayData;
    [Table("PlayData", "tutorial_deco_data")] public List<DBTutorialPlayDecoData> tutorialPlayDecoData;

    [Table("FindingChurrosData", "fc_event_data")] public List<DBChurrosEventData> churrosEventData;
    [Table("FindingChurrosData", "fc_churrosreward_data")] public List<DBChurrosRewardData> churrosRewardData;
    [Table("FindingChurrosData", "fc_rankreward_data")] public List<DBChurrosRankRewardData> churrosRankRewardData;
    [Table("FindingChurrosData", "fc_config_data", "fc_key")] public Dictionary<string, DBChurrosConfigData> churrosConfigData;

    [Table("GachaData", "login_attend_data")] public List<DBAttendData> attendData;
    /// <summary>
    /// The five boxes share one row type, so only the table name tells them apart. DayBoxes puts
    /// them at 0 to 4 in this order; a box without rows leaves a null at its place, and the others
    /// don't move up.
    /// </summary>
    [Table("GachaData", "znbox01")] public List<ZnBoxData> znBox01;
    [Table("GachaData", "znbox02")] public List<ZnBoxData> znBox02;
    [Table("GachaData", "znbox03")] public List<ZnBoxData> znBox03;
    [Table("GachaData", "znbox04")] public List<ZnBoxData> znBox04;
    [Table("GachaData", "znbox05")] public List<ZnBoxData> znBox05;

    [Table("SeasonEventData", "se_config_data")] public List<DBSeasonConfigData> seasonConfigData;
    [Table("SeasonEventData", "se_event_data")] public List<DBSeasonEventData> seasonEventData;
    [Table("SeasonEventData", "se_starreward_data")] public List<DBSeasonStarRewardData> seasonStarRewardData;
    [Table("SeasonEventData", "se_clearreward_data")] public List<DBSeasonClearRewardData> seasonClearRewardData;
    [Table("SeasonEventData", "se_comics_data")] public List<DBSeasonComicsData> seasonComicsData;

    [Table("QuestData", "normal_quest_data")] public List<DBQuestData> normalQuestData;
    [Table("QuestData", "special_quest_data")] public List<DBSpecialQuestData> specialQuestData;
    [Table("QuestData", "quest_config_data")] public List<DBQuestConfigData> questConfigData;

    [Table("ShopData", "shop_package_group")] public List<DBShopPackageGroup> shopPackageGroup;
    /// <summary>
    /// Products reads the contents by field name like Gifts does, but takes the amounts from
    /// productcount1 and onwards instead of chargecount1.
    /// </summary>
    [Table("ShopData", "shop_package_data")] public List<DBShopPackageData> shopPackageData;

    [Table("ZUNOAzitData", "az_config_data")] public List<DBAzitConfigData> azConfigData;
    [Table("ZUNOAzitData", "az_event_data")] public List<DBAzitEventData> azEventData;
    [Table("ZUNOAzitData", "az_rank_reward_data")] public List<DBAzitRankRewardData> azRankRewardData;
    [Table("ZUNOAzitData", "az_day_reward_data")] public List<DBAzitDayRewardData> azDayRewardData;
    [Table("ZUNOAzitData", "az_like_reward_data")] public List<DBAzitLikeRewardData> azLikeRewardData;

    [Table("FizzoGunData", "zg_config_data")] public List<DBFizzoGunConfigData> zgConfigData;
    [Table("FizzoGunData", "zg_gacha_data")] public List<DBFizzoGunGachaData> zgGachaData;
    [Table("FizzoGunData", "zg_rank_reward_data")] public List<DBFizzoGunRankRewardData> zgRankRewardData;
    [Table("FizzoGunData", "zg_event_data")] public List<DBFizzoGunEventData> zgEventData;
    [Table("FizzoGunData", "zg_bang_reward_data")] public List<DBFizzoGunBangRewardData> zgBangRewardData;

    /// <summary>
    /// A list, unlike wave2ConfigData, which is a map by we2_key; a lookup written for one doesn't
    /// carry over to the other.
    /// </summary>
    [Table("WaveEventData", "we_config_data")] public List<DBWaveConfig> waveConfigData;
    [Table("WaveEventData", "we_event_data")] public List<DBWaveEvent> waveEventData;
    [Table("WaveEventData", "we_stagereward_data")] public List<DBWaveStageReward> waveStageRewardData;
    [Table("WaveEventData", "we_clearreward_data")] public List<DBWaveClearReward> waveClearRewardData;

    [Table("BubbleData", "bb_condition_data")] public List<DBBubbleConditionData> bubbleConditionData;
    [Table("BubbleData", "bb_config_data")] public List<DBBubbleConfigData> bubbleConfigData;

    [Table("MiniGameEventData", "mg_config_data")] public List<DBMiniGameConfigData> miniGameConfigData;
    [Table("MiniGameEventData", "mg_bal_data")] public List<DBMiniGameBalanceData> miniGameBalanceData;
    [Table("MiniGameEventData", "mg_map_data")] public List<DBMiniGameMapData> miniGameMapData;
    [Table("MiniGameEventData", "mg_gift_data")] public List<DBMiniGameGiftData> miniGameGiftData;
    [Table("MiniGameEventData", "mg_event_data")] public List<DBMiniGameEventData> miniGameEventData;
    [Table("MiniGameEventData", "mg_rank_reward_data")] public List<DBMiniGameRankRewardData> miniGameRankRewardData;

    [Table("CheerUpEventData", "cu_config_data", "cu_key")] public Dictionary<string, DBCheerUpConfigData> cheerUpConfigData;
    [Table("CheerUpEventData", "cu_event_data")] public List<DBCheerUpEventData> cheerUpEventData;
    [Table("CheerUpEventData", "cu_rivalreward_data")] public List<DBCheerUpRivalRewardData> cheerUpRivalRewardData;
    /// <summary>
    /// Needs at least one row, with the highest grade first: LeagueGrades.Of takes the first row
    /// that fits and falls back to the last one. MasterScore reads the last row that shares the
    /// first row's group, so with scores 3000 and 2000 in that group and 1000 in the next, it is
    /// 2000.
    /// </summary>
    [Table("CheerUpEventData", "cu_leaguegrade_data")] public List<DBCheerUpLeagueGradeData> cheerUpLeagueGradeData;
    [Table("CheerUpEventData", "cu_kavumask_data")] public List<DBCheerUpKavuMaskData> cheerUpKavuMaskData;
    [Table("CheerUpEventData", "cu_cheeringld_data")] public List<DBCheerUpCheeringLdData> cheerUpCheeringLdData;
    [Table("CheerUpEventData", "cu_tuto_data")] public List<DBCheerUpTutorialData> cheerUpTutoData;

    [Table("Wave2EventData", "we2_config_data", "we2_key")] public Dictionary<string, DBWave2ConfigData> wave2ConfigData;
    [Table("Wave2EventData", "we2_event_data")] public List<DBWave2EventData> wave2EventData;
    [Table("Wave2EventData", "we2_clearreward_data")] public List<DBWave2ClearRewardData> wave2ClearRewardData;
    [Table("Wave2EventData", "we2_stagemap_data")] public List<DBWave2StageMapData> wave2StageMapData;

    [Table("RoomData", "room_data", "roomid")] public Dictionary<string, DBRoomData> roomData;
    [Table("RoomData", "room_area_data")] public List<DBRoomAreaData> roomAreaData;
    [Table("RoomData", "room_deco_data")] public List<DBRoomDecoData> roomDecoData;
    [Table("RoomData", "room_package_data")] public List<DBRoomPackageData> roomPackageData;

    [Table("ZNpassData", "znpass_data", "znpassid")] public Dictionary<int, DBZnPassData> znPassData;
    [Table("ZNpassData", "znpass_level_data")] public List<DBZnPassLevelData> znPassLevelData;
    [Table("ZNpassData", "znpass_mission_data")] public List<DBZnPassMissionData> znPassMissionData;
    [Table("ZNpassData", "znpass_premium_data")] public List<DBZnPassPremiumData> znPassPremiumData;

    [Table("MissionData", "mission_data")] public List<DBMissionData> missionData;

    [Table("AmethystGachaData", "ag_config_data", "ag_key")] public Dictionary<string, DBAmethystGachaConfigData> amethystGachaConfigData;
    [Table("AmethystGachaData", "ag_event_template", "evtplid")] public Dictionary<int, DBAmethystGachaEventTemplate> amethystGachaEventTemplate;
    [Table("AmethystGachaData", "ag_gacha_data")] public List<DBAmethystGachaData> amethystGachaData;

    /// <summary>
    /// Also holds the scores of maps. GetZnChallengeDifficultyScore doesn't use the key but
    /// searches the rows for a znc_string equal to the map name, so the first of two equal names
    /// wins. An empty name or a table without rows gives 0.
    /// </summary>
    [Table("ZNChallengeData", "znc_config_data", "znc_key")] public Dictionary<string, DBZnChallengeConfigData> znChallengeConfigData;
    /// <summary>
    /// Keyed by difficulty, while znChallengeStageRate is keyed by stage; both are plain ints, so
    /// mixing them up still compiles.
    /// </summary>
    [Table("ZNChallengeData", "znc_stage_score", "difficulty")] public Dictionary<int, DBZnChallengeStageScore> znChallengeStageScore;
    [Table("ZNChallengeData", "znc_stage_rate", "stage")] public Dictionary<int, DBZnChallengeStageRate> znChallengeStageRate;
    /// <summary>
    /// Keys must run from 1 without gaps, because GetZnChallengeResetPrice uses the row count as
    /// the last key. With five rows, no earlier reset reads key 1, and seven read key 5, as
    /// Math.Min(8, 5) caps it.
    /// </summary>
    [Table("ZNChallengeData", "znc_reset_ruby", "count")] public Dictionary<int, DBZnChallengeResetRuby> znChallengeResetRuby;
    [Table("ZNChallengeData", "znc_rank_reward")] public List<DBZnChallengeRankReward> znChallengeRankReward;

    [Table("WaveDecoEventData", "wed_config_data", "wed_key")] public Dictionary<string, DBWaveDecoConfigData> waveDecoConfigData;
    [Table("WaveDecoEventData", "wed_collection_data", "bonuseffect_key")] public Dictionary<string, DBWaveDecoCollectionData> waveDecoCollectionData;
    [Table("WaveDecoEventData", "wed_event_template", "evtplid")] public Dictionary<int, DBWaveDecoEventTemplate> waveDecoEventTemplate;
    [Table("WaveDecoEventData", "wed_event_data")] public List<DBWaveDecoEventData> waveDecoEventData;
    [Table("WaveDecoEventData", "wed_clearreward_data")] public List<DBWaveDecoClearRewardData> waveDecoClearRewardData;
    [Table("WaveDecoEventData", "wed_stagemap_data")] public List<DBWaveDecoStageMapData> waveDecoStageMapData;

    /// <summary>The boxes of the day, the smallest first, each with what may be in it.</summary>
    public IReadOnlyList<List<ZnBoxData>> DayBoxes => [znBox01, znBox02, znBox03, znBox04, znBox05];

    /// <summary>The named values, prices and event settings of all modes. Ask once the tables are loaded.</summary>
    public Settings Settings => settings ??= new Settings(this);

    /// <summary>A named value, such as "episode_max".</summary>
    public int Value(string key) => Settings.Value(key);

    /// <summary>What the tables say of an event, such as "EV_WAVE_01", under a key, such as "WE_ATLAS".</summary>
    public string EventText(string eventCode, string key) => Settings.EventText(eventCode, key);

    /// <summary>Reads all tables from the database files of a folder.</summary>
    public static MasterTables FromFolder(string folder)
    {
        // Each call makes a separate instance with its own tables and its own Settings, so nothing
        // is shared between two loads.
        var tables = new MasterTables();
        // Must run before anything asks for Settings, which is why the instance is handed out only
        // after this returns. If loading throws, the caller gets no half-filled object.
        TableLoader.LoadFolder(tables, folder);
        return tables;
    }
}
