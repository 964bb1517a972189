using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A character in a small frame, with its cheer power.</summary>
public abstract class CheerUpFace : Component
{
    static readonly Color power = Color.Parse("#FEB034"), pale = Color.Parse("#B2B2B2"), shaded = Color.Parse("#929292");

    public SpriteView m_bgSprite, m_charSprite;
    public ZNLabel m_percentLabel, m_bonusLabel;
    public SceneObject m_bonusBadge, m_useObj;

    /// <summary>It has cheered in this set.</summary>
    public bool IsUse { get; private set; }

    protected void Show(CheerUpRoundChar friend)
    {
        ShowUse(false);
        GOHelper.SetCharacterIcon(m_charSprite, friend.charCode);
        m_percentLabel.SetLiteral(StringHelper.Format("+{0:F1}%", friend.totalPercent));
        m_bonusBadge.Active = CheerTeam.IsOfCaptain(friend.charCode);
        m_bonusLabel.SetLiteral($"x{CheerTeam.CaptainMultiple}");
    }

    public virtual void SetUse()
    {
        ShowUse(true);
        m_bonusBadge.Active = false;
    }

    void ShowUse(bool isUse)
    {
        IsUse = m_useObj.Active = isUse;
        m_percentLabel.Fill = isUse ? pale : power;
        m_charSprite.Color = isUse ? shaded : Color.White;
        m_bgSprite.SpriteName = isUse ? "btn_character_box_disable" : "btn_character_box";
    }
}
