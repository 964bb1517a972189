using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Shows what a message brings: in the reward popup, or one reward after the other while there is none.</summary>
static class RewardMessages
{
    public static void Show(MassMessage message, Action read)
    {
        if (LobbyScreens.Current.Has("PopupCommonReward"))
            LobbyScreens.Current.Open("PopupCommonReward", message, _ => read());
        else
            ShowNext(message, 0, read);
    }

    static void ShowNext(MassMessage message, int index, Action read)
    {
        if (index == message.rewards!.Count)
        {
            read();
            return;
        }
        var reward = message.rewards[index];
        var fromTable = message.msgType == MassMessages.TextKey;
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, okCallback: _ => ShowNext(message, index + 1, read));
            popup.SetGachaReward(fromTable ? message.msgKey : message.msgInput, message.msgParam?.ToString() ?? "", reward.rewardType, reward.rewardCode, reward.rewardCount, fromTable);
        }, unanswered: read);
    }
}
