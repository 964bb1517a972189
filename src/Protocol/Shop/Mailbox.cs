namespace Zuno.Protocol;

/// <summary>Asks for the mails and the owned items.</summary>
public class ToS_mailbox : ToS_UBase;

public class ToC_mailbox : ToC_UBase
{
    public long adCooltime;
    public List<MailBoxData>? gift;
    public List<ItemStateData>? items, potions;
}

/// <summary>Takes one mail.</summary>
public class ToS_gettingmailitem : ToS_UBase
{
    public int mailId, delFlag;
}

public class ToC_gettingmailitem : ToC_UBase
{
    public int mailId, rmnCount;
    public string noMoreHeartMsg = "";
    public MailBoxData? gift;
    public CharacterData? myBuddy;
}

/// <summary>Takes every mail that can be taken at once.</summary>
public class ToS_gettingmailall : ToS_UBase;

public class ToC_gettingmailall : ToC_UBase
{
    public List<GiftRemainCount>? mailbox;
    public List<MailBoxData>? gift;
    public List<ItemStateData>? items, potions;
    public long adCooltime;
}

/// <summary>Takes the mailbox gift for a watched ad.</summary>
public class ToS_adwatchforgiftbox : ToS_UBase;

public class ToC_adwatchforgiftbox : ToC_UBase
{
    public long adCooltime;
    public EventReward? reward;
    public List<MailBoxData>? gift;
    public List<ItemStateData>? items;
}

/// <summary>Draws a decoration with a ticket from the mailbox.</summary>
public class ToS_decoticketgacha : ToS_UBase
{
    public int mailId;
}

public class ToC_decoticketgacha : ToC_UBase
{
    public string decoCode = "";
}

/// <summary>Redeems a coupon code.</summary>
public class ToS_coupon : ToS_UBase
{
    public string couponCode = "";
}

public class ToC_coupon : ToC_UBase
{
    /// <summary>A <see cref="CouponResult"/>.</summary>
    public int result;
    public List<EventReward>? rewardList;
}

/// <summary>What became of a coupon code. The texts "POP_COUPON_01" and so on tell it, in this order.</summary>
public enum CouponResult
{
    success,
    invalidCoupon,
    endOfEvent,
    alreadyUsedCoupon,
    alreadyUsedEvent,
    endOfOrder,
}

/// <summary>Sends a mail, on test accounts.</summary>
public class ToS_newmailtest : ToS_UBase
{
    public int sysUserFlag;
    public MailBoxTestData? mail;
}

public class ToC_newmailtest : ToC_UBase
{
    public MailBoxData? data;
}
