using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The store's own question before a purchase with money. It shows everything that is paid for.</summary>
public sealed class PopupStore : Popup
{
    /// <summary>A thing of a package, before all shrink to the room that they have.</summary>
    const float Cell = 116, RoomWidth = 452, RoomHeight = 214;

    public SceneObject obj_Single;
    public SpriteView img_Product;
    public GridLayout tb_Things;
    public ZNLabel txt_Product, txt_Price;

    Action? bought, cancelled;

    public void Ask(StoreProduct product, string price, Action bought, Action cancelled)
    {
        (this.bought, this.cancelled) = (bought, cancelled);
        obj_Single.Active = product.Things.Count == 1;
        tb_Things.Object.Active = !obj_Single.Active;
        if (obj_Single.Active)
            GOHelper.SetRewardIcon(img_Product, product.Things[0].rewardType, product.Things[0].rewardCode);
        else
            ShowThings(product.Things);
        txt_Product.SetLiteral(product.Name);
        txt_Price.SetLiteral(price);
    }

    public void Clicked_Buy()
    {
        cancelled = null;
        Close();
    }

    public void Clicked_Cancel() => Close();

    /// <summary>However the window closes, the store hears of it once.</summary>
    protected override void OnHidden()
    {
        base.OnHidden();
        var answer = cancelled ?? bought;
        bought = cancelled = null;
        answer?.Invoke();
    }

    /// <summary>In as many rows as let them be largest.</summary>
    void ShowThings(List<EventReward> things)
    {
        var (columns, rows, scale) = Enumerable.Range(1, things.Count)
            .Select(rows => (Columns: (things.Count + rows - 1) / rows, Rows: rows))
            .Select(static grid => (grid.Columns, grid.Rows, Scale: MathF.Min(1, MathF.Min(RoomWidth / grid.Columns, RoomHeight / grid.Rows) / Cell)))
            .MaxBy(static grid => grid.Scale);
        GOHelper.destroyChildren(tb_Things.Object);
        foreach (var thing in things)
            tb_Things.Object.AddPart<BoxItem>().Init(thing);
        (tb_Things.Cell, tb_Things.Columns) = (new(Cell), columns);
        tb_Things.Object.Scale = new(scale);
        tb_Things.Object.Position = new(0, (rows - 1) * Cell * scale / 2);
        tb_Things.Reposition();
    }
}
