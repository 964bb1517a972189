using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Leads to the package of a room that the player doesn't have yet.</summary>
public sealed class RoomPackageBanner : Component
{
    const string Icons = "roompackageicon";

    public ZNLabel txt_Title, txt_Help;
    public SpriteView img_Icon;

    /// <returns>Whether there is something to offer.</returns>
    public bool Init(RoomData room)
    {
        var data = MasterData.instance;
        var package = data.GetRoomPackageData(data.GetRoomData(room.roomId)?.roompackage ?? "");
        var isOffered = package != null && RoomOffers.IsWorthIt(package, room.decoList ?? []);
        Object.Active = isOffered;
        if (!isOffered)
            return false;
        txt_Title.SetKey(package!.stringkeybtn);
        txt_Help.SetKey(package.stringkeydesc);
        GOHelper.ChangeSprite(img_Icon, "room/roompackage", Icons, piece: false, $"Prefabs/Room/roompackage/{Icons}",
            RoomPackagePopup.InLanguage(package.icon_img, package), makePixelPerfect: true);
        return true;
    }
}
