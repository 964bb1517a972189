using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The page with all characters, those that the player has first. Touching one shows what can be done with it.</summary>
public sealed class CharacterPage : Component
{
    public CharacterFilter m_filter;
    public SortButtons m_2ndSort;
    public ZNLabel m_charCountLabel;
    public UITableView tb_Buddy;
    public CharacterSelectItem obj_BuddySelectItem;

    CharacterItem? selected;

    /// <summary>The characters on show, in their order.</summary>
    public List<CharInfoData> list_TargetBuddy { get; private set; } = [];

    Dictionary<string, CharacterData> Owned => Object.GetAbove<PanelCharacterList>()!.list_Buddy;

    /// <summary>Shows the characters of the chosen kind, in the chosen order.</summary>
    public void Set_CharacterListData()
    {
        Clicked_UnselectedCharacter();
        list_TargetBuddy = m_2ndSort.Sort_CharacterList(MasterData.instance.GetCharInfoDataList().Where(m_filter.Shows), Owned);
        m_charCountLabel.SetLiteral($"{list_TargetBuddy.Count(IsOwned)}/{list_TargetBuddy.Count}");
        tb_Buddy.SetCellCount(list_TargetBuddy.Count);
        tb_Buddy.m_scrollView.ResetPosition();
    }

    /// <summary>Puts the list in order again after a character has grown.</summary>
    public void SortCharacterLevelList()
    {
        if (m_2ndSort.Is("Level"))
            Set_CharacterListData();
        else
            Refresh();
    }

    /// <summary>Puts those first that came last. No button asks for it yet.</summary>
    public void Sort_CharacterListOrderByLatest()
    {
        list_TargetBuddy = [.. list_TargetBuddy.OrderByDescending(row => Owned.GetValueOrDefault(row.charcode)?.acqTime ?? -1).ThenByDescending(static row => row.tier)];
        Refresh();
    }

    /// <summary>Fills the cells again and ends the selection.</summary>
    public void Refresh()
    {
        tb_Buddy.UpdateCellItemAtRange(0, tb_Buddy.loadCount);
        Clicked_UnselectedCharacter();
    }

    public void Clicked_UnselectedCharacter()
    {
        obj_BuddySelectItem.Object.Active = false;
        selected = null;
    }

    public void UpdateCellForBuddy(int index, SceneObject cell)
    {
        var row = list_TargetBuddy[index];
        var item = cell.Get<CharacterItem>()!;
        item.Set_CallBack(CallBackSelectedCharacter);
        item.Set_CharacterInfo(index, row, Owned.GetValueOrDefault(row.charcode));
    }

    protected override void OnCreated()
    {
        m_filter.Changed += Set_CharacterListData;
        m_2ndSort.Changed += Set_CharacterListData;
    }

    /// <summary>Another touch on the chosen one ends the selection.</summary>
    void CallBackSelectedCharacter(SceneObject cell)
    {
        var item = cell.Get<CharacterItem>()!;
        if (item == selected)
        {
            Clicked_UnselectedCharacter();
            return;
        }
        selected = item;
        obj_BuddySelectItem.Set_Info(list_TargetBuddy[item.Index], Owned.GetValueOrDefault(item.CharCode), item.Index);
        obj_BuddySelectItem.LieOver(item, tb_Buddy);
    }

    bool IsOwned(CharInfoData row) => Owned.ContainsKey(row.charcode);
}
