using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Which screen shows a character's page. Elsewhere than in the character scene it has an OK button in place of the way into the team.</summary>
public enum CharDetailParentPopup { NONE = 0, ZNCHALLENGE = 1, WAVEDECO = 2 }

/// <summary>A character's page: how strong it is, and how it grows. Arrows turn to the next one.</summary>
public sealed class PopupCharacterDetail : Popup
{
    const float PunchSeconds = 0.25f, PunchScale = 1.2f;
    const float GrowthSeconds = 0.6f;

    static readonly (Color Fill, Color Outline) plain = (Color.White, Color.Parse("#780505")), due = (Color.Parse("#C83C19"), Color.Parse("#FCF870"));
    static readonly (Color Fill, Color Outline) offered = (Color.Parse("#C93913"), Color.Parse("#FFF86D")), taken = (Color.Parse("#525252"), Color.Parse("#BFBFBF"));

    public CharacterStand m_stand;
    public LevelBar m_level;
    public ZNLabel txt_Star, txt_Name, txt_Score, txt_Skill, txt_Use;
    public SceneObject obj_LevelLock, obj_GaugeEffect, obj_LvUpEffect, obj_Tip, btn_Potion, obj_btnOk, obj_Enable, obj_Disable;
    public SceneObject btn_PrevEnable, btn_PrevDisable, btn_NextEnable, btn_NextDisable;
    public ZNButton btn_Use;
    public SpriteView img_Use;

    Dictionary<string, CharacterData> list_buddy = [];
    List<CharInfoData> list_CharInfo = [];
    Action<CharacterData>? m_levelUpCallBack;
    CharDetailParentPopup m_parentPopup;
    Routine? corExpPotion;
    int index;

    CharInfoData Row => list_CharInfo[index];

    CharacterData? Owned => list_buddy.GetValueOrDefault(Row.charcode);

    static PanelCharacterList? List => CharacterSceneManager.characterList;

    /// <summary>Shows one character.</summary>
    /// <param name="list_buddy">The owned characters by their codes. What changes here changes there.</param>
    public void Init(Dictionary<string, CharacterData> list_buddy, CharInfoData charInfoData, CharDetailParentPopup parentPopup = CharDetailParentPopup.NONE) =>
        Show(list_buddy, [charInfoData], 0, parentPopup);

    /// <summary>Shows a list of characters, beginning with the one at this place.</summary>
    public void Init_2(Dictionary<string, CharacterData> list_buddy, List<CharInfoData> charInfoList, int index) =>
        Show(list_buddy, [.. charInfoList], index, CharDetailParentPopup.NONE);

    /// <param name="levelUpCallBack">Hears of each change of experience and of limits.</param>
    public void SetLevelUpCallBack(Action<CharacterData> levelUpCallBack) => m_levelUpCallBack = levelUpCallBack;

    /// <summary>Fills the bar with what the character has just learned.</summary>
    public void ShowUseExpPotion()
    {
        if (Owned is not { } grown)
            return;
        List?.Update(grown);
        this.Restart(ref corExpPotion, Cor_Grow(grown));
        m_levelUpCallBack?.Invoke(grown);
    }

    public void Clicked_Use()
    {
        if (Owned is { } owned)
        {
            Close();
            PopupManager.instance.Open<PopupCharacterSelect>().Init(owned, List!.Team);
        }
        else if (CharacterSource.IsGacha(Row))
        {
            Close();
            PopupGacha.Open();
        }
        else
        {
            CharacterSource.Tell(Row);
        }
    }

    /// <summary>Tells that the character plays from now on. The popups that choose the team tell it themselves.</summary>
    public void Click_SuccessUse()
    {
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.EQUIP_CHARACTER, okCallback: _ => Close());
            popup.SetSystemText("BUDDY_INUSE_DONE");
        });
        List?.Callback_UseCharacter();
        List?.SetCharacterSlot();
    }

    public void Clicked_UsePotion()
    {
        if (Owned is not { } owned)
            return;
        if (owned.IsBreakDue)
            Message.Ask(static () => { }, "POP_EXPPOTION_LOCK");
        else
            PopupManager.instance.Open<PopupPotionUse>().Init(owned, _ => ShowUseExpPotion());
    }

    /// <summary>Offers a limit break.</summary>
    public void Clicked_LockLv()
    {
        if (Owned is { } owned)
            LimitBreakOffer.Show(owned, Break);
    }

    public void Clicked_PrevChar() => Turn(-1);

    public void Clicked_NextChar() => Turn(1);

    /// <summary>Shows what the record of the character tells now.</summary>
    public void Set_Info()
    {
        txt_Name.SetKey(Row.charcode);
        txt_Star.SetLiteral($"{Row.tier}");
        obj_btnOk.Active = m_parentPopup != CharDetailParentPopup.NONE;
        btn_Use.Object.Active = !obj_btnOk.Active;
        MasterData.instance.setSkillData(txt_Skill, Row.charcode, Owned?.breakCount ?? 0);
        obj_Tip.Active = Owned != null;
        btn_Potion.Active = Owned is { IsFullyGrown: false };
        obj_LevelLock.Active = Owned is { IsBreakDue: true };
        Paint(m_level.txt_Exp, obj_LevelLock.Active ? due : plain);
        if (Owned is { } owned)
            ShowOwned(owned);
        else
            ShowMissing();
    }

    public override void onPopupClose(bool byBackKey) => m_levelUpCallBack = null;

    void Show(Dictionary<string, CharacterData> buddies, List<CharInfoData> rows, int first, CharDetailParentPopup parent)
    {
        (list_buddy, list_CharInfo, index, m_parentPopup) = (buddies, rows, first, parent);
        m_levelUpCallBack = null;
        m_stand.Show(Row.charcode);
        ShowCharacter();
    }

    void Turn(int step)
    {
        if (m_stand.IsChanging || index + step < 0 || index + step >= list_CharInfo.Count)
            return;
        index += step;
        m_stand.Change(Row.charcode, step);
        ShowCharacter();
    }

    void ShowCharacter()
    {
        corExpPotion?.Stop();
        obj_LvUpEffect.Active = obj_GaugeEffect.Active = false;
        Set_Info();
        btn_PrevEnable.Active = index > 0;
        btn_PrevDisable.Active = index <= 0;
        btn_NextEnable.Active = index < list_CharInfo.Count - 1;
        btn_NextDisable.Active = !btn_NextEnable.Active;
    }

    void ShowOwned(CharacterData owned)
    {
        m_level.Show(owned);
        if (owned.IsAtLimit)
            m_level.txt_Level.Format("COM_LV", $"{owned.level} / {owned.LevelCap}");
        if (owned.IsBreakDue)
            m_level.txt_Exp.SetLiteral("<<  100%");
        ShowScore(owned.level);
        var isFree = !TeamSlots.Has(owned.charCode);
        ShowUse(isFree, isMeeting: false);
        txt_Use.SetKey("BUDDY_USE");
    }

    void ShowMissing()
    {
        m_level.bar_Exp.Value = 0;
        m_level.txt_Level.Format("COM_LV", "--/--");
        m_level.txt_Exp.SetLiteral("0%");
        ShowScore(1);
        ShowUse(isFree: true, isMeeting: !CharacterSource.IsGacha(Row));
        txt_Use.SetKey("CHAR_BTN_GACHA");
    }

    /// <param name="isMeeting">It only tells where the character is.</param>
    void ShowUse(bool isFree, bool isMeeting)
    {
        btn_Use.IsEnabled = isFree;
        img_Use.SpriteName = isFree ? "btn_global_01" : "btn_global_06";
        Paint(txt_Use, isFree ? offered : taken);
        obj_Enable.Active = !isMeeting;
        obj_Disable.Active = isMeeting;
    }

    void ShowScore(int level) =>
        txt_Score.SetLiteral(StringHelper.Format("{0:F1}%", PopupGameStart.computeSkillScoreBonus(Row.tier, level)));

    IEnumerator<Wait> Cor_Grow(CharacterData grown)
    {
        obj_GaugeEffect.Active = true;
        m_level.SecondsForWhole = GrowthSeconds;
        yield return Wait.Run(m_level.Rise(grown, ShowLevelUp));
        obj_GaugeEffect.Active = false;
        Set_Info();
    }

    void ShowLevelUp(int level)
    {
        // It plays when it is shown, and fades by itself.
        obj_LvUpEffect.ShowAnew();
        ShowScore(level);
        txt_Score.Object.CompleteTweens();
        txt_Score.Object.ScaleTo(new Vector2(PunchScale), PunchSeconds).With(Ease.Jump);
    }

    void Break(CharacterData broken)
    {
        list_buddy[broken.charCode] = broken;
        List?.Update(broken);
        m_levelUpCallBack?.Invoke(broken);
        Set_Info();
        PopupGacha.ShowBreak(broken);
    }

    static void Paint(ZNLabel label, (Color Fill, Color Outline) colors) => (label.Fill, label.Outline) = colors;
}
