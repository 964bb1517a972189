using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Masks open a box, and a number of boxes brings a special gift. A higher league has better boxes.</summary>
public sealed class PopupCheerUpKavuMask : Popup
{
    static readonly string[] bestLeagues = ["Master", "Diamond", "Ruby"];

    /// <summary>The number of boxes, on the button that opens them.</summary>
    static readonly (Color Ground, Color Fill, Color Outline) ready = (Color.Parse("#6D3907"), Color.White, Color.Parse("#663505")),
        resting = (Color.Parse("#595959"), Color.Parse("#B3B3B3"), Color.Parse("#373737"));

    public SpriteView m_boxSprite, m_boxBgSprite, m_gradeSprite, m_boxCountSprite;
    public ProgressBar m_dayGauge, m_specialGauge;
    public ZNLabel m_maskCountLabel, m_boxCountLabel, m_coolTimeLabel, m_specialCountLabel;
    public StartButton m_getBtn;
    public ZNButton m_specialGetBtn;
    public SpriteView m_specialBar, m_specialIcon;
    public SceneObject m_coolTimeObj, m_specialEffect;

    ToC_cheerupscene scene = new();

    static Tables.Settings Settings => MasterData.instance.Settings;

    /// <param name="gradeSpriteName">The emblem of the player's league.</param>
    public void Init(ToC_cheerupscene scene, string gradeSpriteName)
    {
        this.scene = scene;
        m_gradeSprite.SpriteName = gradeSpriteName;
        var isBest = Array.Exists(bestLeagues, gradeSpriteName.Contains);
        m_boxSprite.SpriteName = isBest ? "icon_BOX_SPECIAL" : "icon_BOX_NORMAL";
        m_boxBgSprite.SpriteName = isBest ? "Box_Badge_01" : "Box_Badge_00";
        ShowDayGift();
        ShowSpecialGift();
        PopupCheerUpTuto.GoOn(after: "CU_BTN_MASK", "CU_MASK", lastStep: Clicked_Close);
    }

    public void Clicked_Get() => Take(ToS_cheerupmaskgift.Day);

    public void Clicked_ConnGet() => Take(ToS_cheerupmaskgift.Special);

    public void Clicked_Reward() => PopupManager.instance.Open<PopupCheerUpMaskReward>().Init();

    public override void onPopupClose(bool byBackKey) =>
        PopupCheerUpTuto.GoOn(after: "CU_MASK", "CU_REWARD", lastStep: PopupCheerUpTuto.End);

    void Take(string gift) => this.Ask<ToC_cheerupmaskgift>(new ToS_cheerupmaskgift { giftCode = gift }, reply =>
    {
        (scene.mask, scene.maskGiftCount) = (reply.mask, reply.maskGiftCount);
        scene.maskGiftTime = reply.maskGiftTime + reply.packetTime - scene.packetTime;
        (scene.maskSpecialCount, scene.maskSpecialRewarded) = (reply.maskSpecialCount, reply.maskSpecialRewarded);
        PanelCheerUpMain.instance.m_bottomUI.SetMaskCount();
        ShowDayGift();
        ShowSpecialGift();
        CheerUpGift.Show("CU_POP_MASK_RWD_TITLE", reply.reward!);
    });

    void ShowDayGift()
    {
        int need = Settings.Value("CU_MASK_NEED_COUNT"), most = Settings.Value("CU_MASK_GET_MAX");
        m_maskCountLabel.SetLiteral($"{scene.mask}/{need}");
        m_dayGauge.Value = scene.mask / (float)need;
        m_coolTimeObj.Active = scene.maskGiftCount >= most;
        m_getBtn.Object.Active = !m_coolTimeObj.Active;
        if (m_coolTimeObj.Active)
        {
            m_coolTimeLabel.CountDown(Remaining.Of(scene.maskGiftTime, scene.packetTime), over: () =>
            {
                scene.maskGiftCount = 0;
                ShowDayGift();
                PanelCheerUpMain.instance.m_bottomUI.SetMaskCount();
            });
            return;
        }
        var isReady = scene.mask >= need;
        m_getBtn.SetStartBtnEnable(isReady);
        (m_boxCountSprite.Color, m_boxCountLabel.Fill, m_boxCountLabel.Outline) = isReady ? ready : resting;
        m_boxCountLabel.SetLiteral($"{scene.maskGiftCount}/{most}");
    }

    void ShowSpecialGift()
    {
        var need = Settings.Value("CU_MASK_SPECIAL_REWARD_COUNT");
        var isTaken = scene.maskSpecialRewarded;
        var isReady = m_specialGetBtn.IsEnabled = m_specialEffect.Active = !isTaken && scene.maskSpecialCount >= need;
        m_specialGauge.Value = scene.maskSpecialCount / (float)need;
        m_specialIcon.SpriteName = isTaken ? "Reward_Conn_Off" : "Reward_Conn";
        m_specialBar.SpriteName = isTaken ? "img_gauge_fg_03" : "img_gauge_fg_02";
        m_specialCountLabel.Outline = Color.Parse(isTaken ? "#343434" : "#780505");
        if (isTaken)
            m_specialCountLabel.SetKey("COM_COMPLETE");
        else if (isReady)
            m_specialCountLabel.SetKey("CU_POP_MASK_BTN");
        else
            m_specialCountLabel.SetLiteral($"{scene.maskSpecialCount}/{need}");
    }
}
