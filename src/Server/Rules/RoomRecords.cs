using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>A player's rooms as the client shows them, and who waits in a new one.</summary>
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

        /// <summary>Nobody comes into an empty house: a friend who lives nowhere yet moves in.</summary>
        public void MoveIn()
        {
            foreach (var (number, room) in player.Rooms.All.Where(room => player.HasRoom(room.Key) && !room.Value.Areas.Values.Any(player.Owns)))
            {
                if (player.Characters.Owned.Keys.FirstOrDefault(code => !player.Rooms.All.Values.Any(home => home.Areas.ContainsValue(code))) is not { } homeless)
                    return;
                var areas = player.Tables.roomData[number.ToString()].areagroup;
                var place = player.Tables.roomAreaData.Find(area => area.areagroup == areas && area.areatype == "CHAR")!;
                room.Areas[int.Parse(place.areaid)] = homeless;
            }
        }
    }
}
