using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the player could buy for a room now.</summary>
static class RoomOffers
{
    /// <summary>The decorations that aren't owned yet and can be paid with the player's deco points.</summary>
    public static List<DBRoomDecoData> Affordable(RoomData room) =>
    [
        .. MasterData.instance.GetRoomAreas(room.roomId).Where(static area => area.areatype == "DECO")
            .SelectMany(area => MasterData.instance.GetRoomDecorations(room.roomId, int.Parse(area.areaid)))
            .Where(row => room.decoList?.Contains(row.decocode) != true && row.costtype2 == "DECO" && string.IsNullOrEmpty(row.eventtype)
                && row.costcount2 <= GlobalDataManager.UserData.userDeco),
    ];
}
