using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A decoration in the shop of its area.</summary>
public sealed class RoomBuyDecoItem : Component
{
    const float AppliedAlpha = 0.6f;

    public SpriteView m_itemSprite, m_itemBgSprite, m_ownBgSprite;
    public BadgeEvent m_badgeEvent;
    public SceneObject m_eventObj, m_ownObj, m_countObj, m_selectObj;
    public ZNLabel m_ownLabel, m_countLabel, m_decoCodeLabel;
    public ZNButton m_itemBtn;

    Action<RoomBuyDecoItem>? m_selectCallBack;

    public DBRoomDecoData m_itemData { get; private set; } = new();

    public string DecoCode => m_itemData.decocode;

    /// <param name="isApplied">It stands in the room.</param>
    public void Init(DBRoomDecoData row, bool isApplied, bool isOwn, bool isNew, Action<RoomBuyDecoItem>? select)
    {
        (m_itemData, m_selectCallBack) = (row, select);
        var isEvent = !string.IsNullOrEmpty(row.eventtype);
        isApplied &= isOwn;
        m_badgeEvent.Set_Badge(isNew ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
        DecorationIcon.Show(m_itemSprite, m_decoCodeLabel, row.decocode);
        m_itemSprite.Color = Color.White.WithAlpha(isApplied ? AppliedAlpha : 1);
        m_itemBgSprite.SpriteName = isApplied ? "deco_list_bg_select" : "deco_list_bg";
        m_ownObj.Active = isOwn;
        m_ownLabel.SetKey(isApplied ? "COM_APPLIED" : "COM_POSSESION");
        m_ownBgSprite.SpriteName = isApplied ? "bg_list_07" : "bg_list_06";
        m_eventObj.Active = !isOwn && isEvent;
        m_countObj.Active = !isOwn && !isEvent;
        m_countLabel.SetLiteral(StringHelper.toMonetaryString(row.costcount2));
    }

    public void SetSelect(bool isSelect) => m_selectObj.Active = isSelect;

    public void EnableBtn(bool isEnable) => m_itemBtn.IsEnabled = isEnable;

    public void Clicked_Select()
    {
        m_selectCallBack?.Invoke(this);
        SoundManager.instance.PlaySound("deco_tap");
        PanelRoom.instance.m_roomItem.SetDecoItemPreview(m_itemData.areaid, m_itemData.decocode);
    }
}
