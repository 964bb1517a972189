using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>A player's rooms as the client shows them.</summary>
static class RoomRecords
{
    extension(Player player)
    {
        /// <summary>A room opens when the player reaches its stage. What is won for it earlier waits there.</summary>
        public bool HasRoom(int number) => player.Rooms.AreAllOpen
            || player.Progress.Highest >= player.Settings.Value($"room_{number}_stage");

        public List<RoomData> RoomList() => [.. player.Rooms.All.Where(room => player.HasRoom(room.Key)).Select(static room => new RoomData
        {
            roomId = room.Key,
            areaList = [.. room.Value.Areas.Select(static area => new AreaData { areaId = area.Key, decoCode = area.Value })],
            decoList = room.Value.Decorations,
        })];
    }
}
