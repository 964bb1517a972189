using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The shop of one area. The room above it shows at once how the chosen decoration looks; it stays only when the player takes it.</summary>
public sealed class PopupRoomBuyDeco : Popup
{
    public SceneObject m_checkAllObj, m_checkOwnObj, m_closeBtnObj, m_applyBtnObj;
    public UITableView m_itemTb;
    public PositionTween m_tweenPos;

    List<DBRoomDecoData> m_roomDecoDic = [], m_roomDecoList = [];
    AreaData m_areaData = new();
    List<string> m_decoList = [];
    DBRoomDecoData? m_selectDecoData;
    bool m_isClickedClose;

    public enum RoomDecoCheckType { NONE = 0, ALL, OWN }

    static PanelRoom Panel => PanelRoom.instance;

    string AreaId => m_areaData.areaId.ToString();

    /// <param name="decoList">The codes that the player owns for this room.</param>
    public void Init(int roomId, AreaData areaData, List<string> decoList)
    {
        (m_areaData, m_decoList, m_isClickedClose) = (areaData, decoList, false);
        m_roomDecoDic = MasterData.instance.GetRoomDecorations(roomId, areaData.areaId);
        SetCheck(RoomDecoCheckType.ALL);
        m_closeBtnObj.Active = false;
        m_tweenPos.Restart();
        Panel.PlayTweenPosition(isReverse: false);
    }

    /// <summary>Shows a decoration in the list, and as if it stood in the room.</summary>
    public void Choose(string decoCode)
    {
        var place = m_roomDecoList.FindIndex(row => row.decocode == decoCode);
        if (place < 0)
            return;
        m_itemTb.SetFocusCellItemIndex(place);
        GetBuyDecoItem(decoCode, out _)!.Clicked_Select();
    }

    /// <summary>The cell of a decoration and its index, if it has one by now.</summary>
    public RoomBuyDecoItem? GetBuyDecoItem(string decoCode, out int index)
    {
        var cells = m_itemTb.GetCellList();
        for (index = 0; index < cells.Count; index++)
        {
            if (cells[index].Get<RoomBuyDecoItem>() is { } item && item.DecoCode == decoCode)
                return item;
        }
        index = 0;
        return null;
    }

    public void UpdateCell(int index, SceneObject cell)
    {
        var row = m_roomDecoList[index];
        var item = cell.Get<RoomBuyDecoItem>()!;
        item.Init(row, row.decocode == m_areaData.decoCode, m_decoList.Contains(row.decocode), row.isNew, Select);
        item.SetSelect(row == m_selectDecoData);
    }

    public void Clicked_CheckAll() => Clicked_Check(RoomDecoCheckType.ALL);

    public void Clicked_CheckOwn() => Clicked_Check(RoomDecoCheckType.OWN);

    /// <summary>Shows the area as it is.</summary>
    public void Clicked_Restore()
    {
        Select(null);
        Panel.m_roomItem.RestoreDecoItemPreview(AreaId, isPreview: true);
        SoundManager.instance.PlaySound("deco_tap");
    }

    public void Clicked_Apply()
    {
        if (m_selectDecoData is not { } row || m_isClickedClose)
            return;
        if (m_decoList.Contains(row.decocode))
            Change(row);
        else if (!string.IsNullOrEmpty(row.eventtype))
            DecorationEvents.Offer(row);
        else
            DecorationSale.Offer(row, costType => Buy(row, costType));
    }

    public override void Clicked_Close()
    {
        if (m_isClickedClose)
            return;
        m_isClickedClose = true;
        ShowRoom();
        m_closeBtnObj.Active = false;
        HoldFrontGuard();
        m_tweenPos.PlayReverse();
    }

    public override void onPopupClose(bool byBackKey)
    {
        if (!m_isClickedClose)
            ShowRoom();
    }

    protected override void OnCreated() => m_tweenPos.Finished += () =>
    {
        if (m_isClickedClose)
            Close();
        else
            m_closeBtnObj.Active = true;
    };

    /// <summary>Another list begins with what stands in the room.</summary>
    void Clicked_Check(RoomDecoCheckType type)
    {
        SetCheck(type);
        Panel.m_roomItem.RestoreDecoItemPreview(AreaId, isPreview: true);
    }

    void SetCheck(RoomDecoCheckType type)
    {
        m_checkAllObj.Active = type == RoomDecoCheckType.ALL;
        m_checkOwnObj.Active = type == RoomDecoCheckType.OWN;
        m_roomDecoList = type == RoomDecoCheckType.ALL ? SortItemAll() : m_roomDecoDic.FindAll(IsOwned);
        m_selectDecoData = m_roomDecoList.Find(row => row.decocode == m_areaData.decoCode);
        m_itemTb.SetCellCount(m_roomDecoList.Count);
        m_itemTb.m_scrollView.ResetPosition();
        m_applyBtnObj.Active = m_roomDecoList.Count > 0;
    }

    /// <summary>What the player hasn't seen comes first, and what they own last.</summary>
    List<DBRoomDecoData> SortItemAll()
    {
        foreach (var row in m_roomDecoDic)
        {
            row.isNew = NewDecorations.IsNew(row.decocode);
            NewDecorations.MarkOld(row.decocode);
        }
        return [.. m_roomDecoDic.OrderBy(row => row.isNew ? 0 : IsOwned(row) ? 2 : 1)];
    }

    bool IsOwned(DBRoomDecoData row) => m_decoList.Contains(row.decocode);

    void Select(RoomBuyDecoItem? chosen)
    {
        m_selectDecoData = chosen?.m_itemData;
        foreach (var cell in m_itemTb.GetCellList())
            cell.Get<RoomBuyDecoItem>()!.SetSelect(cell == chosen?.Object);
    }

    void Change(DBRoomDecoData row) => Send<ToC_roomdecochange>(
        new ToS_roomdecochange { roomId = GlobalDataManager.roomEditId, areaId = m_areaData.areaId, decoCode = row.decocode },
        reply => PutUp(reply.areaId, reply.decoCode));

    void Buy(DBRoomDecoData row, string costType) => Send<ToC_roomdecobuy>(
        new ToS_roomdecobuy { costType = costType, roomId = GlobalDataManager.roomEditId, areaId = m_areaData.areaId, decoCode = row.decocode },
        reply =>
        {
            SoundManager.instance.PlaySound("deco_buy");
            PutUp(reply.areaId, reply.decoCode);
        });

    void PutUp(int areaId, string decoCode)
    {
        Panel.SetDeco();
        Panel.m_roomItem.SetDecoItem(areaId.ToString(), decoCode);
        Panel.RefreshPackageBtn();
        Clicked_Close();
    }

    /// <summary>The room as it is, with everybody in it.</summary>
    void ShowRoom()
    {
        Panel.m_roomItem.RestoreDecoItemPreview(AreaId, isPreview: false);
        // In the guided tour nothing stands in front of what was chosen.
        Panel.m_roomItem.ShowChangeBtnAll(!GuidedTour.IsOn);
        Panel.m_roomItem.ShowCharacter(true);
        Panel.PlayTweenPosition(isReverse: true);
    }
}
