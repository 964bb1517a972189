using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A character in a list: bright for one that the player has, with its stars or with its level.</summary>
public sealed class CharacterItem : CharacterCell
{
    static readonly Vector2 badgePlace = new(35, 85), inUsePlace = new(27, 85);

    public SceneObject m_normalInfoObj, m_levelInfoObj, obj_Frame;
    public ZNLabel txt_LevelName, txt_Star, txt_Level;
    public ProgressBar pb_Level;
    public BadgeEvent obj_BadgeEvent;

    CharacterData? ownData;
    Action<SceneObject>? selectCallBack;

    /// <summary>The place in the list.</summary>
    public int Index { get; private set; }

    public bool IsOwn => ownData != null;

    /// <param name="callBack">Gets this cell when it is touched.</param>
    public void Set_CallBack(Action<SceneObject> callBack) => selectCallBack = callBack;

    /// <param name="isLevelInfo">Shows the level in place of the stars.</param>
    public void Set_CharacterInfo(int index, CharInfoData data, CharacterData? ownData, bool isLevelInfo = false)
    {
        (Index, this.ownData) = (index, ownData);
        Show(index, data, isBright: IsOwn);
        m_normalInfoObj.Active = !isLevelInfo;
        m_levelInfoObj.Active = isLevelInfo;
        txt_LevelName.SetKey(data.getMainCharName());
        txt_Star.SetLiteral($"{data.tier}");
        SetSelect(false);
        ShowBadge();
        SetLevelGauge(ownData);
    }

    public void SetLevelGauge(CharacterData? charData)
    {
        pb_Level.Object.Active = charData != null;
        if (charData == null)
            return;
        var tables = MasterData.instance;
        var begin = tables.getMinExpByLevel(charData.level, charData.tierNo);
        var end = tables.getMinExpByLevel(charData.level + 1, charData.tierNo);
        pb_Level.Value = end > begin ? (float)(charData.exp - begin) / (end - begin) : 1;
        txt_Level.Format("COM_LV", charData.level);
    }

    public void SetSelect(bool isSelect) => obj_Frame.Active = isSelect;

    /// <summary>The badge goes with the first look.</summary>
    public void Clicked_CHAItem()
    {
        if (ownData is { newFlag: 1 })
        {
            NewCharacters.Look(ownData);
            ShowBadge();
        }
        selectCallBack?.Invoke(Object);
    }

    void ShowBadge()
    {
        var badge = ownData switch
        {
            null => GoodsBadgeType.NONE,
            { newFlag: 1 } => GoodsBadgeType.NEW,
            _ when TeamSlots.Has(CharCode) => GoodsBadgeType.INUSE,
            { IsAtLimit: true } => GoodsBadgeType.MAX,
            _ => GoodsBadgeType.NONE,
        };
        obj_BadgeEvent.Set_Badge(badge);
        obj_BadgeEvent.Set_Position(badge == GoodsBadgeType.INUSE ? inUsePlace : badgePlace);
    }
}
