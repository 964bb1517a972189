using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Shows what the player got, in one line each. What comes while something shows waits until that was read. Friends who came at once step out of their capsules.</summary>
static class Rewards
{
    /// <summary>Until the player has seen what there was to see.</summary>
    public static Wait Read => Wait.Until(static () =>
        PopupManager.instance.FindOpenPopup<PopupCommonReward>() == null && PopupManager.instance.FindOpenPopup<PopupGacha>() == null);

    /// <summary>The player has them already.</summary>
    /// <param name="read">Runs when OK is pressed.</param>
    public static void ShowBooked(Caption title, List<EventReward> rewards, Action? read = null) =>
        PopupManager.instance.Open<PopupCommonReward>().Init(title, rewards, isBooked: true, read);

    /// <summary>They wait in the mailbox, to which a button leads. What is never mailed has an OK there.</summary>
    /// <param name="leave">Runs when the player goes to the mailbox.</param>
    /// <param name="read">Runs when OK is pressed.</param>
    /// <param name="isUnpacked">The player has seen how they came out of something.</param>
    public static void ShowMailed(Caption title, List<EventReward>? rewards, Action? leave = null, Action? read = null, bool isUnpacked = false) =>
        PopupManager.instance.Open<PopupCommonReward>().Init(title, rewards, isBooked: false, read, leave, isUnpacked);
}
