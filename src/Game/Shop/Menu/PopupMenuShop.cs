using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The big shop: groups of packages, and below them the goods of the day, in one long list.</summary>
public sealed class PopupMenuShop : Popup
{
    public ScrollView m_scrollView;
    public GridLayout tb_Package, tb_Daily;
    public SceneObject obj_Notice;

    Action? closeCallBack;
    float packageHeight;

    /// <summary>One of today's goods can be had for nothing.</summary>
    bool HasFreeGoods => tb_Daily.Object.GetAllBelow<MenuShopDailyItem>().Any(static item => item.IsFree);

    public static void Ask() => sendMenuShop();

    /// <param name="closeCallBack">Runs once the shop has closed, or couldn't open.</param>
    /// <param name="isFromEventBtns">Begins at the package that the lobby's button shows.</param>
    public static void sendMenuShop(Action? closeCallBack = null, bool isFromEventBtns = false) =>
        Send<ToC_shop>(new ToS_shop(), reply => PopupManager.instance.Open<PopupMenuShop>().Init(reply, closeCallBack, isFromEventBtns), onFailure: closeCallBack);

    public void Init(ToC_shop resShop, Action? closeCallBack, bool isFromEventBtns)
    {
        Purchaser.instance.InitializePurchasing();
        this.closeCallBack = closeCallBack;
        obj_Notice.Active = Localizer.instance.getCurrentLocale() == Localizer.Locale.KR;
        Show(resShop);
        m_scrollView.ResetPosition();
        if (isFromEventBtns && UIManager.instance.shopPackageData is { } featured)
            SetPackagePosition(featured.pgCode);
    }

    /// <summary>Shows what is there after something has run out.</summary>
    public void Refresh() => this.Ask<ToC_shop>(new ToS_shop(), reply =>
    {
        if (Object.Active)
            Show(reply);
    });

    public void InitPackage(List<ShopPackageGroups>? groups)
    {
        GOHelper.destroyChildren(tb_Package.Object);
        packageHeight = 0;
        foreach (var group in (groups ?? []).OrderBy(static group => group.pgGroupOrder))
        {
            if (MasterData.instance.GetShopPackageGroup().GetValueOrDefault(group.pgGroup) is not { } row)
            {
                Log.Warning($"The shop leaves out {group.pgGroup}, which no table knows");
                continue;
            }
            var shown = tb_Package.Object.AddPart<MenuShopPackage>();
            shown.Init(row, group);
            packageHeight += shown.Height;
        }
        tb_Package.Layout();
        tb_Daily.Object.Position = new(0, -packageHeight);
    }

    public override void onPopupClose(bool byBackKey)
    {
        // The player has seen what is new.
        EpisodeManager.SetShopBadge(new() { shopFree = HasFreeGoods });
        OnceOnly.Take(ref closeCallBack)?.Invoke();
        EpisodeManager.Find<PanelEpisode>()?.QuestCheck();
    }

    void Show(ToC_shop shop)
    {
        InitPackage(shop.packageGroups);
        InitDaily(shop);
    }

    void InitDaily(ToC_shop shop)
    {
        GOHelper.destroyChildren(tb_Daily.Object);
        tb_Daily.Object.AddPart<MenuShopDaily>().Init(shop);
        tb_Daily.Layout();
    }

    /// <summary>Puts the card of a package at the top, as far as the list reaches.</summary>
    public void SetPackagePosition(string pgCode)
    {
        var card = tb_Package.Object.GetAllBelow<MenuShopPackageItem>().FirstOrDefault(card => card.Code == pgCode);
        if (card == null)
            return;
        var (least, most) = m_scrollView.Range;
        m_scrollView.Offset = new(0, Math.Clamp(tb_Package.Object.WorldPosition.Y - card.Object.WorldPosition.Y - card.Height / 2, least.Y, most.Y));
    }
}
