using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The card of a package: what is in it, how long it stays and its price. Its colours come with it.</summary>
public sealed class MenuShopPackageItem : Component
{
    const float OneLineHeight = 440, TwoLinesHeight = 550, PictureHeight = 200, PictureWidth = 511;
    const int MostInOneLine = 4;
    const float LineDistance = 142, TwoLinesY = 14, TitleShift = -15, PictureShift = -10;

    static readonly Vector2 twoLinesGround = new(540, 292);

    public SpriteView img_Deco, img_Outline, img_TopLine, img_TimeBg, img_TimeFrame, img_ItemBg, img_BottomLine;
    public SceneObject obj_Top, obj_Time, obj_Sale, obj_Items, obj_Bottom, btn_Purchase, btn_Free;
    public PictureAndText btn_Buy;
    public ZNLabel txt_Title, txt_Time, txt_Sale, txt_Desc, txt_Purchase, txt_Free;
    public GridLayout tb_Line1, tb_Line2;

    DBShopPackageData row = null!;
    ShopPackages package = null!;
    Routine? download;

    public string Code => row.pg_code;

    public float Height { get; private set; }

    int Price => int.TryParse(row.price, out var price) ? price : 0;

    public void Init(DBShopPackageData row, ShopPackages package)
    {
        (this.row, this.package) = (row, package);
        InitButtons();
        InitTimer();
        InitColor();
        InitLabel();
        InitItemList();
        SetHeight();
        InitDeco();
    }

    public void Clicked_Purchase()
    {
        if (!Purchaser.instance.b_Purchasing)
            AskToBuy(() => Purchaser.instance.BuyProduct(Code, purchaseParam: package.pgNo));
    }

    public void Clicked_Free() => AskToBuy(BuyPackage);

    public void Clicked_Buy()
    {
        if (Purse.Has(row.pricetype.ToUpperInvariant(), Price))
            AskToBuy(BuyPackage);
    }

    protected override void OnHidden() => download?.Stop();

    void AskToBuy(Action agreed) =>
        Message.AskToBuy(agreed, PackageReward.ContentOf(row)[0], PriceTag.Of(row.pricetype, Price, Code), MasterData.instance.getString(row.stringkeytitle));

    void BuyPackage() => Asking.AskInScene<ToC_purchaseshoppackage>(
        new ToS_purchaseshoppackage { pgCode = Code, pgNo = package.pgNo }, reply => PackageReward.Show(Code, reply));

    void InitButtons()
    {
        btn_Purchase.Active = row.pricetype == "cash";
        btn_Free.Active = row.pricetype == "free";
        btn_Buy.Object.Active = row.pricetype is "ruby" or "coin" or "amethyst";
        txt_Purchase.SetLiteral(Purchaser.instance.GetPriceWithID(Code));
        if (btn_Buy.Object.Active)
            btn_Buy.ShowPrice(row.pricetype.ToUpperInvariant(), Price);
        foreach (var (button, text) in (ReadOnlySpan<(SceneObject, ZNLabel)>)[(btn_Purchase, txt_Purchase), (btn_Free, txt_Free), (btn_Buy.Object, btn_Buy.pairText)])
        {
            button.GetBelow<SpriteView>()!.SpriteName = row.ui_btn_name;
            (text.Fill, text.Outline) = (Color.Parse(row.ui_btn_tint), Color.Parse(row.ui_btn_outline_tint));
        }
    }

    /// <summary>Without an end, the title has the place of the time too.</summary>
    void InitTimer()
    {
        obj_Time.Active = package.buyType != "unlimited";
        if (!obj_Time.Active)
            txt_Title.Object.Position += new Vector2(0, TitleShift);
        else if (package.rmnTime > 0)
            txt_Time.CountDown(package.rmnTime, over: () => Object.GetAbove<PopupMenuShop>()?.Refresh());
    }

    void InitColor()
    {
        var (ground, middle, strong) = (Color.Parse(row.ui_bg), Color.Parse(row.ui_item_bg), Color.Parse(row.ui_item_bg_round));
        this.Get<SpriteView>()!.Color = ground;
        img_ItemBg.Color = img_TimeBg.Color = middle;
        img_TopLine.Color = middle.WithAlpha(img_TopLine.Color.A);
        img_BottomLine.Color = img_TimeFrame.Color = strong;
        img_Outline.Object.Active = row.ui_outline_tint is ['#', _, _, _, _, _, _, _, _];
        if (img_Outline.Object.Active)
            img_Outline.Color = Color.Parse(row.ui_outline_tint);
        (txt_Title.Fill, txt_Title.Outline) = (Color.Parse(row.ui_title_tint), Color.Parse(row.ui_titlestroke_tint));
        txt_Desc.Fill = Color.Parse(row.desc_tint);
    }

    void InitLabel()
    {
        txt_Title.SetKey(row.stringkeytitle);
        obj_Sale.Active = row.discountpoint > 0;
        txt_Sale.SetLiteral($"{row.discountpoint}%");
        txt_Desc.Object.Active = row.desc != "";
        txt_Desc.SetKey(row.desc);
    }

    /// <summary>Up to four in one line; of more, the smaller half comes first.</summary>
    void InitItemList()
    {
        var products = PackageReward.ContentOf(row);
        var inFirstLine = products.Count > MostInOneLine ? products.Count / 2 : products.Count;
        for (var i = 0; i < products.Count; i++)
            (i < inFirstLine ? tb_Line1 : tb_Line2).Object.AddPart<MenuShopPackageItemItem>().SetItem(products[i], Color.Parse(row.ui_item_bg_round));
        Height = products.Count > MostInOneLine ? TwoLinesHeight : OneLineHeight;
        if (products.Count <= MostInOneLine)
            return;
        img_ItemBg.Size = twoLinesGround;
        tb_Line1.Object.Position = new(0, LineDistance / 2);
        obj_Items.Position = new(0, TwoLinesY);
    }

    /// <summary>A description stands above the button, a picture above everything.</summary>
    void SetHeight()
    {
        var (text, picture) = (txt_Desc.Object.Active ? txt_Desc.Size.Y : 0, row.ui_top_url != "" ? PictureHeight : 0);
        Height += text + picture;
        this.Get<SpriteView>()!.Size = img_Outline.Size = new(img_Outline.Size.X, Height);
        obj_Top.Position = new(0, Height / 2 - picture);
        obj_Bottom.Position = new(0, -Height / 2);
        obj_Items.Position += new Vector2(0, (text - picture) / 2);
        img_BottomLine.Object.Position += new Vector2(0, text);
    }

    /// <summary>The picture ships with the game, or comes from the server.</summary>
    void InitDeco()
    {
        img_Deco.Object.Position = obj_Top.Position + new Vector2(0, PictureShift);
        img_Deco.Object.Active = row.ui_top_url != "";
        if (!img_Deco.Object.Active)
            return;
        img_Deco.Size = new(PictureWidth, PictureHeight);
        this.Restart(ref download, NetworkManager.sendDownloadBannerCorutine(row.ui_top_url, img_Deco, _localize: false));
    }
}
