using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The messages that most screens need, in one line each.</summary>
public static class Message
{
    public static void Tell(string key, params object?[] arguments) => Open(SYSTEMPOPUP_TYPE.SYSTEM_OK, null).SetSystemText(key, arguments);

    public static void Ask(Action agreed, string key, params object?[] arguments) => Open(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, agreed).SetSystemText(key, arguments);

    public static void Reward(EventReward reward, string key) =>
        Open(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, null).SetGachaReward(key, "", reward.rewardType, reward.rewardCode, reward.rewardCount);

    static PopupSystem Open(SYSTEMPOPUP_TYPE type, Action? ok)
    {
        var popup = PopupManager.instance.Open<PopupSystem>()!;
        popup.Init(type, okCallback: _ => ok?.Invoke());
        return popup;
    }
}
