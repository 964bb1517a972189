using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A slot of the item bar: an item with its count, a plus when none is left, or a lock.</summary>
public sealed class ItemButton : Component
{
    static readonly Dictionary<string, string> icons = new()
    {
        ["IT_SGLBLOCK"] = "item_icon_single",
        ["IT_MINIHAM"] = "item_icon_hammer",
        ["IT_CTPWR"] = "item_icon_thunder",
        ["IT_CHANGER"] = "item_icon_change",
        ["IT_CLBOMB"] = "item_icon_colorbomb",
        ["IT_HARDEN"] = "item_icon_harden",
        ["IT_BLACKBOMB"] = "item_icon_cubebomb",
        ["IT_HARDENBOMB"] = "item_icon_hardenbomb",
    };

    public Button button;
    public SpriteView img_ItemIcon;
    public SceneObject img_CountBG, img_CountPlus, img_Lock;
    public SaleBadge obj_Sale;
    public ZNLabel txt_Count;

    /// <summary>The item in the slot; empty for none.</summary>
    public string Code { get; private set; } = "";

    public event Action<ItemButton>? Pressed;

    public static string IconOf(string code) => icons.GetValueOrDefault(code, "");

    public void Clicked() => Pressed?.Invoke(this);

    public void Lock()
    {
        button.Object.Active = false;
        img_Lock.Active = true;
    }

    /// <param name="sale">Percent off, when more of it is bought.</param>
    public void Show(string code, int count, int sale)
    {
        Code = code;
        img_Lock.Active = false;
        button.Object.Active = true;
        img_ItemIcon.SpriteName = IconOf(code);
        img_CountBG.Active = count != 0;
        img_CountPlus.Active = count == 0;
        txt_Count.SetLiteral($"{count}");
        obj_Sale.Show(sale);
    }
}
