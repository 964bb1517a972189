namespace Zuno.Tables;

/// <summary>A product of the shop.</summary>
public sealed class SellData
{
    public string productcode;
    public string productgroup;
    public string producttype;
    public string coupon_code;
    public string item_type;
    public string item_code;
    public int chargecount;
    public int freecount;
    public string billing_code_ios;
    public string billing_code_android;
    public string pricetype;
    public int price;
    public string price_dollar;
    public bool event_reward;
    public int purchase;
    public string productname;
    public string productdesc;
    public int bonuspoint;
    public string default_code;
    public int purchase_limit;
    public long purchase_limitcooltime;
}

/// <summary>A group of products sold during an event.</summary>
public sealed class EventSellData
{
    public string eventcode;
    public string productgroup;
    public int count;
    public string stringkey;
    public string desc;
}

/// <summary>A discount ticket.</summary>
public sealed class DiscountCouponData
{
    public string coupon_code;
    public int coupon_discount;
    public string coupon_img;
}

/// <summary>A named value or price of normal stages.</summary>
public sealed class NRStageData
{
    public string nr_key;
    public int nr_value;
    public string costtype;
    public string costcode;
    public int costcount;
    public string desc;
}

/// <summary>The hint shown before a stage.</summary>
public sealed class HintData
{
    public int stagenumber;
    public string hintstringkey;
    public string image;
}

/// <summary>A tip of the loading screen, shown from its episode on.</summary>
public sealed class TipData
{
    public string tipcode;
    public int episode;
    public string sorting;
    public string details;
}

/// <summary>The reward box of a stage on the map.</summary>
public sealed class DBEpisodeReward : SixRewards
{
    public int episode;
    public int stage;
    public int repre_reward;
    public string box_img;
    public string stringkey;
}

/// <summary>A named value of the whole game, as text.</summary>
public sealed class StartData
{
    public string startkey;
    public string startvalue;
}

/// <summary>When a guest is asked to link an account.</summary>
public sealed class GuestPopData
{
    public string condition;
    public int parameter;
}

/// <summary>A potion and the experience it gives.</summary>
public sealed class ExpPotionData
{
    public string exp_potion_code;
    public int addexp;
}

/// <summary>A promotion: coupon, invitation or party.</summary>
public sealed class PromotionData
{
    public string promotion_code;
    public string promotion_group;
    public string promotion_name;
    public int active;
    public string os_type;
    public string sns_type;
    public string promotion_condition;
    public int conditionvalue1, conditionvalue2;
    public string producttype1;
    public string productcode1;
    public int chargecount1;
    public string producttype2;
    public string productcode2;
    public int chargecount2;
    public string producttype3;
    public string productcode3;
    public int chargecount3;
    public string producttype4;
    public string productcode4;
    public int chargecount4;
    public string producttype5;
    public string productcode5;
    public int chargecount5;
    public string imageurl;
    public int directgo_giftbox;
    public string stringkeytitle;
    public string stringkeygiftbox;
}

/// <summary>A block of the tutorial and its gift.</summary>
public sealed class DBTutorialPlayData
{
    public int tutoindex;
    public string tutokey;
    public string exit_start;
    public string condition;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
    public string stringkey;
}

/// <summary>The decorations among which the tutorial lets a player choose.</summary>
public sealed class DBTutorialPlayDecoData
{
    public string decocode;
    public string chartype;
    public string rewardtype1;
    public string rewardcode1;
    public int rewardcount1;
    public int set1;
    public string rewardtype2;
    public string rewardcode2;
    public int rewardcount2;
    public int set2;
    public string rewardtype3;
    public string rewardcode3;
    public int rewardcount3;
    public int set3;
    public string rewardtype4;
    public string rewardcode4;
    public int rewardcount4;
    public int set4;
}
