using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Sells a decoration for rubies or for deco points.</summary>
public sealed class DecoBuyPanel : Component
{
    public SpriteView img_Item;
    public ZNLabel txt_RubyCount;
    public ZNLabel txt_DecoCount;

    public void Show(string decoCode, int rubyPrice, int decoPrice)
    {
        GOHelper.SetRewardIcon(img_Item, "DECO_ITEM", decoCode);
        txt_RubyCount.SetLiteral(StringHelper.toMonetaryString(rubyPrice));
        txt_DecoCount.SetLiteral(StringHelper.toMonetaryString(decoPrice));
    }
}
