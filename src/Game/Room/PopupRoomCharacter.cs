using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The player's friends, one of whom moves into an area of the room.</summary>
public sealed class PopupRoomCharacter : Popup
{
    public List<ZNLabel> m_titleLabel;
    public ZNLabel m_charCountLabel;
    public SortButtons m_sortObj;
    public UITableView m_buddyTb;

    List<CharInfoData> m_haveBuddyList = [];
    Dictionary<string, CharacterData> m_buddyList = [];
    int m_areaId;

    static PanelRoom Panel => PanelRoom.instance;

    /// <param name="charType">Who can live there: two letters, or "ALL".</param>
    public void Init(string charType, int areaId)
    {
        m_areaId = areaId;
        m_buddyList = Panel.BuddyList.Where(buddy => charType == "ALL" || MasterData.instance.GetCharType(buddy.charCode) == charType)
            .ToDictionary(static buddy => buddy.charCode);
        m_titleLabel.ForEach(static label => label.SetKey(MasterData.instance.GetRoomData(GlobalDataManager.roomEditId)!.roomname));
        Sort_CharacterList();
    }

    public void UpdateCellForBuddy(int index, SceneObject cell)
    {
        var row = m_haveBuddyList[index];
        cell.Name = $"CHA_Item_{index + 1}";
        cell.Get<RoomCharacterItem>()!.Set_CharacterInfo(row, isInUse: Panel.RoomData.areaList!.Exists(area => area.decoCode == row.charcode), () => Choose(row));
    }

    protected override void OnCreated() => m_sortObj.Changed += Sort_CharacterList;

    void Sort_CharacterList()
    {
        var all = MasterData.instance.GetCharInfoDataList();
        var owned = all.Where(row => m_buddyList.ContainsKey(row.charcode));
        Func<CharInfoData, int> value = m_sortObj.Is("Level") ? row => m_buddyList[row.charcode].level : static row => row.tier;
        m_haveBuddyList = m_sortObj.IsDescending
            ? [.. owned.OrderByDescending(value).ThenByDescending(static row => row.charorder)]
            : [.. owned.OrderBy(value).ThenBy(static row => row.charorder)];
        m_charCountLabel.SetLiteral($"{m_haveBuddyList.Count}/{all.Count}");
        m_buddyTb.SetCellCount(m_haveBuddyList.Count);
        m_buddyTb.m_scrollView.ResetPosition();
    }

    void Choose(CharInfoData row) => Message.Ask(() => MoveIn(row.charcode), "CONFIRM_CHAR_SET", MasterData.instance.getString(row.charcode));

    void MoveIn(string charCode) => Send<ToC_roomdecochange>(
        new ToS_roomdecochange { roomId = GlobalDataManager.roomEditId, areaId = m_areaId, decoCode = charCode },
        reply =>
        {
            Panel.SetDeco();
            Panel.m_roomItem.SetDecoItem(reply.areaId.ToString(), reply.decoCode);
            Close();
        });
}
