using System.Globalization;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The ways into a room.</summary>
public static class RoomVisit
{
    public static void Go(int roomId, Errand? errand = null)
    {
        GlobalDataManager.roomEditId = roomId;
        SceneManager.instance.ChangeScene("Room", errand);
    }

    /// <summary>Goes where a decoration belongs, and offers it there.</summary>
    public static void Go(DBRoomDecoData decoration) => Go(int.Parse(decoration.roomid, CultureInfo.InvariantCulture), new BuyDecoration(decoration));

    /// <summary>The way to a new decoration; null when its room isn't open yet.</summary>
    public static Action? To(string decoCode) =>
        MasterData.instance.GetRoomDecoData(decoCode) is { } row && GlobalDataManager.roomList?.Exists(room => $"{room.roomId}" == row.roomid) != false
            ? () => Go(row)
            : null;
}
