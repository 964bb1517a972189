using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A party for a cleared stage: its picture, and the way to the presents.</summary>
public sealed class PopupPromotion : Popup
{
    public SpriteView img_Promotion;
    public ZNLabel txt_Title, txt_TitleShadow;
    public ZNButton btn_GiftBox;

    Action? closeCallBack;
    Routine? download;

    public void Init(PromotionData data, Action? closeCallBack)
    {
        this.closeCallBack = closeCallBack;
        SetPromotionImage(data.imageurl);
        txt_Title.SetKey(data.stringkeytitle);
        txt_TitleShadow.SetKey(data.stringkeytitle);
        btn_GiftBox.IsEnabled = data.directgo_giftbox == 1;
    }

    public void SetPromotionImage(string url)
    {
        img_Promotion.Object.Active = false;
        this.Restart(ref download, NetworkManager.sendDownloadBannerCorutine(url, img_Promotion, _localize: true));
    }

    /// <summary>The lobby goes on when the player is back from there.</summary>
    public void Clicked_GiftBox()
    {
        Close();
        Mailbox.sendMailbox();
    }

    public override void onPopupClose(bool byBackKey)
    {
        download?.Stop();
        OnceOnly.Take(ref closeCallBack)?.Invoke();
    }
}
