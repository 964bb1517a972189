using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Values and rewards of rooms, packages and the snake game, selected by their codes.</summary>
public static class RoomQueries
{
    extension(MasterData data)
    {
        public DBRoomData? GetRoomData(int roomId) => Row(data.roomData, roomId.ToString());

        /// <summary>The areas of a room in the order of the table; none for an unknown room.</summary>
        public List<DBRoomAreaData> GetRoomAreas(int roomId) =>
            data.GetRoomData(roomId) is { } room ? [.. data.GetRoomAreaData(room.areagroup).Values] : [];

        /// <summary>All that can stand in an area of a room.</summary>
        public List<DBRoomDecoData> GetRoomDecorations(int roomId, int areaId) =>
            data.GetRoomData(roomId) is { } room ? [.. data.GetRoomDecoData(room.decogroup, areaId.ToString()).Values] : [];

        public Dictionary<string, DBRoomAreaData> GetRoomAreaData(string areaGroup) =>
            Keyed(data.roomAreaData, static row => row.areaid, row => Is(row.areagroup, areaGroup));

        public Dictionary<string, DBRoomDecoData> GetRoomDecoData(string decorationGroup, string areaId) =>
            Keyed(data.roomDecoData, static row => row.decocode, row => Is(row.decogroup, decorationGroup) && Is(row.areaid, areaId));

        public DBRoomDecoData? GetRoomDecoData(string decorationCode) => data.roomDecoData?.Find(row => Is(row.decocode, decorationCode));

        public DBRoomPackageData? GetRoomPackageData(string packageCode) => data.roomPackageData?.Find(row => Is(row.pg_code, packageCode));

        public Dictionary<string, DBShopPackageGroup> GetShopPackageGroup() => Keyed(data.shopPackageGroup, static row => row.pg_group);

        public Dictionary<string, DBShopPackageData> GetShopPackageData() => Keyed(data.shopPackageData, static row => row.pg_code);

        public Dictionary<string, DBMiniGameBalanceData> GetMiniGameBalanceData() =>
            Keyed(data.miniGameBalanceData, static row => row.mg_bal_key);

        public Dictionary<string, DBMiniGameMapData> GetMiniGameMapData(string mapCode) =>
            Keyed(data.miniGameMapData, static row => row.mg_gimic, row => Is(row.mg_map, mapCode));

        public Dictionary<string, DBMiniGameGiftData> GetMiniGameGiftData(string giftCode) =>
            Keyed(data.miniGameGiftData, static row => row.mg_giftid.ToString(), row => Is(row.mg_gift_reward, giftCode));

        public List<DBMiniGameRankRewardData> GetMiniGameRankRewardData(string rankRewardCode) =>
            Rows(data.miniGameRankRewardData, row => Is(row.mg_rank_reward, rankRewardCode));
    }
}
