using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The page with all characters, those that the player has first. Touching one shows what can be done with it.</summary>
public sealed class CharacterPage : Component
{
    const string FilterKey = "character1stsort";
    const string All = "ALL";

    static readonly Color chosenLabel = Color.Parse("#FCDB3D"), otherLabel = Color.Parse("#B0CFEE"), otherSprite = Color.Parse("#6D6D6D");

    public SortButtons m_2ndSort;
    public List<SpriteView> m_sortCharSprite;
    public ZNLabel m_sortCharAllLabel, m_charCountLabel;
    public UITableView tb_Buddy;
    public CharacterSelectItem obj_BuddySelectItem;

    CharacterItem? selected;

    /// <summary>The characters on show, in their order.</summary>
    public List<CharInfoData> list_TargetBuddy { get; private set; } = [];

    static Preferences Preferences => World.Current.Services.Preferences;

    static string Filter => Preferences.GetString(FilterKey, All);

    Dictionary<string, CharacterData> Owned => Object.GetAbove<PanelCharacterList>()!.list_Buddy;

    /// <summary>Shows the characters of the chosen kind, in the chosen order.</summary>
    public void Show()
    {
        Clicked_UnselectedCharacter();
        ShowFilter();
        var rows = MasterData.instance.GetCharInfoDataList().Where(static row => Filter.Contains(All) || Filter.Contains(row.chartype));
        list_TargetBuddy = Sort(rows);
        m_charCountLabel.SetLiteral($"{list_TargetBuddy.Count(IsOwned)}/{list_TargetBuddy.Count}");
        tb_Buddy.SetCellCount(list_TargetBuddy.Count);
        tb_Buddy.m_scrollView.ResetPosition();
    }

    /// <summary>Puts the list in order again after a character has grown.</summary>
    public void SortByLevel()
    {
        if (m_2ndSort.Is("Level"))
            Show();
        else
            Refresh();
    }

    /// <summary>Fills the cells again and ends the selection.</summary>
    public void Refresh()
    {
        tb_Buddy.UpdateCellItemAtRange(0, tb_Buddy.loadCount);
        Clicked_UnselectedCharacter();
    }

    public void Clicked_SortChar(string button)
    {
        Preferences.SetString(FilterKey, button.Replace("BTN_", ""));
        Show();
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

    protected override void OnCreated() => m_2ndSort.Changed += Show;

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

    List<CharInfoData> Sort(IEnumerable<CharInfoData> rows)
    {
        Func<CharInfoData, int> key = m_2ndSort.Is("Grade") ? static row => row.tier
            : m_2ndSort.Is("Level") ? row => Owned.GetValueOrDefault(row.charcode)?.level ?? 0
            : static row => MasterData.instance.GetCharacterSkillOrder(row.skillcode);
        var sorted = rows.OrderByDescending(IsOwned);
        return m_2ndSort.IsDescending
            ? [.. sorted.ThenByDescending(key).ThenByDescending(static row => row.charorder)]
            : [.. sorted.ThenBy(key).ThenBy(static row => row.charorder)];
    }

    bool IsOwned(CharInfoData row) => Owned.ContainsKey(row.charcode);

    void ShowFilter()
    {
        var isAll = Filter.Contains(All);
        m_sortCharAllLabel.Fill = isAll ? chosenLabel : otherLabel;
        foreach (var sprite in m_sortCharSprite)
            sprite.Color = isAll || sprite.Object.Name.Contains(Filter) ? Color.White : otherSprite;
    }
}
