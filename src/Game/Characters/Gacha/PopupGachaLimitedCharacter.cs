using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Who waits in the limited gacha, and who of them is here already.</summary>
public sealed class PopupGachaLimitedCharacter : Popup
{
    public ZNLabel m_charCountLabel;
    public SceneObject m_checkAllObj, m_checkNoOwnObj;
    public UITableView m_buddyTb;

    List<GachaData> m_targetCharList = [];
    List<string> m_haveCharCodeList = [];
    CharacterSortType m_sortingType;

    public enum CharacterSortType { NONE = 0, ALL, NO_OWN }

    static List<GachaData> All => MasterData.instance.gachaLimitedData;

    /// <param name="owned">The codes of all characters that the player has.</param>
    public void Init(List<string> owned)
    {
        m_haveCharCodeList = owned;
        m_charCountLabel.SetLiteral($"{All.Count(IsOwned)}/{All.Count}");
        m_sortingType = CharacterSortType.NONE;
        SetCheck(CharacterSortType.ALL);
    }

    public void Clicked_CheckAll() => SetCheck(CharacterSortType.ALL);

    public void Clicked_CheckNoOwn() => SetCheck(CharacterSortType.NO_OWN);

    public void UpdateCellForBuddy(int index, SceneObject cell) =>
        cell.Get<GachaLimitedCharacterItem>()!.Set_CharacterInfo(index, m_targetCharList[index].resultcode, IsOwned(m_targetCharList[index]));

    void SetCheck(CharacterSortType type)
    {
        if (type == m_sortingType)
            return;
        m_sortingType = type;
        m_checkAllObj.Active = type == CharacterSortType.ALL;
        m_checkNoOwnObj.Active = type == CharacterSortType.NO_OWN;
        m_targetCharList = type == CharacterSortType.ALL ? All : All.FindAll(row => !IsOwned(row));
        m_buddyTb.SetCellCount(m_targetCharList.Count);
        m_buddyTb.m_scrollView.ResetPosition();
    }

    bool IsOwned(GachaData row) => m_haveCharCodeList.Contains(row.resultcode);
}
