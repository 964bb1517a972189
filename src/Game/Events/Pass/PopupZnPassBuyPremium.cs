using System.Globalization;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The premium pass, plain or with a jump of levels.</summary>
public sealed class PopupZnPassBuyPremium : Popup
{
    public ZNLabel m_buyLabel, m_buyLv10Label, m_badgeLabel;
    public SpriteView m_topBgSprite;

    List<DBZnPassPremiumData> offers = [];

    public void Init()
    {
        offers = MasterData.instance.GetZnPassPremiumData(PassRecord.Season?.premium_group_code ?? "") ?? [];
        PassRecord.Atlas.Dress(m_topBgSprite, "img_znpoint_premium");
        m_buyLabel.SetLiteral(PriceOf(0));
        m_buyLv10Label.SetLiteral(PriceOf(1));
        var discount = offers.ElementAtOrDefault(1)?.discountpoint ?? 0;
        m_badgeLabel.Object.Parent!.Active = discount > 0;
        m_badgeLabel.SetLiteral($"{discount}%");
    }

    public void Clicked_Buy() => BuyProduct(offers.ElementAtOrDefault(0));

    public void Clicked_BuyLv10()
    {
        if (offers.ElementAtOrDefault(1) is { } jump && PassRecord.Now!.znpassLevel >= jump.limited_lv)
            Message.Tell(Clicked_Close, "ALERT_ZNPASS_SPDPREMIUM_LOCK");
        else
            BuyProduct(offers.ElementAtOrDefault(1));
    }

    /// <summary>The player has the premium pass.</summary>
    public static void ShowOpened()
    {
        PopupManager.instance.Close<PopupZnPassBuyPremium>();
        PopupManager.instance.Open<PopupZnPassOpenPremium>().Init();
    }

    string PriceOf(int offer) => offers.ElementAtOrDefault(offer) is not { } row ? ""
        : row.pricetype == "cash" ? Purchaser.instance.GetPriceWithID(row.pg_code) : row.price;

    void BuyProduct(DBZnPassPremiumData? offer)
    {
        if (offer == null)
            return;
        if (offer.pricetype == "cash")
        {
            Purchaser.instance.BuyProduct(offer.pg_code, static _ => ShowOpened());
            return;
        }
        if (!Purse.Has(offer.pricetype.ToUpperInvariant(), int.TryParse(offer.price, CultureInfo.InvariantCulture, out var price) ? price : 0))
            return;
        this.Ask<ToC_purchaseznpass>(new ToS_purchaseznpass { productCode = offer.pg_code }, static _ => ShowOpened());
    }
}
