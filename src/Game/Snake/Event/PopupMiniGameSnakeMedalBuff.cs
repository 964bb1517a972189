using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Double medals for a while: for rubies, and beside that for an ad or, where the tables name one, another price.</summary>
public sealed class PopupMiniGameSnakeMedalBuff : Popup
{
    public SceneObject m_adObj, m_leftObj;
    public ZNLabel m_adTimeLabel, m_leftMultipleLabel, m_leftTimeLabel, m_rubyTimeLabel;
    public PictureAndText m_leftPrice, m_rubyPrice;

    Action? closed;

    static Settings Settings => MasterData.instance.Settings;

    static Setting LeftPrice => Settings["MG_MEDAL_BUFF_RUBY_LEFT"];

    static Setting RubyPrice => Settings["MG_MEDAL_BUFF_RUBY"];

    public void Init(Action closed)
    {
        this.closed = closed;
        m_adObj.Active = LeftPrice.CostType == "";
        m_leftObj.Active = LeftPrice.CostType != "";
        m_adTimeLabel.SetLiteral(Time("MG_MEDAL_BUFF_AD_TIME"));
        m_leftTimeLabel.SetLiteral(Time("MG_MEDAL_BUFF_RUBY_TIME_LEFT"));
        m_rubyTimeLabel.SetLiteral(Time("MG_MEDAL_BUFF_RUBY_TIME"));
        m_leftMultipleLabel.SetLiteral($"x{Settings.Value("MG_MEDAL_BUFF_MULTIPLE_LEFT")}");
        if (m_leftObj.Active)
            m_leftPrice.ShowPrice(LeftPrice.CostType, LeftPrice.CostCount);
        m_rubyPrice.ShowPrice(RubyPrice.CostType, RubyPrice.CostCount);
    }

    public override void onPopupClose(bool byBackKey) => closed?.Invoke();

    public void Clicked_BuffAd() => AdsManager.instance.ShowAd(FiveRewardType.MINIGAME_MEDALBUFF, () => SendBuffPacket("GAIN_AD_BUFF"));

    public void Clicked_BuffBuyLeft() => Buy(LeftPrice, "GAIN_GOODS_BUFF");

    public void Clicked_BuffBuy() => Buy(RubyPrice, "GAIN_RUBY_BUFF");

    void Buy(Setting price, string gaincode)
    {
        if (Purse.Has(price.CostType, price.CostCount, returns: true))
            SendBuffPacket(gaincode);
    }

    void SendBuffPacket(string gaincode) => this.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = gaincode }, reply =>
    {
        SnakeState.Current.Take(reply.ad);
        SnakeState.Current.Take(reply.buff);
        Close();
        Message.Tell("MG_ALERT_GET_BUFF", GOHelper.GetTimeString((int)SnakeState.Current.miniGameMedalBuffTime));
    });

    static string Time(string key) => GOHelper.GetTimeString(Settings.Value(key), isOnlySpot1: true);
}
