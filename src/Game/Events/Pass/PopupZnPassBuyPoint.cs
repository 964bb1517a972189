using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Points for rubies or coins, in steps. The bar shows ahead which level they reach.</summary>
public sealed class PopupZnPassBuyPoint : Popup
{
    static readonly Color bright = Color.White, grey = Color.Parse("#B9B2C6");

    public ProgressBar m_gaugeSlider, m_gaugeBgSlider;
    public ZNLabel m_pointCountLabel, m_levelLabel, m_gaugeCountLabel;
    public PictureAndText m_buyBtn;
    public SceneObject m_plusBtnObj, m_minusBtnObj;

    HeldStep held = null!;
    DBZnPassData season = null!;
    Dictionary<int, DBZnPassLevelData> levels = [];
    int m_plusLevel, m_pointCount, steps;

    static ZnPassEvent Pass => PassRecord.Now!;

    int m_costCount => steps * season.znpoint_cost_count;

    bool CanAdd => m_plusLevel <= season.max_lv;

    bool CanStep(int direction) => direction > 0 ? CanAdd : steps > 0;

    public void Init()
    {
        (season, levels) = (PassRecord.Season!, PassRecord.Levels);
        (m_plusLevel, m_pointCount, steps) = (Pass.znpassLevel, Pass.znpassPoint, 0);
        m_pointCountLabel.SetLiteral($"{season.znpoint_purchase_count}");
        Show();
        m_gaugeBgSlider.Value = m_gaugeSlider.Value;
    }

    public void Pressed_Plus() => Press(1);

    public void Pressed_Minus() => Press(-1);

    public void Released_Plus() => held.Release();

    public void Released_Minus() => held.Release();

    public void Clicked_Buy()
    {
        if (steps == 0)
            return;
        Message.Ask(() =>
        {
            // When the season has ended meanwhile, the points would count for the next one.
            if (PassRecord.SecondsLeft > 0 && Purse.Has(season.znpoint_cost_type, m_costCount))
                this.Ask<ToC_znpassbuypoint>(new ToS_znpassbuypoint { exchangePoint = steps * season.znpoint_purchase_count }, _ =>
                {
                    Close();
                    PopupZnPass.Ask();
                });
        }, "CONFIRM_ZNPASS_BUY_ZNPOINT", m_costCount);
    }

    protected override void OnCreated() => held = new(this);

    protected override void OnHidden()
    {
        base.OnHidden();
        held.Release();
    }

    void Press(int direction)
    {
        if (!CanStep(direction))
            return;
        SoundManager.instance.PlaySound("tap");
        held.Press(null, () => SetGaugePlus(direction));
    }

    /// <summary>At most one level a step; what is left counts for the next one.</summary>
    bool SetGaugePlus(int direction)
    {
        if (!CanStep(direction))
            return false;
        steps += direction;
        m_plusLevel = Math.Min(m_plusLevel, season.max_lv);
        m_pointCount += direction * season.znpoint_purchase_count;
        if (direction > 0 && m_pointCount >= levels[m_plusLevel].needpt)
        {
            // What lies beyond the last level is kept for the way back.
            m_pointCount -= m_plusLevel < season.max_lv ? levels[m_plusLevel].needpt : 0;
            m_plusLevel++;
        }
        else if (m_pointCount < 0)
            m_pointCount += levels[m_plusLevel = Math.Max(m_plusLevel - 1, Pass.znpassLevel)].needpt;
        Show();
        return true;
    }

    void Show()
    {
        m_gaugeSlider.Value = PassRecord.Show(m_plusLevel, m_pointCount, m_levelLabel, m_gaugeCountLabel);
        m_gaugeBgSlider.Object.Active = m_plusLevel == Pass.znpassLevel;
        var canBuy = steps > 0;
        Draw(m_plusBtnObj, "IMG_Plus", "icon_more", CanAdd);
        Draw(m_minusBtnObj, "IMG_Minus", "icon_minus", canBuy);
        m_buyBtn.Object.Get<ZNButton>()!.IsEnabled = canBuy;
        m_buyBtn.Object.Find("IMG_Bg")!.Get<SpriteView>()!.SpriteName = canBuy ? "btn_global_01" : "btn_global_06";
        GOHelper.SetButtonIcon(m_buyBtn.pairPicture, null, default, season.znpoint_cost_type, season.znpoint_cost_code, canBuy);
        m_buyBtn.pairText.SetLiteral($"{m_costCount}");
        m_buyBtn.pairText.Fill = canBuy ? bright : grey;
    }

    static void Draw(SceneObject button, string picture, string sprite, bool isEnabled)
    {
        button.Find("IMG_BG")!.Get<SpriteView>()!.SpriteName = isEnabled ? "btn_close" : "btn_dim";
        button.Find(picture)!.Get<SpriteView>()!.SpriteName = isEnabled ? sprite : sprite + "_disable";
    }
}
