using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Ways to coins for another run.</summary>
public sealed class PopupMiniGameSnakeCoin : Popup
{
    public AdButton m_adBtn;
    public ZNLabel m_adCoinLabel;
    public SpriteView m_adCoinSprite;

    Action? closed;

    public void Init(Action closed) => this.closed = closed;

    public override void onPopupOpen(object? openParam)
    {
        closed = null;
        m_adCoinLabel.SetLiteral($"{MasterData.instance.Settings["MG_GET_COIN_AD_COUNT"].CostCount}");
    }

    public override void onPopupClose(bool byBackKey) => closed?.Invoke();

    public void Clicked_Ad() => AdsManager.instance.ShowAd(FiveRewardType.MINIGAME_COIN_MEDAL, SendGetCoinPacket);

    public void Clicked_CoinShop() => Purse.OpenShop("COIN", returns: World.Scenes.Active == "Snake");

    public void Clicked_ClearStage()
    {
        var stage = GlobalDataManager.UserData.userMaxStage;
        Message.Ask(() => Close(() => PopupGameStart.sendStagePopup(stage)), "MG_CONFIRM_GOSTAGE", stage + 1);
    }

    void SendGetCoinPacket() => this.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = "GAIN_AD_COIN" }, reply =>
    {
        SnakeState.Current.Take(reply.ad);
        m_adBtn.SetAdBtn();
        PopupManager.instance.panelUITop?.ShowFlyingIcon("COIN", m_adCoinSprite.Object.WorldPosition, () => Close());
    });
}
