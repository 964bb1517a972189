using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A gift for medals, or medals for an ad.</summary>
public sealed class MiniGameSnakeGiftItem : Component
{
    const string EventAtlas = "Prefabs/MiniGame/Snake/minigamesnakemain";

    public SpriteView m_itemSprite, m_charSprite;
    public ZNLabel m_countLabel, m_limitLabel, m_priceLabel;
    public SceneObject m_charInfoBtn, m_limitObj;
    public ZNButton m_purchaseBtn;
    public AdButton m_adBtn;

    DBMiniGameGiftData? gift;
    Action wonMedals = static () => { };

    static int AdMedals => MasterData.instance.Settings.Value("MG_GET_MEDAL_AD_COUNT");

    static int Medals => GlobalDataManager.UserData.userMedal;

    public void InitAd(Action wonMedals)
    {
        this.wonMedals = wonMedals;
        gift = null;
        ShowParts(isAd: true, isCharacter: false);
        m_itemSprite.Atlas = World.Resources.FindAtlas(EventAtlas);
        m_itemSprite.SpriteName = "icon_QF_MEDAL";
        m_countLabel.SetLiteral($"x{AdMedals}");
        m_adBtn.SetAdBtn();
    }

    public void Init(DBMiniGameGiftData gift)
    {
        this.gift = gift;
        var isCharacter = gift.rewardtype == "CHAR";
        ShowParts(isAd: false, isCharacter);
        GOHelper.SetRewardIcon(isCharacter ? m_charSprite : m_itemSprite, gift.rewardtype, gift.rewardcode);
        m_countLabel.SetLiteral(isCharacter ? "" : $"x{gift.rewardcount}");
        m_priceLabel.SetLiteral(StringHelper.toMonetaryString(gift.needcakecount));
        SetLimitCount();
    }

    public void Clicked_Ad() => AdsManager.instance.ShowAd(FiveRewardType.MINIGAME_GIFT_MEDAL, SendMedalPacket);

    /// <summary>Medals that are missing can be added with rubies.</summary>
    public void Clicked_Purchase()
    {
        var missing = gift!.needcakecount - Medals;
        if (missing <= 0)
        {
            Message.Ask(SendPurchasePacket, "MG_CONFIRM_GET_GIFT", GOHelper.GetRewardText(gift.rewardcode));
            return;
        }
        var medalsPerRuby = MasterData.instance.Settings.Value("MG_MEDAL_RUBY");
        var bought = Math.Max(missing, medalsPerRuby);
        var rubies = (int)Math.Ceiling(bought / (double)medalsPerRuby);
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_COST, okCallback: _ => SendPurchasePacket());
            popup.SetSystemCost("RUBY", rubies, "MG_CONFIRM_GET_NEED_RUBY", bought);
        });
    }

    public void Clicked_CharInfo() =>
        PopupManager.instance.Open<PopupCharacterSummary>().Init(gift!.rewardcode, breakCount: 0, PopupCharacterSummary.SummaryBtnType.GACHA);

    void ShowParts(bool isAd, bool isCharacter)
    {
        m_adBtn.Object.Active = isAd;
        m_purchaseBtn.Object.Active = m_limitObj.Active = !isAd;
        m_itemSprite.Object.Active = !isCharacter;
        m_charSprite.Object.Active = isCharacter;
        m_charInfoBtn.Active = isCharacter;
    }

    void SetLimitCount()
    {
        var taken = SnakeState.Current.TimesTaken(gift!);
        m_limitLabel.SetLiteral($"{taken}/{gift!.limitcount}");
        m_purchaseBtn.IsEnabled = taken < gift.limitcount;
    }

    void SendMedalPacket() => this.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = "GAIN_AD_GIFT" }, reply =>
    {
        if (reply.ad?.adCode != "AD_MG_GIFT")
            return;
        SnakeState.Current.Take(reply.ad);
        SnakeState.TakeMedals(reply.nowMedal, reply.totalMedal);
        m_adBtn.SetAdBtn();
        wonMedals();
        Message.Tell("MG_ALERT_GET_NIBBETMEDAL", AdMedals);
    });

    void SendPurchasePacket()
    {
        var wanted = gift!;
        this.Ask<ToC_minigameexchange>(new ToS_minigameexchange { giftid = wanted.mg_giftid }, reply =>
        {
            SnakeState.Current.Take(reply.gift);
            SnakeState.TakeMedals(reply.nowMedal);
            if (gift == wanted)
                SetLimitCount();
            if (reply.reward?.friend is { } friend)
                PopupGacha.Welcome(friend);
            else if (reply.reward is { } reward)
                Rewards.ShowBooked("MG_POP_GIFT_SUBTITLE", [reward]);
        });
    }
}
