using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The goods of the day in the big shop; the first cell is free for watching an ad.</summary>
public sealed class MenuShopDaily : Component
{
    const float HeadingHeight = 90;

    public SceneObject obj_Top;
    public GridLayout grid_Items;
    public ZNLabel txt_Time;

    public void Init(ToC_shop shop)
    {
        if (shop.dgCooltime > 0)
            txt_Time.CountDown(shop.dgCooltime, over: () => Object.GetAbove<PopupMenuShop>()?.Refresh());
        if (shop.dailyAdGoods is { } adGoods)
            grid_Items.Object.AddPart<MenuShopDailyItem>().Init(adGoods, shop.adCooltime, shop.dgCooltime);
        foreach (var goods in shop.dailyGoods ?? [])
            grid_Items.Object.AddPart<MenuShopDailyItem>().Init(goods);
        var rows = (grid_Items.Object.Children.Count + grid_Items.Columns - 1) / grid_Items.Columns;
        var area = this.Get<SpriteView>()!;
        area.Size = area.Size with { Y = rows * grid_Items.Cell.Y + HeadingHeight };
        obj_Top.Position = new(0, area.Size.Y / 2);
    }
}
