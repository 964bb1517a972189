using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a mail holds, in the words that all screens use for rewards.</summary>
static class MailContents
{
    extension(MailBoxData mail)
    {
        public MAIL_TYPE Kind => (MAIL_TYPE)mail.mailType;

        public ATTACH_TYPE Attachment => (ATTACH_TYPE)mail.attachType;

        /// <summary>Type and code of the reward; both empty when nothing is attached.</summary>
        public (string Type, string Code) Reward => mail.Attachment switch
        {
            ATTACH_TYPE.AT_NONE => mail.Ticket,
            ATTACH_TYPE.AT_RUBY => ("RUBY", ""),
            ATTACH_TYPE.AT_HEART => ("HEART", ""),
            ATTACH_TYPE.AT_COIN => ("COIN", ""),
            ATTACH_TYPE.AT_TICKET_RG => ("TICKET", "TICKET_RG"),
            ATTACH_TYPE.AT_TICKET_CG => ("TICKET", "TICKET_CG"),
            ATTACH_TYPE.AT_ITEM => ("ITEM", mail.attachCode),
            ATTACH_TYPE.AT_EXP_POTION => ("EXP_POTION", mail.attachCode),
            ATTACH_TYPE.AT_CHARACTER => ("CHAR", mail.attachCode),
            ATTACH_TYPE.AT_HEART_FREE => ("HEART_FREE", mail.attachCode),
            ATTACH_TYPE.AT_DECO => ("DECO", "DECO"),
            ATTACH_TYPE.AT_AMETHYST => ("AMETHYST", "AMETHYST"),
            ATTACH_TYPE.AT_AD => ("AD", "img_watch"),
            _ => ("", ""),
        };

        /// <summary>So much of it.</summary>
        public EventReward Gift(int count) => new() { rewardType = mail.Reward.Type, rewardCode = mail.Reward.Code, rewardCount = count };

        public bool Holds(EventReward reward) => KeyOf(mail.Reward.Type, mail.Reward.Code) == KeyOf(reward.rewardType, reward.rewardCode);

        /// <summary>Tickets are used from the mailbox; the kind of mail tells which one it is.</summary>
        (string Type, string Code) Ticket => mail.Kind switch
        {
            MAIL_TYPE.MT_COUPON_DISCOUNT => ("SALETICKET", CouponPicture(mail.message)),
            MAIL_TYPE.MT_TICKET_NC => ("TICKET", "TICKET_NC"),
            MAIL_TYPE.MT_TICKET_SC => ("TICKET", "TICKET_SC"),
            MAIL_TYPE.MT_TICKET_DECO => ("TICKET", "TICKET_DECO"),
            _ => ("", ""),
        };
    }

    /// <summary>Rubies and the like have a code in some tables only.</summary>
    static string KeyOf(string type, string code) => code == "" ? type : code;

    /// <summary>Empty for a package that no table has any more.</summary>
    static string CouponPicture(string packageCode)
    {
        var data = MasterData.instance;
        if (data.GetShopPackageData().GetValueOrDefault(packageCode) is { } package && data.dcData.TryGetValue(package.coupon_code, out var coupon))
            return coupon.coupon_img;
        Log.Warning($"The package '{packageCode}' of a mail has no discount");
        return "";
    }
}
