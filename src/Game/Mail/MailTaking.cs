using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Takes single mails: tells why one has to wait, asks where something would begin at once, and shows what came.</summary>
sealed class MailTaking(PopupMailBoxList mailbox)
{
    readonly MailTickets tickets = new(mailbox);

    static UserData User => GlobalDataManager.UserData;

    /// <summary>Asks first. When the mail has left meanwhile, the player is told.</summary>
    public static void Confirm(MailBoxData mail, Action agreed, string key, params object?[] arguments) => Message.Ask(() =>
    {
        if (Mailbox.TimeLeft(mail) > 0)
            agreed();
        else
            Message.Tell("GIFTBOX_EXPIRED");
    }, key, arguments);

    public void Accept(MailBoxData mail)
    {
        if (mail.Kind == MAIL_TYPE.MT_AD)
            AdsManager.instance.ShowAd(FiveRewardType.MAILBOX, TakeAdGift);
        else if (mail.Kind == MAIL_TYPE.MT_REQ_HEART)
            Confirm(mail, () => Take(mail), "POP_FRIEND_SEND");
        else if (MailRoom.WhyNot(mail) is { } reason)
            Message.Tell(reason);
        else if (mail.Attachment == ATTACH_TYPE.AT_HEART_FREE)
            Confirm(mail, () => Take(mail), "POP_ACCEPT_STR_15", NameOf(mail));
        else if (!tickets.Use(mail))
            Take(mail);
    }

    /// <summary>Takes it without a word: it flies to the top bar.</summary>
    public void Unpack(MailBoxData mail) => Take(mail, flies: true);

    static string NameOf(MailBoxData mail) => GOHelper.GetRewardText(mail.Reward.Type, mail.Reward.Code);

    void Take(MailBoxData mail, bool flies = false) => mailbox.Ask<ToC_gettingmailitem>(new ToS_gettingmailitem { mailId = mail.mailId, delFlag = 1 }, reply =>
    {
        var taken = mail.attachCount - reply.rmnCount;
        if (mail.Attachment is ATTACH_TYPE.AT_ITEM or ATTACH_TYPE.AT_EXP_POTION)
            ItemStock.Count(reply, mail.attachCode, taken);
        Show(mail, taken, reply.myBuddy, flies);
        if (reply.noMoreHeartMsg != "")
            Message.Tell(reply.noMoreHeartMsg);
        mailbox.Remove(mail, reply.rmnCount, reply.gift);
    });

    void Show(MailBoxData mail, int taken, CharacterData? friend, bool flies)
    {
        switch (mail.Attachment)
        {
            case ATTACH_TYPE.AT_CHARACTER:
                if (friend is { charCode: not "" })
                    PopupGacha.Welcome(friend, static () => Mailbox.sendMailbox());
                return;
            case ATTACH_TYPE.AT_HEART_FREE:
                if (User.userinfHeartTime > GOHelper.Get_HeartFreeTimeSec(mail.attachCode))
                    Message.Tell("POP_ACCEPT_STR_14", NameOf(mail));
                return;
            case ATTACH_TYPE.AT_NONE or ATTACH_TYPE.AT_AD:
                return;
        }
        if (flies || mail.Attachment == ATTACH_TYPE.AT_DECO)
            mailbox.feast.Begin([(mail.Gift(taken), mailbox.PlaceOf(mail))]);
        else if (taken > 0)
            Message.Received(mail.Gift(taken), "POP_ACCEPT_STR_01", mail.Attachment);
    }

    void TakeAdGift() => mailbox.Ask<ToC_adwatchforgiftbox>(new ToS_adwatchforgiftbox(), reply =>
    {
        mailbox.refreshMailContent(reply.gift, reply.adCooltime);
        if (reply.reward is { } reward)
            Message.Received(reward, "EVENT_LG_ALERT01", ATTACH_TYPE.AT_NONE);
    });
}
