using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Whether the player has room for what a mail holds, and why it has to wait.</summary>
static class MailRoom
{
    /// <summary>What can't be taken together with the rest: it opens something, or begins at once.</summary>
    static readonly HashSet<ATTACH_TYPE> single = [ATTACH_TYPE.AT_NONE, ATTACH_TYPE.AT_CHARACTER, ATTACH_TYPE.AT_HEART_FREE, ATTACH_TYPE.AT_AD];

    static UserData User => GlobalDataManager.UserData;

    public static bool IsTakenWithOthers(MailBoxData mail) => !single.Contains(mail.Attachment);

    /// <summary>The text that tells why a mail has to wait; null when it can be taken.</summary>
    public static string? WhyNot(MailBoxData mail) => mail.Attachment switch
    {
        ATTACH_TYPE.AT_HEART when User.userinfHeartTime + User.packetUpdTime > World.Current.Time.UnixNow => "POP_ACCEPT_STR_12",
        ATTACH_TYPE.AT_HEART when User.userHeart >= HeartRefill.maxHeartCount => "POP_ACCEPT_STR_13",
        ATTACH_TYPE.AT_HEART_FREE when !User.checkAddUserInfHeartTime(mail.attachCode) => "POP_ACCEPT_STR_16",
        ATTACH_TYPE.AT_ITEM or ATTACH_TYPE.AT_EXP_POTION when !ItemStock.HasRoomFor(mail.attachCode) => "POP_ACCEPT_STR_11",
        ATTACH_TYPE.AT_TICKET_RG when User.userGachaTicket + mail.attachCount >= ItemStock.Most => "POP_ACCEPT_STR_11",
        ATTACH_TYPE.AT_TICKET_CG when User.userCoinGachaTicket + mail.attachCount >= ItemStock.Most => "POP_ACCEPT_STR_11",
        _ => null,
    };

    /// <summary>Why it is still there after all were taken, in a few words.</summary>
    public static string WhyItStays(MailBoxData mail) =>
        !IsTakenWithOthers(mail) ? "GIFTBOX_STAYS_OWN" : mail.Attachment == ATTACH_TYPE.AT_HEART ? "GIFTBOX_STAYS_HEART" : "GIFTBOX_STAYS_FULL";
}
