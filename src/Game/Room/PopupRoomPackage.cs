using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Sells all decorations of one kind for a room at once.</summary>
public sealed class PopupRoomPackage : RoomPackagePopup
{
    const float ButtonAboveNotice = -286, ButtonAlone = -312;

    public ZNLabel m_decoCountLabel, m_percentLabel;
    public SceneObject m_percentObj, m_noticeObj;
    public PictureAndText m_buyBtnObj;
    public SceneObject m_purchaseBtnObj;
    public ZNLabel txt_Purchase;

    DBRoomPackageData m_packageData = new();
    List<AreaData> m_decoAreaList = [];

    static PanelRoom Panel => PanelRoom.instance;

    int Price => int.TryParse(m_packageData.price, out var price) ? price : 0;

    /// <param name="decoList">The codes that the player owns for this room.</param>
    public void Init(List<string> decoList)
    {
        var data = MasterData.instance;
        if (data.GetRoomPackageData(data.GetRoomData(GlobalDataManager.roomEditId)?.roompackage ?? "") is not { } package)
        {
            Close();
            return;
        }
        m_packageData = package;
        m_noticeObj.Active = Localizer.instance.getCurrentLocale() == Localizer.Locale.KR;
        m_buyBtnObj.Object.Position = m_purchaseBtnObj.Position = new(0, m_noticeObj.Active ? ButtonAboveNotice : ButtonAlone);
        m_titleLabel.ForEach(label => label.SetKey(package.stringkeytitle));
        m_decoCountLabel.Format("ROOM_PACKAGE_LIST", package.item_count);
        m_percentObj.Active = package.discountpoint > 0;
        m_percentLabel.SetLiteral($"{package.discountpoint}%");
        var isForMoney = package.pricetype == "cash";
        m_purchaseBtnObj.Active = isForMoney;
        m_buyBtnObj.Object.Active = !isForMoney;
        if (isForMoney)
            txt_Purchase.SetLiteral(Purchaser.instance.GetPriceWithID(package.pg_code));
        else
            m_buyBtnObj.ShowPrice(package.pricetype.ToUpperInvariant(), Price);
        m_decoAreaList = ShowContent(package, decoList);
    }

    public void Clicked_Buy()
    {
        if (Purse.Has(m_packageData.pricetype.ToUpperInvariant(), Price))
            AskToBuy(Buy);
    }

    public void Clicked_Purchase()
    {
        if (!Purchaser.instance.b_Purchasing)
            AskToBuy(() => Purchaser.instance.BuyProduct(m_packageData.pg_code, _ => PutUp()));
    }

    void AskToBuy(Action agreed) => Message.AskToBuy(agreed, new() { rewardType = "DECO_ITEM", rewardCode = m_packageData.product1, rewardCount = 1 },
        PriceTag.Of(m_packageData.pricetype, Price, m_packageData.pg_code), MasterData.instance.getString(m_packageData.stringkeytitle));

    void Buy() => Send<ToC_purchaseroompackage>(new ToS_purchaseroompackage { productCode = m_packageData.pg_code }, _ => PutUp());

    void PutUp()
    {
        foreach (var area in m_decoAreaList)
            Panel.m_roomItem.SetDecoItem(area.areaId.ToString(), area.decoCode);
        Panel.ShowPackageBtn(false);
        SoundManager.instance.PlaySound("deco_buy");
        Message.Tell(() => Close(), "POP_PACKAGE_COMPLETE");
    }
}
