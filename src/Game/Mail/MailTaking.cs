using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Takes single mails: tells why one has to wait, asks where something would begin at once, and shows what came.</summary>
sealed class MailTaking(PopupMailBoxList mailbox)
{
    /// <summary>The most tickets, items or potions of a kind.</summary>
    const int Most = 99;

    readonly MailTickets tickets = new(mailbox);

    static UIManager Lobby => UIManager.instance;

    static UserData User => GlobalDataManager.UserData;

    public void Accept(MailBoxData mail)
    {
        if (mail.Kind == MAIL_TYPE.MT_AD)
            AdsManager.instance.ShowAd(FiveRewardType.MAILBOX, TakeAdGift);
        else if (mail.Kind == MAIL_TYPE.MT_REQ_HEART)
            Message.Ask(() => Take(mail), "POP_FRIEND_SEND");
        else if (WhyNot(mail) is { } reason)
            Message.Tell(reason);
        else if (mail.Attachment == ATTACH_TYPE.AT_HEART_FREE)
            Message.Ask(() => Take(mail), "POP_ACCEPT_STR_15", NameOf(mail));
        else if (!tickets.Use(mail))
            Take(mail);
    }

    static string NameOf(MailBoxData mail) => GOHelper.GetRewardText(mail.Reward.Type, mail.Reward.Code);

    /// <summary>The text that tells why a mail has to wait; null when it can be taken.</summary>
    static string? WhyNot(MailBoxData mail) => mail.Attachment switch
    {
        ATTACH_TYPE.AT_HEART when User.userinfHeartTime + User.packetUpdTime > World.Current.Time.UnixNow => "POP_ACCEPT_STR_12",
        ATTACH_TYPE.AT_HEART when User.userHeart >= HeartRefill.maxHeartCount => "POP_ACCEPT_STR_13",
        ATTACH_TYPE.AT_HEART_FREE when !User.checkAddUserInfHeartTime(mail.attachCode) => "POP_ACCEPT_STR_16",
        ATTACH_TYPE.AT_ITEM or ATTACH_TYPE.AT_EXP_POTION when !HasRoomFor(mail.attachCode) => "POP_ACCEPT_STR_11",
        ATTACH_TYPE.AT_TICKET_RG when User.userGachaTicket + mail.attachCount >= Most => "POP_ACCEPT_STR_11",
        ATTACH_TYPE.AT_TICKET_CG when User.userCoinGachaTicket + mail.attachCount >= Most => "POP_ACCEPT_STR_11",
        _ => null,
    };

    static bool HasRoomFor(string itemCode) => Lobby.list_ItemStateData.Exists(item => item.itemCode == itemCode && item.itemAmount < Most);

    void Take(MailBoxData mail)
    {
        var guard = mail.Attachment == ATTACH_TYPE.AT_CHARACTER ? PopupManager.instance.FrontGuard.Take() : null;
        mailbox.Ask<ToC_gettingmailitem>(new ToS_gettingmailitem { mailId = mail.mailId, delFlag = 1 }, reply =>
        {
            guard?.Dispose();
            Show(mail, mail.attachCount - reply.rmnCount, reply.myBuddy);
            if (reply.noMoreHeartMsg != "")
                Message.Tell(reply.noMoreHeartMsg);
            mailbox.Remove(mail, reply.rmnCount, reply.gift);
        }, () => guard?.Dispose());
    }

    static void Show(MailBoxData mail, int taken, CharacterData? friend)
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
            case ATTACH_TYPE.AT_NONE or ATTACH_TYPE.AT_DECO or ATTACH_TYPE.AT_AD:
                return;
            case ATTACH_TYPE.AT_ITEM or ATTACH_TYPE.AT_EXP_POTION:
                foreach (var item in Lobby.list_ItemStateData.Where(item => item.itemCode == mail.attachCode))
                    item.itemAmount += taken;
                break;
        }
        if (taken > 0)
            Message.Received(new() { rewardType = mail.Reward.Type, rewardCode = mail.Reward.Code, rewardCount = taken }, "POP_ACCEPT_STR_01", mail.Attachment);
    }

    void TakeAdGift() => mailbox.Ask<ToC_adwatchforgiftbox>(new ToS_adwatchforgiftbox(), reply =>
    {
        if (mailbox.Object.Active)
            mailbox.refreshMailContent(reply.gift, null, null, reply.adCooltime);
        if (reply.reward is { } reward)
            Message.Received(reward, "EVENT_LG_ALERT01", ATTACH_TYPE.AT_NONE);
    });
}
