using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The camp of the snake event: from here the player starts runs, and comes to the medals, gifts and ranking.</summary>
public sealed class PopupMiniGameSnakeEvent : Popup
{
    /// <summary>So close to the end the player is asked before a run.</summary>
    const long LateSeconds = 900;

    static readonly Vector2 plainGround = new(86, 63), buffGround = new(106, 83);
    static readonly Vector2 aboveGifts = new(-12, -440), aboveStart = new(110, -298), badgeSway = new(0, -5);

    public FigureView m_nibbet;
    public SceneObject m_timeObj, m_buffObj, m_medalBtn, m_medalBuffBtn, m_buffFreeBadgeObj, m_getCoinBadgeObj, m_tradeBadgeObj, m_giftFreeBadgeObj;
    public ZNLabel m_timeLabel, m_buffTimeLabel, m_startCoinLabel;
    public SpriteView m_buffBgSprite;
    public ZNButton m_getCoinBtn, m_startBtn;
    public SnakeHintBadge m_startBadgeObj;

    ToC_minigamescene m_sceneData = null!;
    Action<bool>? closed;

    static SnakeState State => SnakeState.Current;

    static int PlayCoin => MasterData.instance.Settings["MG_PLAY_COIN"].CostCount;

    long SecondsLeft => Remaining.Of(m_sceneData.rmnTime, m_sceneData.packetTime);

    /// <summary>Opens it with what the server tells now.</summary>
    public static void Ask() => SnakeEvent.Row.Enter!(new());

    /// <param name="closed">Runs when the player has closed it; not when a run begins.</param>
    public void Init(ToC_minigamescene reply, Action<bool>? closed = null)
    {
        m_sceneData = reply;
        this.closed = closed;
        State.Take(reply);
        SnakeEvent.Record.Now?.startReward = null;
        m_startCoinLabel.SetLiteral($"{PlayCoin}");
        InitTimer();
    }

    public void Clicked_Start()
    {
        if (SecondsLeft > LateSeconds)
            ClickStartBtnCheckPopup();
        else
            Message.Ask(ClickStartBtnCheckPopup, "MG_CONFIRM_TIME");
    }

    public void Clicked_GetCoin() => PopupManager.instance.Open<PopupMiniGameSnakeCoin>().Init(Refresh);

    public void Clicked_MedalBuff() => PopupManager.instance.Open<PopupMiniGameSnakeMedalBuff>().Init(Refresh);

    /// <summary>Medals that were won there may have changed the ranking.</summary>
    public void Clicked_GiftTrade() => PopupManager.instance.Open<PopupMiniGameSnakeGift>().Init(wonMedals =>
    {
        Refresh();
        if (wonMedals)
            this.Ask<ToC_minigamescene>(new ToS_minigamescene(), reply => Init(reply, closed));
    });

    public void Clicked_Rank() => PopupManager.instance.Open<PopupMiniGameSnakeRank>().Init(m_sceneData);

    public void Clicked_Tip() => PopupManager.instance.Open<PopupMiniGameSnakeTipUI>();

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke(false);

    void InitTimer()
    {
        m_timeObj.Active = SecondsLeft > 0;
        if (m_timeObj.Active)
            m_timeLabel.CountDown(SecondsLeft, over: () =>
            {
                InitTimer();
                EventEnd.Stay(this, SnakeEvent.Goodbye);
            });
        Refresh();
    }

    /// <summary>Shows what the player has, and what can be had. After the end only gifts and ranking are left.</summary>
    void Refresh()
    {
        var runs = SecondsLeft > 0;
        SetEnableBtns(runs);
        if (runs)
            SetDoubleMedalBuff();
        InitStartBadge(runs);
    }

    void SetEnableBtns(bool isEnabled)
    {
        m_startBtn.IsEnabled = m_getCoinBtn.IsEnabled = isEnabled;
        m_buffObj.Active = isEnabled;
        m_getCoinBadgeObj.Active = isEnabled && State.AdSeconds("AD_MG_COIN") <= 0;
    }

    void SetDoubleMedalBuff()
    {
        var isDouble = State.b_miniGameMedalBuff;
        m_medalBtn.Active = !isDouble;
        m_medalBuffBtn.Active = isDouble;
        m_buffFreeBadgeObj.Active = !isDouble && State.AdSeconds("AD_MG_BUFF") <= 0;
        m_buffBgSprite.Size = isDouble ? buffGround : plainGround;
        m_nibbet.Play(isDouble ? "TODAY" : "IDLE", loop: true);
        if (isDouble)
            m_buffTimeLabel.CountDown(State.miniGameMedalBuffTime, over: Refresh);
    }

    /// <summary>Tells of a gift that can be taken, or what is missing for the next one or the next place.</summary>
    void InitStartBadge(bool runs)
    {
        var medals = GlobalDataManager.UserData.userMedal;
        m_giftFreeBadgeObj.Active = State.AdSeconds("AD_MG_GIFT") <= 0;
        m_tradeBadgeObj.Active = !m_giftFreeBadgeObj.Active && State.OpenGifts.Any(gift => gift.needcakecount <= medals);
        var hint = SnakeHint.For(besideGifts: true);
        m_startBadgeObj.Show(runs ? hint : null);
        var tween = m_startBadgeObj.Get<PositionTween>()!;
        tween.From = hint is { IsOfGift: true } ? aboveGifts : aboveStart;
        tween.To = tween.From + badgeSway;
    }

    void ClickStartBtnCheckPopup()
    {
        if (GlobalDataManager.UserData.userCoin < PlayCoin)
            Message.Tell(Clicked_GetCoin, "MG_ALERT_NEEDCOIN");
        else if (State.b_miniGameMedalBuff)
            Start();
        else
            Message.Show(popup =>
            {
                popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, okCallback: _ => Clicked_MedalBuff(), closeCallback: Start);
                popup.SetSystemText("MG_CONFIRM_BUFF");
            });
    }

    static void Start() => SceneManager.instance.ChangeScene("Snake");
}
