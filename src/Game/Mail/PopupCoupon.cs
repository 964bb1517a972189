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
        var decoration = rewards.Find(static reward => reward.rewardType == "DECO_ITEM");
        PopupManager.instance.Open<PopupCommonReward>().Init("SCE_OPTION_COUPON", null, true, rewards, onGiftBox: PopupManager.instance.closeAllPopup,
            forceHideGiftBox: decoration != null, onDecoGo: decoration == null ? null : RoomVisit.To(decoration.rewardCode));
    }
}
