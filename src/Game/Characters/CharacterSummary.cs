using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What is known of a character whether one has it or not: stars and skill, and where there is room, picture and name.</summary>
public sealed class CharacterSummary : Component
{
    public List<SceneObject> m_starObj;
    public SceneObject m_skillObj;
    public SpriteView m_skillSprite;
    public SpriteView? m_charSprite;
    public ZNLabel? m_charNameLabel;

    public void Show(CharInfoData row)
    {
        for (var i = 0; i < m_starObj.Count; i++)
            m_starObj[i].Active = i < row.tier;
        m_skillObj.Active = row.HasSkill;
        m_skillSprite.SpriteName = m_skillObj.Active ? MasterData.instance.GetCharacterSkillIcon(row.skillcode) : "";
        m_charNameLabel?.SetKey(row.getMainCharName());
        if (m_charSprite != null)
            GOHelper.SetCharacterIcon(m_charSprite, row.tier, row.charcode);
    }
}
