using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A decoration with its price in deco points.</summary>
public sealed class ClearDecoItem : Component
{
    public SpriteView img_Deco;
    public ZNLabel txt_Price;

    public void Show(DBRoomDecoData deco)
    {
        GOHelper.SetDecoIcon(img_Deco, deco.decocode);
        img_Deco.Sprite ??= World.Resources.FindSprite("kit", "deco");
        txt_Price.SetLiteral($"{deco.costcount2}");
    }
}
