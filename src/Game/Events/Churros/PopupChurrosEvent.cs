using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>KAVU's churros stall: what the player has found, the gifts for it, and the league.</summary>
public sealed class PopupChurrosEvent : Popup
{
    static readonly Color pale = Color.Parse("#525252"), paleOutline = Color.Parse("#969696");

    public SpriteView m_bgSprite, m_closeIcon, m_rewardBg, m_lineSprite, m_churrosIcon, m_gaugeBg, m_timerBg, m_rankingBg;
    public ZNButton m_closeBtn, m_goBtn;
    public ZNLabel m_timerLabel, m_goLabel;
    public ChurrosGauge gauge;
    public ChurrosLeague league;

    FindingChurrosEvent churros = new();
    Action<bool>? closed;
    bool m_isCliekedGo;
    Routine? showing;

    public static void Ask() => ChurrosEvent.Row.Enter!(new());

    /// <param name="closed">Runs when the player has closed it: with true when the way goes on to a stage. Without it, GO opens the stage itself.</param>
    public void Init(FindingChurrosEvent shown, Action<bool>? closed)
    {
        churros = shown;
        this.closed = closed;
        m_isCliekedGo = false;
        var skin = EventAtlas.Of(churros.eventCode, "FC_ATLAS", "churros", "main");
        Dress(skin);
        gauge.Show(churros, skin);
        league.Show(churros, skin);
        var left = churros.SecondsLeft;
        m_timerBg.Object.Active = left > 0;
        SetGo(left > 0, skin);
        if (left > 0)
            m_timerLabel.CountDown(left, over: () => ShowEnd(skin));
        StartRoutine(ref showing, Play());
    }

    public void Clicked_GO()
    {
        m_isCliekedGo = true;
        if (closed == null)
            PopupGameStart.sendStagePopup();
        Close();
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke(m_isCliekedGo);

    /// <summary>First the prize of a league that is over, else the way up in it; then the gifts.</summary>
    IEnumerator<Wait> Play()
    {
        if (churros is { getRankReward: false, rankReward: { } prize })
        {
            churros.getRankReward = true;
            yield return Wait.Over(read => Rewards.ShowMailed(new("FC_POP_RANKRWD_TITLE", churros.myRanking?.rank ?? churros.rank), [prize], leave: Clicked_Close, read));
        }
        else
            yield return Wait.Run(league.Climb(churros));
        yield return Wait.Run(gauge.Grow(churros));
        if (churros.rewards is { Count: > 0 } gifts)
            Rewards.ShowMailed("FC_POP_RWD_TITLE", gifts, leave: Clicked_Close);
    }

    void ShowEnd(BundlePath skin)
    {
        m_timerBg.Object.Active = false;
        SetGo(false, skin);
        EventEnd.Stay(this, seen: Wait.End(showing));
    }

    void SetGo(bool isOpen, BundlePath skin)
    {
        m_goBtn.IsEnabled = isOpen;
        m_goBtn.Object.Get<ScaleTween>()!.Enabled = isOpen;
        skin.Dress(m_goBtn.Object.Get<SpriteView>()!, isOpen ? "btn_churros_go" : "btn_churros_go_disable");
        m_goLabel.Fill = isOpen ? Color.White : pale;
        m_goLabel.Outline = isOpen ? Color.Black : paleOutline;
    }

    void Dress(BundlePath skin)
    {
        skin.Dress(m_bgSprite, "bg_churros_popup");
        skin.Dress(m_churrosIcon, "icon_churros_m");
        skin.Dress(m_lineSprite, "churros_line");
        skin.Dress(m_closeBtn.Object.Get<SpriteView>()!, "btn_churros_close");
        skin.Dress(m_closeIcon, "icon_churros_close");
        skin.Dress(m_gaugeBg, "bg_churros_list_03");
        skin.Dress(gauge.m_gaugeSprite, "churros_gauge");
        foreach (var ground in (ReadOnlySpan<SpriteView>)[m_timerBg, m_rewardBg, m_rankingBg])
            skin.Dress(ground, "bg_churros_list_01");
    }
}
