using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A mail in the mailbox: a present, a friend who asks for a heart, or a letter.</summary>
public sealed class GiftBoxItem : Component
{
    const int LongestName = 8;

    static readonly Color plain = Color.Parse("00407EFF"), special = Color.Parse("AA4C02FF");

    public SceneObject obj_GiftBox, obj_MessageBox, obj_DIMessageBox;
    public SpriteView iconBG, itemBG, img_Item, img_Cha, rubyIconForAd;
    public ProfilePicture sender;
    public ZNLabel txt_Desc, txt_Amount, txt_RemainTime, txt_Ad, txt_Btn;
    public ZNLabel txt_Message, txt_Time, txt_DIMsgTitle, txt_DIMsgDesc;

    MailBoxData mailData = new();
    Action<MailBoxData> accept = static _ => { };

    /// <param name="whyItStays">The text that tells why it wasn't taken with the others.</param>
    public void Set_Mail(MailBoxData mail, Action<MailBoxData> accept, string? whyItStays = null)
    {
        (mailData, this.accept) = (mail, accept);
        var isLetter = mail.Kind == MAIL_TYPE.MT_DI_MSG && mail.Attachment == ATTACH_TYPE.AT_NONE;
        var isRequest = mail.Kind == MAIL_TYPE.MT_REQ_HEART;
        obj_DIMessageBox.Active = isLetter;
        obj_MessageBox.Active = isRequest;
        obj_GiftBox.Active = !isLetter && !isRequest;
        if (isLetter)
            ShowLetter(mail);
        else if (isRequest)
            ShowRequest(mail);
        else
            ShowPresent(mail, whyItStays);
        SetRemainTime();
    }

    public void SetRemainTime()
    {
        if (mailData.Kind != MAIL_TYPE.MT_AD)
            (obj_MessageBox.Active ? txt_Time : mailData.Kind == MAIL_TYPE.MT_COUPON_DISCOUNT ? txt_Amount : txt_RemainTime)
                .SetLiteral(GOHelper.GetTimeString(Mailbox.TimeLeft(mailData)));
    }

    public void Clicked_Accept() => accept(mailData);

    void ShowLetter(MailBoxData mail)
    {
        txt_DIMsgTitle.SetLiteral(MasterData.instance.getString(mail.messageKey) ?? mail.messageKey);
        txt_DIMsgDesc.SetLiteral(mail.message);
    }

    void ShowRequest(MailBoxData mail)
    {
        txt_Message.SetKey("MT_FRIEND_REQUESTHEART", StringHelper.limitStringCount(mail.userName, LongestName));
        sender.Show(mail.snsId);
    }

    void ShowPresent(MailBoxData mail, string? whyItStays)
    {
        var isAd = mail.Kind == MAIL_TYPE.MT_AD;
        txt_Desc.Fill = isAd || whyItStays != null ? special : plain;
        if (isAd || whyItStays != null)
            txt_Desc.SetKey(isAd ? "MT_AD_GIFT_TITLE" : whyItStays!);
        else if (mail.message == "")
            txt_Desc.SetKey(mail.messageKey);
        else
            txt_Desc.SetKey(mail.messageKey, mail.Kind == MAIL_TYPE.MT_GIFT_HEART ? StringHelper.limitStringCount(mail.message, LongestName) : mail.message);
        ShowIcon(mail.Reward, isAd);
        ShowAmount(mail, isAd);
    }

    void ShowIcon((string Type, string Code) reward, bool isAd)
    {
        iconBG.SpriteName = isAd ? "bg_list_03" : "bg_list_01";
        itemBG.SpriteName = isAd ? "bg_list_map_02" : "bg_list_bg_01";
        var icon = reward.Type == "CHAR" ? img_Cha : img_Item;
        img_Cha.Object.Active = img_Item.Object.Active = false;
        img_Item.Size = new(70);
        if (reward is { Type: "" } or { Type: "SALETICKET", Code: "" })
            return;
        icon.Object.Active = true;
        GOHelper.SetRewardIcon(icon, reward.Type, reward.Code, makePixelPerfect: isAd);
    }

    void ShowAmount(MailBoxData mail, bool isAd)
    {
        var isCoupon = mail.Kind == MAIL_TYPE.MT_COUPON_DISCOUNT;
        txt_Amount.Object.Active = txt_Btn.Object.Active = !isAd;
        txt_Ad.Object.Active = rubyIconForAd.Object.Active = isAd;
        txt_RemainTime.Object.Active = !isAd && !isCoupon;
        txt_Btn.SetKey(isCoupon ? "GIFTBOX_USE" : "GIFTBOX_ACCEPT");
        var (type, code) = mail.Reward;
        txt_Amount.SetLiteral(type == "" || isCoupon ? ""
            : mail.Kind == MAIL_TYPE.MT_TICKET_SC ? GOHelper.GetRewardText(type, code) : GOHelper.GetRewardText(type, code, mail.attachCount));
    }
}
