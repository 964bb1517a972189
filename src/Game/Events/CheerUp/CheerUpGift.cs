using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Shows a gift of the event, which may be a friend who steps out of a capsule. The cheer team can use it at once.</summary>
static class CheerUpGift
{
    /// <param name="closed">Runs when the player has seen it.</param>
    public static void Show(string title, EventReward gift, Action? closed = null)
    {
        PanelCheerUpMain.instance.Team.Take(gift);
        if (gift.friend is { } friend)
            PopupGacha.Welcome(friend, closed);
        else
            Rewards.ShowBooked(title, [gift], closed);
    }
}
