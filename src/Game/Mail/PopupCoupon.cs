using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Asks for a coupon code and shows what it brought.</summary>
public sealed class PopupCoupon : Popup
{
    public InputField input;

    /// <summary>Opens it; the settings do so.</summary>
    public static void Ask() => PopupManager.instance.Open<PopupCoupon>().initPopupCoupon();

    public void initPopupCoupon() => input.Clear();

    public void onInputChange()
    {
        var upper = input.Text.ToUpperInvariant();
        if (input.Text != upper)
            input.Text = upper;
    }

    public void onOkayBtn() => this.Ask<ToC_coupon>(new ToS_coupon { couponCode = input.Text }, reply =>
    {
        var isRedeemed = reply.result == (int)CouponResult.success;
        if (isRedeemed && reply.rewardList is { Count: > 0 } rewards)
            ShowRewards(rewards);
        else
            Message.Tell(() =>
            {
                if (isRedeemed)
                    Close();
            }, $"POP_COUPON_0{reply.result + 1}");
    });

    public void onCloseBtn() => Close();

    static void ShowRewards(List<EventReward> rewards)
    {
        var room = rewards.Find(static reward => reward.rewardType == "ROOM_PACKAGE" && reward.rewardCode.Contains("RPG_ROOM", StringComparison.Ordinal));
        if (room != null)
        {
            PopupManager.instance.Open<PopupRewardRoomPackage>().Init(room);
            return;
        }
        if (rewards.Exists(static reward => reward.rewardType == "DECO_ITEM"))
            Rewards.ShowBooked("SCE_OPTION_COUPON", rewards);
        else
            Rewards.ShowMailed("SCE_OPTION_COUPON", rewards, leave: PopupManager.instance.closeAllPopup);
    }
}
