using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Rubies or coins in the goods shop, with their price and the button that buys them.</summary>
public sealed class GoodsItem : Component
{
    /// <summary>Up to these amounts a heap has the picture of its place here, from 01 on.</summary>
    static readonly int[] rubyHeaps = [50, 100, 200, 500, 1_000, 9_999_999], coinHeaps = [500, 5_000, 10_000, 20_000, 50_000, 9_999_999];

    /// <summary>Amounts of coins are longer and begin farther to the left.</summary>
    const float RubyAmountX = -10, CoinAmountX = -20;

    const float MoneyShift = -3;

    static readonly Look plain = new("bg_list_bg_01", "#2B5076", "#9ED7FF", "#2B5076");
    static readonly Look forAmethysts = new("bg_list_map_02", "#933F00", "#FFCC7C", "#933F00");
    static readonly Look premium = new("btn_amethyst", "#9E4D0B", "#EB9726", "#933F00");

    public SpriteView img_Bg, img_Icon;
    public SceneObject obj_Bonus, obj_Limit, obj_Buy, obj_BuyDisable, obj_Money, obj_PrevMoney, obj_Ruby, obj_Amethyst;
    public ZNLabel txt_Percent, txt_PreValue, txt_BonusValue, txt_Value, txt_Limit, txt_PrevMoney, txt_Money, txt_Ruby, txt_Amethyst;
    public BadgeEvent m_badge;

    int index;

    public SellData GoodsData { get; private set; } = null!;

    static UIManager Lobby => UIManager.instance;

    SellBonusEvent? Sale => GoodsData.producttype == "RUBY" ? Lobby.rubyBonusEvent : Lobby.coinBonusEvent;

    public void Set_Goods(SellData data, int index)
    {
        (GoodsData, this.index) = (data, index);
        Set_Icon();
        Set_ChargeValue();
        Set_Price();
        Set_Badge(GoodsBadgeType.NONE);
    }

    /// <summary>Praises the goods. The tables have no word for any yet.</summary>
    public void Set_Badge(GoodsBadgeType type) => m_badge.Set_Badge(type);

    public void Set_Price()
    {
        var look = GoodsData.pricetype == "amethyst" ? forAmethysts : Object.Name.Contains("Premium") ? premium : plain;
        img_Bg.SpriteName = look.Ground;
        (txt_PreValue.Fill, txt_PreValue.Outline) = (Color.Parse(look.Text), Color.Parse(look.Edge));
        txt_Value.Outline = txt_BonusValue.Outline = Color.Parse(look.AmountEdge);

        obj_Money.Active = GoodsData.pricetype == "cash";
        obj_Ruby.Active = GoodsData.pricetype == "ruby";
        obj_Amethyst.Active = GoodsData.pricetype == "amethyst";
        if (obj_Money.Active)
            ShowMoney();
        txt_Ruby.SetLiteral(StringHelper.toMonetaryString(GoodsData.price));
        txt_Amethyst.SetLiteral(StringHelper.toMonetaryString(GoodsData.price));
        ShowLimit();
    }

    public void Clicked_Buy()
    {
        if (Purchaser.instance.b_Purchasing || GoodsData.pricetype != "cash" && !Purse.Has(GoodsData.pricetype.ToUpperInvariant(), GoodsData.price))
            return;
        // The row may show other goods by the time the player agrees.
        var (wanted, sale) = (GoodsData, Sale);
        Message.AskToBuy(() =>
        {
            if (this.Alive() && wanted == GoodsData && (sale == null || sale.SecondsLeft > 0))
                Buy();
        }, wanted.Thing, wanted.Tag);
    }

    void Buy()
    {
        if (GoodsData.pricetype == "cash")
            Purchaser.instance.BuyProduct(GoodsData.productcode, reply => Bought((ToC_purchasegoods)reply));
        else if (GoodsData.LimitSeconds == 0)
            Purchaser.instance.SendPurchaseGoods(GoodsData.productcode, Bought);
    }

    /// <summary>Goods for money come even when the shop has gone meanwhile, with its scene.</summary>
    void Bought(ToC_purchasegoods reply)
    {
        if (this.Alive())
            Object.GetAbove<PopupGoods>()!.OnResponsePurchase(reply, img_Icon.Object.WorldPosition);
        else
            Message.Tell("POP_BUY_COMPLETE");
    }

    /// <summary>The more there is, the larger the heap.</summary>
    void Set_Icon()
    {
        var (name, heaps) = GoodsData.producttype == "RUBY" ? ("img_ruby", rubyHeaps) : ("img_coin", coinHeaps);
        var amount = GoodsData.chargecount + (GoodsData.bonuspoint > 0 ? GoodsData.freecount : 0);
        img_Icon.SpriteName = $"{name}_{Math.Max(0, Array.FindIndex(heaps, most => amount <= most)) + 1:00}";
    }

    /// <summary>What a sale adds stands beside what one gets without it.</summary>
    void Set_ChargeValue()
    {
        var hasBonus = GoodsData.bonuspoint > 0;
        obj_Bonus.Active = hasBonus;
        txt_Value.Object.Active = !hasBonus;
        txt_Percent.SetLiteral($"+{GoodsData.bonuspoint}%");
        txt_PreValue.SetLiteral(StringHelper.toMonetaryString(GoodsData.chargecount));
        txt_BonusValue.SetLiteral("x" + StringHelper.toMonetaryString(GoodsData.chargecount + GoodsData.freecount));
        txt_Value.SetLiteral("x" + StringHelper.toMonetaryString(GoodsData.chargecount));
        foreach (var label in (ReadOnlySpan<ZNLabel>)[txt_BonusValue, txt_Value])
            label.Object.Position = label.Object.Position with { X = GoodsData.producttype == "RUBY" ? RubyAmountX : CoinAmountX };
    }

    /// <summary>Premium goods also show what the same money buys otherwise.</summary>
    void ShowMoney()
    {
        txt_Money.SetLiteral(Purchaser.instance.GetPriceWithID(GoodsData.productcode));
        obj_PrevMoney.Active = Object.Name.Contains("Premium") && GoodsData.default_code != "" && index < Lobby.list_ZnPassPrevGoodsData.Count;
        txt_Money.Object.Position = new(0, obj_PrevMoney.Active ? MoneyShift : 0);
        if (obj_PrevMoney.Active)
            txt_PrevMoney.SetLiteral(Purchaser.instance.GetPriceWithID(Lobby.list_ZnPassPrevGoodsData[index].productcode));
    }

    void ShowLimit()
    {
        obj_Limit.Active = GoodsData.pricetype == "amethyst";
        var wait = obj_Limit.Active ? GoodsData.LimitSeconds : 0;
        txt_Limit.SetLiteral($"{GoodsData.BuyCount?.ToString() ?? "none"}/{GoodsData.purchase_limit}");
        obj_Buy.Active = wait == 0;
        obj_BuyDisable.Active = wait > 0;
        if (wait > 0)
            obj_BuyDisable.Find("TXT_CoolTime")!.Get<ZNLabel>()!.CountDown(wait, over: Set_Price);
    }

    readonly record struct Look(string Ground, string Text, string Edge, string AmountEdge);
}
