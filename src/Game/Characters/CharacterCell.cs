using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A character in a list, bright or dimmed.</summary>
public abstract class CharacterCell : Component
{
    static readonly (Color Name, Color Picture, Color Skill) bright = (Color.Parse("#FCDB3D"), Color.White, Color.White);
    static readonly (Color Name, Color Picture, Color Skill) dimmed = (Color.Parse("#B2B2B2"), Color.Parse("#666666"), Color.Parse("#999999"));

    public SpriteView img_Bg, img_CHA, m_skillBgSprite, m_skillIconSprite;
    public ZNLabel txt_Name;
    public GridLayout m_starTable, m_starShadowTable;
    public List<SceneObject> m_starObj, m_starShadowObj;

    public string CharCode { get; private set; } = "";

    protected void Show(int index, CharInfoData row, bool isBright)
    {
        CharCode = row.charcode;
        Object.Name = $"CHA_Item_{index + 1}";
        var colors = isBright ? bright : dimmed;
        txt_Name.SetKey(row.getMainCharName());
        txt_Name.Fill = colors.Name;
        GOHelper.SetCharacterIcon(img_CHA, row.tier, CharCode);
        img_CHA.Color = colors.Picture;
        img_Bg.SpriteName = isBright ? "btn_character_box" : "btn_character_box_disable";
        SetSkillIcon(row, isBright);
        SetGrade(row.tier, isBright);
    }

    void SetSkillIcon(CharInfoData row, bool isBright)
    {
        m_skillBgSprite.Object.Active = row.HasSkill;
        if (!row.HasSkill)
            return;
        m_skillBgSprite.SpriteName = isBright ? "bg_round_03" : "bg_round_04";
        m_skillIconSprite.SpriteName = MasterData.instance.GetCharacterSkillIcon(row.skillcode);
        m_skillIconSprite.Color = (isBright ? bright : dimmed).Skill;
    }

    void SetGrade(int tier, bool isBright)
    {
        m_starTable.Object.Active = isBright;
        m_starShadowTable.Object.Active = !isBright;
        for (var i = 0; i < m_starObj.Count; i++)
            m_starObj[i].Active = m_starShadowObj[i].Active = i < tier;
        m_starTable.Reposition();
        m_starShadowTable.Reposition();
    }
}
