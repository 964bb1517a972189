using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A character of the limited gacha: bright as long as the player hasn't met it.</summary>
public sealed class GachaLimitedCharacterItem : Component
{
    const string NoSkill = "NONE_SKILL";

    static readonly (Color Name, Color Picture, Color Skill) bright = (Color.Parse("#FCDB3D"), Color.White, Color.White);
    static readonly (Color Name, Color Picture, Color Skill) dimmed = (Color.Parse("#B2B2B2"), Color.Parse("#666666"), Color.Parse("#999999"));

    public SpriteView img_Bg, img_CHA, img_Skill, img_SkillBg;
    public ZNLabel txt_Name;
    public GridLayout m_starTable, m_starShadowTable;
    public List<SceneObject> m_starObj, m_starShadowObj;
    public SceneObject m_ownObj;

    public string CharCode { get; private set; } = "";

    public void Set_CharacterInfo(int index, string charCode, bool isOwned)
    {
        CharCode = charCode;
        Object.Name = $"CHA_Item_{index + 1}";
        if (MasterData.instance.GetCharInfoData(charCode) is not { } row)
            return;
        var colors = isOwned ? dimmed : bright;
        txt_Name.SetKey(row.getMainCharName());
        txt_Name.Fill = colors.Name;
        GOHelper.SetCharacterIcon(img_CHA, row.tier, charCode);
        img_CHA.Color = colors.Picture;
        img_Bg.SpriteName = isOwned ? "btn_character_box_disable" : "btn_character_box";
        m_ownObj.Active = isOwned;
        SetSkillIcon(row.skillcode, isOwned, colors.Skill);
        SetGrade(row.tier, isOwned);
    }

    void SetSkillIcon(string code, bool isOwned, Color color)
    {
        img_SkillBg.Object.Active = code != NoSkill;
        if (code == NoSkill)
            return;
        img_SkillBg.SpriteName = isOwned ? "bg_round_04" : "bg_round_03";
        img_Skill.SpriteName = MasterData.instance.GetCharacterSkillIcon(code);
        img_Skill.Color = color;
    }

    void SetGrade(int tier, bool isOwned)
    {
        m_starTable.Object.Active = !isOwned;
        m_starShadowTable.Object.Active = isOwned;
        for (var i = 0; i < m_starObj.Count; i++)
            m_starObj[i].Active = m_starShadowObj[i].Active = i < tier;
        m_starTable.Reposition();
        m_starShadowTable.Reposition();
    }
}
