using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>How much more a character scores, and what its skill does.</summary>
public sealed class SkillView : Component
{
    public ZNLabel txt_CHASkillValue, txt_skillText;
    public SpriteView m_skillSprite;
    public SceneObject obj_Skill, obj_SkillBtn;

    /// <param name="character">Null shows nothing.</param>
    public void Set_CHASkill(CharacterData? character)
    {
        obj_Skill.Active = false;
        var data = MasterData.instance;
        var row = data.GetCharInfoData(character?.charCode);
        Object.Active = row != null;
        if (row == null)
            return;
        obj_SkillBtn.Active = row.HasSkill;
        if (obj_SkillBtn.Active)
            m_skillSprite.SpriteName = data.GetCharacterSkillIcon(row.skillcode);
        var level = Math.Min(GOHelper.GetShownLevel(character!.exp, row.tier), data.getMaxLv(row.tier, character.breakCount));
        txt_CHASkillValue.SetKey("CHAR_SCORE_BONUS", PopupGameStart.computeSkillScoreBonus(row.tier, level));
        data.setSkillData(txt_skillText, character.charCode, character.breakCount);
    }

    public void Clicked_Skill() => obj_Skill.Active = true;

    public void Clicked_SkillClose() => obj_Skill.Active = false;
}
