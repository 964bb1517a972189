using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Decorations are bought and put up, and friends move in.</summary>
static class RoomDecorating
{
    public static ToC_roomscene roomscene(Player player, ToS_roomscene request) => new()
    {
        roomList = player.RoomList(),
        buddys = [.. player.Characters.Owned.Keys.Select(code => player.Character(code)!)],
    };

    public static ToC_roomdecochange roomdecochange(Player player, ToS_roomdecochange request)
    {
        player.PutUp(request.roomId, request.areaId, request.decoCode);
        return new() { roomId = request.roomId, areaId = request.areaId, decoCode = request.decoCode };
    }

    public static ToC_roomdecoset roomdecoset(Player player, ToS_roomdecoset request)
    {
        foreach (var area in request.decoList ?? [])
            player.PutUp(request.roomId, area.areaId, area.decoCode);
        return new() { roomId = request.roomId, decoList = request.decoList };
    }

    public static ToC_roomdecobuy roomdecobuy(Player player, ToS_roomdecobuy request)
    {
        var row = player.Decoration(request.decoCode);
        Refusal.Unless(string.IsNullOrEmpty(row.eventtype), $"only an event gives {row.decocode}");
        Refusal.Unless(!player.Room(request.roomId).Decorations.Contains(row.decocode), $"{row.decocode} is owned already");
        if (request.costType == row.costtype1)
            player.Pay(row.costtype1, row.costcount1);
        else if (request.costType == row.costtype2)
            player.Pay(row.costtype2, row.costcount2);
        else
            throw new Refusal(Refusal.General, $"{row.decocode} can't be paid with {request.costType}");
        player.Give("DECO_ITEM", row.decocode, 1);
        player.PutUp(request.roomId, request.areaId, row.decocode);
        return new() { roomId = request.roomId, areaId = request.areaId, decoCode = row.decocode };
    }

    public static ToC_purchaseroompackage purchaseroompackage(Player player, ToS_purchaseroompackage request)
    {
        var package = player.Tables.roomPackageData.Find(row => row.pg_code == request.productCode)
            ?? throw new Refusal(Refusal.General, $"there is no room package {request.productCode}");
        var number = int.Parse(package.roomid);
        var missing = package.Products().Except(player.Room(number).Decorations).ToList();
        if (package.pricetype == "cash")
            player.TakeReceipt(request.receipt, package.pg_code);
        else
        {
            Refusal.Unless(missing.Count > 0, $"all of {package.pg_code} is owned already");
            player.Pay(package.pricetype.ToUpperInvariant(), int.Parse(package.price));
        }
        foreach (var code in missing)
            player.Give("DECO_ITEM", code, 1);
        foreach (var code in package.Products())
            player.PutUp(number, int.Parse(player.Decoration(code).areaid), code);
        return new() { productCode = package.pg_code };
    }

    extension(Player player)
    {
        /// <summary>Puts an owned decoration, or a friend, into an area that is made for it.</summary>
        void PutUp(int number, int areaId, string code)
        {
            var room = player.Room(number);
            var plan = player.Tables.roomData[number.ToString()];
            var area = player.Tables.roomAreaData.Find(area => area.areagroup == plan.areagroup && area.areaid == areaId.ToString())
                ?? throw new Refusal(Refusal.General, $"room {number} has no area {areaId}");
            if (area.areatype == "CHAR")
            {
                Refusal.Unless(player.Owns(code), $"{code} is not owned");
                Refusal.Unless(area.chartype == "ALL" || player.Tables.charInfoData[code].chartype == area.chartype, $"{code} can't live in area {areaId}");
                Refusal.Unless(room.Areas.All(other => other.Key == areaId || other.Value != code), $"{code} lives in this room already");
            }
            else
            {
                Refusal.Unless(room.Decorations.Contains(code), $"{code} is not owned");
                Refusal.Unless(player.Decoration(code).areaid == area.areaid, $"{code} doesn't fit into area {areaId}");
            }
            if (area.areatype != "CHAR" && room.Areas.GetValueOrDefault(areaId) != code)
                player.Did(Deed.Deco);
            room.Areas[areaId] = code;
        }

        Room Room(int number) => player.Rooms.All.TryGetValue(number, out var room) && player.HasRoom(number) ? room
            : throw new Refusal(Refusal.General, $"there is no room {number}");

        DBRoomDecoData Decoration(string code) => player.Tables.roomDecoData.Find(row => row.decocode == code)
            ?? throw new Refusal(Refusal.General, $"there is no decoration {code}");
    }
}
