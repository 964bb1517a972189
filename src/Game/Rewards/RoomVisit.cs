using System.Globalization;

namespace Zuno.Game;

/// <summary>The way from a new decoration to the room that it belongs to.</summary>
public static class RoomVisit
{
    /// <summary>Goes there; null when the decoration has no room to go to yet.</summary>
    public static Action? To(string decoCode)
    {
        if (MasterData.instance.GetRoomDecoData(decoCode) is not { } row
            || GlobalDataManager.roomList is { } rooms && !rooms.Exists(room => $"{room.roomId}" == row.roomid))
            return null;
        return () =>
        {
            GlobalDataManager.roomEditId = int.Parse(row.roomid, CultureInfo.InvariantCulture);
            GlobalDataManager.roomBuyAreaId = int.Parse(row.areaid, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture);
            GlobalDataManager.roomBuyDecoCode = decoCode;
            SceneManager.instance.ChangeScene("Room");
        };
    }
}
