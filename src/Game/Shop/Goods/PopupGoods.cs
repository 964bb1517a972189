using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Sells rubies, coins and hearts. Whoever finds the player short of one opens its tab.</summary>
public sealed class PopupGoods : Popup, IBackKey
{
    static readonly Color chosenText = Color.Parse("#FCDB3D"), otherText = Color.Parse("#B3D0ED");

    /// <summary>The pictures of the tabs, by their numbers.</summary>
    static readonly (string Ground, string Icon)[] tabs = [("tap_C", "tap_icon_ruby"), ("tap_R", "tap_icon_coin"), ("tap_L", "tap_icon_heart")];

    public List<ZNLabel> txt_Titles, txt_Tab;
    public List<SpriteView> img_Tab, img_TabIcon;
    public UITableView tb_Ruby, tb_PremiumRuby, tb_Coin;
    public HeartOffers obj_Heart;
    public SceneObject obj_BubbleRuby, obj_BubbleCoin;

    GoodsTableType tabIndex;
    Action? closeCallBack, buyCallBack;

    /// <summary>A bought icon is on its way to the top bar.</summary>
    public bool m_isFlyingIcon { get; private set; }

    static UIManager Lobby => UIManager.instance;

    /// <summary>While the premium pass sells more rubies, unless a sale does.</summary>
    static bool IsPremium => Lobby.rubyBonusEvent == null && PassEvent.Record.Now is { znpassType: 1 };

    /// <summary>Opens a tab with its goods of now. A shop that is open only turns to it.</summary>
    /// <param name="closed">Runs once the shop has closed.</param>
    /// <param name="bought">Runs when hearts, or goods for amethysts, have landed in the top bar.</param>
    public static void Open(GoodsTableType tab, Action? closed = null, Action? bought = null)
    {
        if (PopupManager.instance.FindOpenPopup<PopupGoods>() is { } shop)
            shop.ChangeTab(tab);
        else
            PopupManager.instance.Open<PopupGoods>().Init(tab, closed, bought);
    }

    public static void Ask() => Open(GoodsTableType.RUBY);

    public void Init(GoodsTableType tabIndex, Action? closeCallBack, Action? buyCallBack)
    {
        SoundManager.instance.PlaySound("popup_basic");
        Purchaser.instance.InitializePurchasing();
        (this.closeCallBack, this.buyCallBack) = (closeCallBack, buyCallBack);
        m_isFlyingIcon = false;
        Show(tabIndex);
    }

    public void Clicked_TabRuby() => ChangeTab(GoodsTableType.RUBY);

    public void Clicked_TabCoin() => ChangeTab(GoodsTableType.COIN);

    public void Clicked_TabHeart() => ChangeTab(GoodsTableType.HEART);

    /// <summary>Stays open while the store is asked, so that the goods find it.</summary>
    public override void Clicked_Close()
    {
        if (ClosesByBackKey())
            Close();
    }

    public bool ClosesByBackKey() => !Purchaser.instance.b_Purchasing;

    public void OnUpdateTableForRuby(int index, SceneObject row) => row.Get<GoodsItem>()!.Set_Goods(Lobby.list_GoodsData[index], index);

    public void OnUpdateTableForCoin(int index, SceneObject row) => OnUpdateTableForRuby(index, row);

    /// <summary>Takes over what was bought and flies its icon to the top bar.</summary>
    /// <param name="from">Where the icon sets off.</param>
    public void OnResponsePurchase(ToC_purchasegoods reply, Vector2 from)
    {
        if (reply.product is not { } product)
            return;
        ProductLimits.Count(product);
        if (MasterData.instance.GetSellDataByCode(product.productCode)?.pricetype != "amethyst")
            EndSale(product.productType);
        if (Object.Active)
            Show(tabIndex);
        if (PopupManager.instance.panelUITop is not { } bar)
            return;
        bar.SetEventBubble();
        m_isFlyingIcon = true;
        bar.ShowFlyingIcon(product.productType, from, () =>
        {
            m_isFlyingIcon = false;
            buyCallBack?.Invoke();
        });
    }

    public override void onPopupClose(bool byBackKey)
    {
        buyCallBack = null;
        OnceOnly.Take(ref closeCallBack)?.Invoke();
        EpisodeManager.Find<PanelEpisode>()?.QuestCheck();
    }

    protected override void OnShown() => PopupManager.instance.panelUITop?.SaleEnded += EndBonusEvent;

    protected override void OnHidden()
    {
        base.OnHidden();
        PopupManager.instance.panelUITop?.SaleEnded -= EndBonusEvent;
    }

    void ChangeTab(GoodsTableType tab)
    {
        if (tab != tabIndex)
            Show(tab);
    }

    void Show(GoodsTableType tab)
    {
        tabIndex = tab;
        ForgetOldSales();
        Set_Tap();
        Set_BonusEventBubble();
        Set_TableView();
    }

    /// <summary>A sale may have ended where nothing counts its time, such as in a stage.</summary>
    static void ForgetOldSales()
    {
        if (Lobby.rubyBonusEvent is { SecondsLeft: <= 0 })
            Lobby.rubyBonusEvent = null;
        if (Lobby.coinBonusEvent is { SecondsLeft: <= 0 })
            Lobby.coinBonusEvent = null;
    }

    void Set_Tap()
    {
        SetTitleText();
        for (var i = 0; i < tabs.Length; i++)
        {
            var isChosen = i == (int)tabIndex;
            img_Tab[i].SpriteName = tabs[i].Ground + (isChosen ? "_on" : "_off");
            img_TabIcon[i].SpriteName = tabs[i].Icon + (isChosen ? "_on" : "_off");
            txt_Tab[i].Fill = isChosen ? chosenText : otherText;
        }
    }

    void SetTitleText()
    {
        var title = tabIndex == GoodsTableType.RUBY && PassEvent.Record.Now is { znpassType: 1 } pass
            ? MasterData.instance.znPassData.GetValueOrDefault(pass.znpassId)?.premium_sell_stringkey : null;
        foreach (var label in txt_Titles)
            label.SetKey(title ?? $"SHOP_{tabIndex}");
    }

    /// <summary>Tells at the tabs which goods are on sale.</summary>
    void Set_BonusEventBubble()
    {
        ShowBubble(obj_BubbleRuby, Lobby.rubyBonusEvent, IsPremium ? "SHOP_PREMIUM_RUBY" : null);
        ShowBubble(obj_BubbleCoin, Lobby.coinBonusEvent, null);
    }

    void ShowBubble(SceneObject bubble, SellBonusEvent? sale, string? otherwise)
    {
        var text = sale == null ? otherwise : MasterData.instance.GetEventSellStringKey(sale.eventCode);
        bubble.Active = text != null;
        if (text != null)
            bubble.FindBelow("TXT_Speech")!.Get<ZNLabel>()!.SetKey(text);
    }

    void Set_TableView()
    {
        var table = tabIndex switch
        {
            GoodsTableType.RUBY => IsPremium ? tb_PremiumRuby : tb_Ruby,
            GoodsTableType.COIN => tb_Coin,
            _ => null,
        };
        foreach (var other in (ReadOnlySpan<UITableView>)[tb_Ruby, tb_PremiumRuby, tb_Coin])
            other.Object.Active = other == table;
        obj_Heart.Object.Active = table == null;
        if (table == null)
        {
            obj_Heart.Set_HeartInfo();
            return;
        }
        if (tabIndex == GoodsTableType.RUBY)
            Lobby.GetRubySellDataList();
        else
            Lobby.GetCoinSellDataList();
        table.SetCellCount(Lobby.list_GoodsData.Count);
        table.SetFocusCellItemIndex(0);
    }

    /// <summary>A sale is for one purchase. The action of the opener waits for goods that belong to no sale.</summary>
    void EndSale(string productType)
    {
        if (productType == "RUBY")
            Lobby.rubyBonusEvent = null;
        else if (productType == "COIN")
            Lobby.coinBonusEvent = null;
        else
            return;
        buyCallBack = null;
    }

    /// <summary>The time of a sale is over while the shop is open.</summary>
    void EndBonusEvent(string productType)
    {
        if (productType == tabIndex.ToString())
            Show(tabIndex);
        else
            Set_BonusEventBubble();
    }
}
