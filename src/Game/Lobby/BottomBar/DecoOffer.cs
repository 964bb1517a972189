using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Shows decorations for the room that the player can afford by now, one after the other. A click goes there to buy it.</summary>
public sealed class DecoOffer : Component
{
    const float Seconds = 3;
    const float IconScale = 0.7f;

    public SpriteView IMG_Deco;

    Routine? m_corBuyDeco;
    DBRoomDecoData offered = new();

    public void Hide() => Object.Active = false;

    public void Show(int roomPage)
    {
        if (GlobalDataManager.roomList is not { } rooms || roomPage < 0 || roomPage >= rooms.Count)
            return;
        var affordable = RoomOffers.Affordable(rooms[roomPage]);
        Object.Active = affordable.Count > 0;
        if (Object.Active)
            this.Restart(ref m_corBuyDeco, CorShowBuyDeco(affordable));
    }

    public void Clicked_DecoIcon() => RoomVisit.Go(offered);

    IEnumerator<Wait> CorShowBuyDeco(List<DBRoomDecoData> affordable)
    {
        while (true)
        {
            offered = affordable[World.LooksRandom.Next(affordable.Count)];
            UIManager.instance.GetRoomBundlePath(texture: false, offered.decocode).Dress(IMG_Deco, "icon_" + offered.decocode);
            IMG_Deco.Object.Scale = new(IconScale);
            if (affordable.Count < 2)
                yield break;
            yield return Wait.Seconds(Seconds);
        }
    }
}
