using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>A player's rooms as the client shows them.</summary>
static class RoomRecords
{
    extension(Player player)
    {
        public List<RoomData> RoomList() => [.. player.Rooms.All.Select(static room => new RoomData
        {
            roomId = room.Key,
            areaList = [.. room.Value.Areas.Select(static area => new AreaData { areaId = area.Key, decoCode = area.Value })],
            decoList = room.Value.Decorations,
        })];
    }
}
