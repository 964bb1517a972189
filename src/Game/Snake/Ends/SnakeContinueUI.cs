using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>After a crash: the run can go on with its medals, for rubies or an ad.</summary>
public sealed class SnakeContinueUI : SnakeScoreScreen
{
    const string Ad = "AD_MG_CONTINUE";
    const float Side = 105, ButtonHeight = -250, BadgeHeight = -330, BadgeSway = 4;

    public ZNLabel m_continueRubyLabel;
    public AdButton m_adBtn;
    public ZNButton m_continueBtn;
    public SnakeHintBadge m_adBadgeObj;
    public SceneObject m_doubleMedalBuffBadgeObj;

    int m_continueRuby;

    SnakeGameMain Main => Object.GetAbove<SnakeGameMain>()!;

    /// <param name="continues">How often the run has gone on already.</param>
    public void Init(int score, int bestScore, int continues)
    {
        var settings = MasterData.instance.Settings;
        m_doubleMedalBuffBadgeObj.Active = SnakeState.Current.b_miniGameMedalBuff;
        m_continueRuby = settings.Numbered("MG_CONTINUE_COST_", continues + 1).CostCount;
        m_continueRubyLabel.SetLiteral($"{m_continueRuby}");
        m_adBadgeObj.Show(SnakeHint.For(score));
        InitScore(score, bestScore, isRecord: score > bestScore);
        Place(hasAd: settings.Value("MG_CONTINUE_TYPE") != 1);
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

    /// <summary>Without an ad the other button stands in the middle.</summary>
    void Place(bool hasAd)
    {
        m_adBtn.Object.Active = hasAd;
        m_continueBtn.Object.Position = new(hasAd ? Side : 0, ButtonHeight);
        var badge = m_adBadgeObj.Get<PositionTween>()!;
        badge.To = new Vector2(hasAd ? -Side : 0, BadgeHeight);
        badge.From = badge.To - new Vector2(0, BadgeSway);
    }
}
