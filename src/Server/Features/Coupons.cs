using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Codes that players type for gifts, each once.</summary>
static class Coupons
{
    public static ToC_coupon coupon(Player player, ToS_coupon request)
    {
        var code = string.Concat(request.couponCode.Where(static letter => !char.IsWhiteSpace(letter))).ToUpperInvariant();
        var used = player.Get<Purchases>().Coupons;
        if (player.Tables.promotionData.GetValueOrDefault(code) is not { promotion_group: "COUPON" } row)
            return new() { result = (int)CouponResult.invalidCoupon };
        if (row.active == 0)
            return new() { result = (int)CouponResult.endOfEvent };
        if (!used.Add(code))
            return new() { result = (int)CouponResult.alreadyUsedCoupon };

        var gifts = row.Gifts();
        // With a decoration among them they are all booked at once, for the popup then shows no way to the mailbox.
        var isBooked = gifts.Exists(static gift => gift.Type is "DECO_ITEM" or "ROOM_PACKAGE");
        foreach (var (type, gift, count) in gifts)
        {
            if (isBooked)
                player.Give(type, gift, count);
            else
                player.Send(MAIL_TYPE.MT_COUPON, type, gift, count);
        }
        return new() { rewardList = gifts.ConvertAll(static gift => new EventReward { rewardType = gift.Type, rewardCode = gift.Code, rewardCount = gift.Count }) };
    }
}
