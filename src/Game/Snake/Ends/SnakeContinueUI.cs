using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>After a crash: the run can go on with its medals, for rubies or an ad.</summary>
public sealed class SnakeContinueUI : SnakeScoreScreen
{
    const string Ad = "AD_MG_CONTINUE";
    const float Side = 105, ButtonHeight = -250, BadgeSide = 72, BadgeHeight = -142, BadgeSway = 4;
    const float BelowHint = 44, WithoutHint = 80;
    /// <summary>Above the line that says what becomes of the medals.</summary>
    const float CountHeight = 26;

    public ZNLabel m_continueRubyLabel, m_descLabel;
    public AdButton m_adBtn;
    public ZNButton m_continueBtn;
    public SnakeHintBadge m_adBadgeObj;
    public SceneObject m_doubleMedalBuffBadgeObj, obj_Buttons;

    int m_continueRuby;

    SnakeGameMain Main => Object.GetAbove<SnakeGameMain>()!;

    static bool HasAd => MasterData.instance.Settings.Value("MG_CONTINUE_TYPE") != 1;

    /// <summary>Nobody is asked to pay for a run that has brought nothing: that one goes on for an ad, if there is one now.</summary>
    public static bool CanOffer(int score, int continues) =>
        continues < MasterData.instance.Settings.Value("MG_CONTINUE_COUNT") && (score > 0 || HasAd && SnakeState.Current.AdSeconds(Ad) <= 0);

    /// <param name="continues">How often the run has gone on already.</param>
    public void Init(int score, int bestScore, int continues)
    {
        m_doubleMedalBuffBadgeObj.Active = SnakeState.Current.b_miniGameMedalBuff;
        m_continueRuby = MasterData.instance.Settings.Numbered("MG_CONTINUE_COST_", continues + 1).CostCount;
        m_continueRubyLabel.SetLiteral($"{m_continueRuby}");
        var hint = SnakeHint.For(score);
        m_adBadgeObj.Show(hint);
        obj_Buttons.Position = new(0, hint != null ? BelowHint : WithoutHint);
        InitScore(score, bestScore, isRecord: score > bestScore);
        var hasMedals = score > 0;
        m_descLabel.Object.Active = hasMedals;
        m_medalCountLabel.Object.Position = m_medalCountLabel.Object.Position with { Y = hasMedals ? CountHeight : 0 };
        Place(isSold: hasMedals);
    }

    public void Clicked_Continue()
    {
        if (Purse.Has("RUBY", m_continueRuby, returns: true))
            SendPacketGameContinue(isWatchAd: false);
    }

    public void Clicked_AdContinue() =>
        AdsManager.instance.ShowAd(FiveRewardType.MINIGAME_CONTINUE, () => SendPacketGameContinue(isWatchAd: true));

    public void Clicked_Close() => Main.Refuse();

    void SendPacketGameContinue(bool isWatchAd) =>
        this.Ask<ToC_minigamecontinue>(new ToS_minigamecontinue { isWatchAd = isWatchAd, isPayment = !isWatchAd }, reply =>
        {
            if (isWatchAd)
                SnakeState.Current.StartWait(Ad);
            Main.Continue(reply.continueCnt);
        });

    /// <summary>A button without the other one stands in the middle.</summary>
    void Place(bool isSold)
    {
        var side = HasAd && isSold ? Side : 0;
        m_adBtn.Object.Active = HasAd;
        m_continueBtn.Object.Active = isSold;
        m_adBtn.Object.Position = new(-side, ButtonHeight);
        m_continueBtn.Object.Position = new(side, ButtonHeight);
        var badge = m_adBadgeObj.Get<PositionTween>()!;
        badge.To = new Vector2(side == 0 ? 0 : -BadgeSide, BadgeHeight);
        badge.From = badge.To - new Vector2(0, BadgeSway);
    }
}
