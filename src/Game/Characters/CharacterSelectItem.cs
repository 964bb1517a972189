using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Lies over the chosen cell of the character list, and leads to the detail and into the team.</summary>
public sealed class CharacterSelectItem : Component
{
    /// <summary>The frame of each tier, beginning with 1.</summary>
    static readonly Color[] frames = [new(0, 0.8941f, 1), new(0.3333f, 0.8863f, 0), new(1, 0.4706f, 0), new(0.5647f, 0, 1), new(1, 0.8f, 0)];

    public CharacterSummary obj_SelectOwn, obj_SelectNoOwn;
    public SpriteView img_OwnFrame;
    public SceneObject btn_OwnUse, btn_OwnUseDisable;
    public List<SceneObject> btn_Detail;

    readonly TapQuest detailQuest = new("TAP_BTN_CHARINFO");
    int index;
    CharacterData? m_charData;

    static CharacterScreens Screens => CharacterScreens.Current;

    /// <param name="index">The place in the list.</param>
    public void Set_Info(int index)
    {
        this.index = index;
        var row = Screens.Shown[index];
        m_charData = Screens.Owned.GetValueOrDefault(row.charcode);
        var isOwned = m_charData != null;
        Object.Active = true;
        obj_SelectOwn.Object.Active = isOwned;
        obj_SelectNoOwn.Object.Active = !isOwned;
        (isOwned ? obj_SelectOwn : obj_SelectNoOwn).Show(row);
        foreach (var button in btn_Detail)
            button.Active = Screens.ShowDetailAt != null;
        if (!isOwned)
            return;
        if (row.tier >= 1 && row.tier <= frames.Length)
            img_OwnFrame.Color = frames[row.tier - 1];
        btn_OwnUseDisable.Active = TeamSlots.Has(row.charcode);
        btn_OwnUse.Active = !btn_OwnUseDisable.Active;
    }

    public void Clicked_Detail() => detailQuest.Click(GlobalDataManager.QuestEventData.ecDataCharacterDetail, () => Screens.ShowDetailAt?.Invoke(index));

    public void Clicked_Use() => PopupManager.instance.Open<PopupCharacterSelect>().Init(m_charData!, Screens.Team);
}
