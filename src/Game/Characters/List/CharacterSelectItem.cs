using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Lies over the chosen cell of the character list, and leads to the detail and into the team.</summary>
public sealed class CharacterSelectItem : Component
{
    /// <summary>It is larger than a cell: its middle stays as near to that of the list as it needs to be seen as a whole.</summary>
    const float FarthestX = 200, FarthestY = 52;

    /// <summary>The frame of each tier, beginning with 1.</summary>
    static readonly Color[] frames = [new(0, 0.8941f, 1), new(0.3333f, 0.8863f, 0), new(1, 0.4706f, 0), new(0.5647f, 0, 1), new(1, 0.8f, 0)];

    public CharacterSummary obj_SelectOwn, obj_SelectNoOwn;
    public SpriteView img_OwnFrame;
    public SceneObject btn_OwnUse, btn_OwnUseDisable;

    readonly TapQuest detailQuest = new("TAP_BTN_CHARINFO");
    int index;
    CharacterData? m_charData;

    static PanelCharacterList List => CharacterSceneManager.characterList!;

    /// <param name="charData">Null for a character that the player doesn't have.</param>
    /// <param name="index">The place in the list.</param>
    public void Set_Info(CharInfoData row, CharacterData? charData, int index)
    {
        (this.index, m_charData) = (index, charData);
        var isOwned = m_charData != null;
        Object.Active = true;
        obj_SelectOwn.Object.Active = isOwned;
        obj_SelectNoOwn.Object.Active = !isOwned;
        (isOwned ? obj_SelectOwn : obj_SelectNoOwn).Show(row);
        if (!isOwned)
            return;
        if (row.tier >= 1 && row.tier <= frames.Length)
            img_OwnFrame.Color = frames[row.tier - 1];
        btn_OwnUseDisable.Active = TeamSlots.Has(row.charcode);
        btn_OwnUse.Active = !btn_OwnUseDisable.Active;
    }

    /// <summary>Scrolls a cell into view and lies down over it.</summary>
    public void LieOver(CharacterItem cell, UITableView table)
    {
        var scrolled = table.SetFocusCellItemIndex(cell.Index, animate: true);
        var moving = table.m_scrollView.Object;
        if (Object.Parent != moving)
            Object.SetParent(moving);
        GOHelper.setPanelDepth(Object, moving.Get<Panel>()!.Depth + 1);
        var place = cell.Object.Position;
        Object.Position = new(Math.Clamp(place.X, -FarthestX, FarthestX), Math.Clamp(place.Y + scrolled, -FarthestY, FarthestY) - scrolled);
    }

    public void Clicked_Detail() => detailQuest.Click(GlobalDataManager.QuestEventData.ecDataCharacterDetail, () =>
        PopupManager.instance.Open<PopupCharacterDetail>().Init_2(List.list_Buddy, List.list_TargetBuddy, index));

    public void Clicked_UnselectedCharacter() => List.Clicked_UnselectedCharacter();

    public void Clicked_Use() => PopupManager.instance.Open<PopupCharacterSelect>().Init(m_charData!, List.Team);
}
