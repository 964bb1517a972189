using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A friend who could live in the room.</summary>
public sealed class RoomCharacterItem : Component
{
    const int BadgeDepth = 10;

    public SpriteView img_CHA;
    public ZNLabel txt_Name;
    public GridLayout m_starTable;
    public List<SceneObject> m_starObj;
    public BadgeEvent obj_BadgeEvent;

    Action? m_selectCallBack;

    /// <param name="isInUse">Lives there already.</param>
    public void Set_CharacterInfo(CharInfoData row, bool isInUse, Action select)
    {
        m_selectCallBack = select;
        txt_Name.SetKey(row.getMainCharName());
        GOHelper.SetCharacterIcon(img_CHA, row.tier, row.charcode);
        SetGrade(row.tier);
        this.Get<ZNButton>()!.IsEnabled = !isInUse;
        obj_BadgeEvent.Set_Badge(isInUse ? GoodsBadgeType.INUSE : GoodsBadgeType.NONE);
        obj_BadgeEvent.Set_Depth(BadgeDepth);
    }

    public void Clicked_CHAItem() => m_selectCallBack?.Invoke();

    void SetGrade(int grade)
    {
        for (var i = 0; i < m_starObj.Count; i++)
            m_starObj[i].Active = i < grade;
        m_starTable.Reposition();
    }
}
