using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the player could buy for a room now.</summary>
static class RoomOffers
{
    /// <summary>Whether a package brings something new, for less than it costs piece by piece.</summary>
    public static bool IsWorthIt(DBRoomPackageData package, List<string> owned)
    {
        var missing = package.Products().Except(owned).Select(MasterData.instance.GetRoomDecoData).OfType<DBRoomDecoData>().ToList();
        var currency = package.pricetype.ToUpperInvariant();
        return missing.Exists(row => row.costtype1 != currency) || missing.Count > 0 && missing.Sum(static row => row.costcount1) > int.Parse(package.price);
    }

    /// <summary>The decorations that aren't owned yet and can be paid with the player's deco points.</summary>
    public static List<DBRoomDecoData> Affordable(RoomData room) =>
    [
        .. MasterData.instance.GetRoomAreas(room.roomId).Where(static area => area.areatype == "DECO")
            .SelectMany(area => MasterData.instance.GetRoomDecorations(room.roomId, int.Parse(area.areaid)))
            .Where(row => room.decoList?.Contains(row.decocode) != true && row.costtype2 == "DECO" && string.IsNullOrEmpty(row.eventtype)
                && row.costcount2 <= GlobalDataManager.UserData.userDeco),
    ];
}
