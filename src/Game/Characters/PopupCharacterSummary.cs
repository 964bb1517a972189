using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A small card of one character with one button: OK, play with it, or where to get it.
/// <code>PopupManager.instance.Open&lt;PopupCharacterSummary&gt;().Init(charCode, breakCount: 0, PopupCharacterSummary.SummaryBtnType.GACHA);</code></summary>
public sealed class PopupCharacterSummary : Popup
{
    public CharacterStand m_stand;
    public ZNLabel txt_Star, txt_Name, txt_Skill, txt_SkillLv;
    public SceneObject btn_Ok, obj_UseEnable, obj_UseDisable, btn_Gacha, obj_GachaEnable, obj_GachaInfo;
    public ZNButton btn_Use;
    /// <summary>Keeps touches from what lies behind.</summary>
    public HitArea m_dimBoxCollider;

    string charCode = "";
    Action? m_gachaCallBack, m_useCallBack;

    public enum SummaryBtnType { OK = 0, USE = 1, GACHA = 2 }

    /// <param name="isDimBoxCollider">Whether touches beside the card do nothing.</param>
    /// <param name="gachaCallBack">Runs when the player goes to the gacha.</param>
    /// <param name="useCallBack">Runs when the player has chosen to play with this character.</param>
    public void Init(string charCode, int breakCount, SummaryBtnType btnType, bool isDimBoxCollider = true, Action? gachaCallBack = null, Action? useCallBack = null)
    {
        (this.charCode, m_gachaCallBack, m_useCallBack) = (charCode, gachaCallBack, useCallBack);
        var tables = MasterData.instance;
        var row = tables.GetCharInfoData(charCode);
        m_dimBoxCollider.Enabled = isDimBoxCollider;
        m_stand.Show(charCode);
        txt_Name.SetKey(charCode);
        txt_Star.SetLiteral($"{row?.tier}");
        txt_SkillLv.Format("TB_CHR_LV", breakCount + 1);
        tables.setSkillData(txt_Skill, charCode, breakCount);
        btn_Ok.Active = btnType == SummaryBtnType.OK;
        btn_Use.Object.Active = btnType == SummaryBtnType.USE;
        btn_Gacha.Active = btnType == SummaryBtnType.GACHA;
        btn_Use.IsEnabled = obj_UseEnable.Active = !TeamSlots.Has(charCode);
        obj_UseDisable.Active = !obj_UseEnable.Active;
        obj_GachaEnable.Active = CharacterSource.IsGacha(row);
        obj_GachaInfo.Active = !obj_GachaEnable.Active;
    }

    public void Clicked_Use() =>
        Message.Ask(() => this.Ask<ToC_buddyinuse>(new ToS_buddyinuse { charCode = charCode }, reply => Play(reply.myBuddy)), "BUDDY_INUSE_ING");

    public void Clicked_Gacha()
    {
        if (MasterData.instance.GetCharInfoData(charCode) is { } row && !CharacterSource.IsGacha(row))
        {
            CharacterSource.Tell(row);
            return;
        }
        Close();
        PopupGacha.Open();
        m_gachaCallBack?.Invoke();
    }

    /// <summary>The character takes the place of the one that has played.</summary>
    void Play(CharacterData? playing)
    {
        var user = GlobalDataManager.UserData;
        var slot = TeamSlots.All().IndexOf(user.userCharCode) + 1;
        if (slot > 0 && playing != null)
        {
            TeamSlots.Set(slot, playing.charCode);
            TeamSlots.Playing = user.userCharCode = playing.charCode;
            user.playChaData = playing;
            user.slotCharDataListForStartPacket?.Add(playing);
            TeamBattleEvent.Record.Now?.charData = playing;
        }
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.EQUIP_CHARACTER, okCallback: _ => Finish());
            popup.SetSystemText("BUDDY_INUSE_DONE");
        }, unanswered: Finish);
    }

    void Finish()
    {
        m_useCallBack?.Invoke();
        Close();
    }
}
