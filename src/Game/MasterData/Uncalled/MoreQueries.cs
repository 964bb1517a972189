using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Questions to the tables that nothing asks yet.</summary>
public static class MoreQueries
{
    extension(MasterData data)
    {
        /// <summary>None as long as no table tells of tiers.</summary>
        public CharTierData? GetCharTierData(string? type) => Row(data.charTierData, type);

        public string? GetChurrosConfigData(string? configurationKey) => configurationKey == "" ? null : Row(data.churrosConfigData, configurationKey)?.fc_value;

        public Dictionary<string, DBFizzoGunGachaData> GetFizzoGunGachaData(string gunCode) =>
            Keyed(data.zgGachaData, static row => row.resultkey, row => Is(row.zgcode, gunCode));

        /// <summary>The fever points for that many lines at once. The tables name values up to 9 lines.</summary>
        public int GetLineClearFeverScore(int lineCount) =>
            data.teamBattleConfig["TB_FEVER_LC_PT_" + (lineCount <= 9 ? $"0{lineCount}" : "")].tb_value;

        public List<DBCheerUpCheeringLdData> GetCheerUpCheeringLdData(string cheeringCode) =>
            Rows(data.cheerUpCheeringLdData, row => Is(row.cu_cheering_ld, cheeringCode));

        public Dictionary<string, DBAzitEventData> GetAzitEventData(string eventCode) =>
            Keyed(data.azEventData, static row => row.az_key, row => Is(row.eventcode, eventCode));

        public HintData GetHintData(int position) => data.hintData[position];

        public DBTutorialPlayDecoData? GetTutorialPlayDecoData(string decoCode, string charType) =>
            data.tutorialPlayDecoData?.Find(row => Is(row.decocode, decoCode) && Is(row.chartype, charType));

        public Dictionary<string, DBQuestData> GetNormalQuestData() => Keyed(data.normalQuestData, static row => row.quest_key);

        public Dictionary<string, DBSpecialQuestData> GetSpecialQuestData() => Keyed(data.specialQuestData, static row => row.quest_key);

        public List<DBEpisodeReward> GetEpisodeRewardDataList(int episode) => Rows(data.episodeRewardData, row => row.episode == episode);

        /// <summary>The decorations of a package; none for an unknown one.</summary>
        public List<string> GetRoomPackageProductCode(string packageCode) => [.. data.GetRoomPackageData(packageCode)?.Products() ?? []];

        public Dictionary<string, DBMiniGameConfigData> GetMiniGameConfigData() => Keyed(data.miniGameConfigData, static row => row.mg_key);

        public Dictionary<string, DBMiniGameEventData> GetMiniGameEventData(string eventCode) =>
            Keyed(data.miniGameEventData, static row => row.mg_key, row => Is(row.eventcode, eventCode));

        public List<SellData> GetCouponData() => data.Products(static row => row.purchase == ShopQueries.OnSale && row.IsCoupon);

        /// <summary>The products on sale that cost money.</summary>
        public List<SellData> GetPurchaseData() => data.Products(static row => row.purchase == ShopQueries.OnSale && row.pricetype == "cash");

        public string GetPriceType(string productType) => data.GetSellData(productType)?.pricetype ?? "";
    }
}
