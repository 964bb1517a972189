using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>One of the three places of the team, with the character that stands there.</summary>
public sealed class CharacterSlot : Component
{
    const float FigureScale = 0.3f;
    const float EffectSeconds = 1.3f;

    static readonly Color playingColor = Color.Parse("#0C3D3D"), restingColor = Color.Parse("#123A62");

    public SceneObject m_slotObj, m_emptyBtnObj, m_levelUpEffectObj, m_charPosTr;
    public CharacterSummary m_summary;
    public ZNLabel m_charLevelLabel, m_charMaxLevelLabel;
    public SpriteView m_slotBgSprite, m_skillBgSprite, m_btnBg1Sprite, m_btnBg2Sprite;
    /// <summary>Lets the character grow.</summary>
    public SceneObject m_potionBtnObj;

    CharacterData? m_charData;
    FigureView? m_charSkeleton;
    Routine? corLvUpEffect;

    /// <summary>Null for an empty slot.</summary>
    public CharacterData? CharData => m_charData;

    public bool IsPlaying => m_charData != null && m_charData.charCode == GlobalDataManager.UserData.userCharCode;

    static PanelCharacterList? List => CharacterSceneManager.characterList;

    public void Init(CharacterData? charData)
    {
        var row = MasterData.instance.GetCharInfoData(charData?.charCode);
        m_charData = row == null ? null : charData;
        m_emptyBtnObj.Active = m_charData == null;
        m_slotObj.Active = m_charData != null;
        if (m_charData == null)
            return;
        m_levelUpEffectObj.Active = false;
        SetBg();
        SetChar();
        m_summary.Show(row!);
        SetLevel(m_charData);
    }

    /// <param name="charData">The newest record of the character that stands here.</param>
    public void SetLevel(CharacterData charData)
    {
        m_charData = charData;
        m_charLevelLabel.Format("COM_LV", charData.level);
        m_charMaxLevelLabel.SetLiteral($"/{charData.LevelCap}");
    }

    public void Clicked_Empty() => Message.Tell("CHAR_ALERT_NEED_SELECT");

    public void Clicked_Cha()
    {
        if (List is not { } list)
            return;
        PopupManager.instance.Open<PopupCharacterDetail>().Init(list.list_Buddy, MasterData.instance.GetCharInfoData(m_charData!.charCode)!);
        list.Clicked_UnselectedCharacter();
    }

    public void Clicked_Potion()
    {
        var character = m_charData!;
        var tables = MasterData.instance;
        var highest = tables.getMaxLv(character.tierNo, tables.GetCharGradeData(character.tierNo)?.limitcount ?? 0);
        if (GOHelper.GetShownLevel(character.exp, character.tierNo) >= highest)
            Message.Tell("CHAR_LV_MAX_TIP");
        else if (character.IsBreakDue)
            ShowLevelUpPopup();
        else
            PopupManager.instance.Open<PopupPotionUse>().Init(character, showUseExpPotion);
        List?.Clicked_UnselectedCharacter();
    }

    /// <summary>Shows what the potions have done.</summary>
    public void showUseExpPotion(CharacterData charData)
    {
        List?.Update(charData);
        if (charData.levelUpFlag != 0)
            this.Restart(ref corLvUpEffect, CorLvUpEffect());
    }

    public void ShowLevelUpPopup() => LimitBreakOffer.Show(m_charData!, broken =>
    {
        List?.Update(broken);
        PopupGacha.ShowBreak(broken);
    });

    void SetBg()
    {
        m_slotBgSprite.SpriteName = IsPlaying ? "bg_list_bg_02" : "bg_list_bg_01";
        m_skillBgSprite.SpriteName = m_btnBg1Sprite.SpriteName = IsPlaying ? "bg_round_01" : "bg_round_02";
        m_btnBg2Sprite.Color = IsPlaying ? playingColor : restingColor;
    }

    void SetChar()
    {
        m_charSkeleton?.Object.Destroy();
        m_charSkeleton = GOHelper.InstantiateCharacter(m_charData!.charCode, m_charPosTr, Vector2.Zero, new(FigureScale), 0);
        // It lies among the parts of its slot, behind the buttons.
        m_charSkeleton.SortingOrder = null;
    }

    /// <summary>The motions of the effect begin anew each time it shows.</summary>
    IEnumerator<Wait> CorLvUpEffect()
    {
        m_levelUpEffectObj.Active = true;
        try
        {
            yield return Wait.Seconds(EffectSeconds);
        }
        finally
        {
            m_levelUpEffectObj.Active = false;
        }
    }
}
