namespace Zuno.Protocol;

/// <summary>A mail.</summary>
public class MailBoxData
{
    public int userId, userType;
    public string snsId = "", userName = "", charCode = "";
    public int mailId;
    public string rcvDate = "";
    public int rmnTime;
    /// <summary>A <see cref="MAIL_TYPE"/>.</summary>
    public int mailType;
    /// <summary>An <see cref="ATTACH_TYPE"/>.</summary>
    public int attachType;
    public int attachCount;
    public string attachCode = "", messageKey = "", message = "";
    /// <summary>Filled by the client: when the mail arrived.</summary>
    public long updTime;
}

/// <summary>What is left of a mail after all were taken.</summary>
public class GiftRemainCount
{
    public int mailId, rmnCount;
}

/// <summary>A mail sent by a tester.</summary>
public class MailBoxTestData
{
    public string rcvUserSnsId = "";
    public int rcvUserType, mailType, attachType, attachCount;
    public string attachCode = "", msgKey = "", message = "";
    public long updTime;
}

/// <summary>Why a mail was sent.</summary>
public enum MAIL_TYPE
{
    MT_AD,
    MT_SYSTEM,
    MT_MAX_ITEM_STACK,
    MT_INV_FRIEND_RWD,
    MT_TOT_INV_RWD,
    MT_GIFT_HEART,
    MT_REQ_HEART,
    MT_EVENT,
    MT_ZN_BOX_RWD,
    MT_EP_QUEST_RWD,
    MT_STAGE_RWD,
    MT_RBOX_RWD,
    MT_CHALLENGE_RWD,
    MT_CH_SKILL_RWD,
    MT_CL_SKILL_RWD,
    MT_FBLOGIN_RWD,
    MT_LOGIN_RWD,
    MT_PACKAGE,
    MT_AD_RWD,
    MT_STAMP_QUEST_RWD,
    MT_COUPON_DISCOUNT,
    MT_COUPON,
    MT_DI_MSG,
    MT_FC_RWD,
    MT_FC_RANK_RWD,
    MT_SE_CLEAR_RWD,
    MT_SE_STAR_RWD,
    MT_TICKET_NC,
    MT_QUEST_RWD,
    MT_SHOP_GOODS,
    MT_AZIT_DAY_RWD,
    MT_AZIT_RANK_RWD,
    MT_ZG_RANK_RWD,
    MT_EP_CLEAR,
    MT_MINIGAME_RWD,
    MT_MINIGAME_EXCHANGE,
    MT_CHEERUP_RWD,
    MT_TICKET_SC,
    MT_TICKET_DECO,
}

/// <summary>What is attached to a mail.</summary>
public enum ATTACH_TYPE
{
    AT_NONE,
    AT_RUBY,
    AT_HEART,
    AT_COIN,
    AT_TICKET_RG,
    AT_ITEM,
    AT_CHARACTER,
    AT_HEART_FREE,
    AT_TICKET_CG,
    AT_EXP_POTION,
    AT_DECO,
    AT_AMETHYST,
    AT_AD,
}
