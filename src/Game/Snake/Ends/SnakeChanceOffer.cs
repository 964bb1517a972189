using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Offers to multiply the medals of a run.</summary>
public sealed class SnakeChanceOffer : Component
{
    public ZNLabel txt_Badge, txt_MedalCount;
    /// <summary>None on the offer for an ad.</summary>
    public PictureAndText? price;

    public void Show(int medals, int multiple, Setting cost)
    {
        txt_Badge.SetLiteral($"x{multiple}");
        txt_MedalCount.SetLiteral($"x{medals * multiple}");
        if (cost.CostType != "")
            price?.ShowPrice(cost.CostType, cost.CostCount);
    }
}
