using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Messages over everything else, in one line each. One waits until those before it are answered.</summary>
public static class Message
{
    /// <summary>One shows, or waits for its turn.</summary>
    public static bool IsOpen => Queue.IsBusy;

    static MessageQueue Queue => World.Current.State<MessageQueue>();

    /// <summary>Tells a text of the string table; OK is the only answer.</summary>
    public static void Tell(string key, params object?[] arguments) => Show(popup =>
    {
        popup.Init();
        popup.SetSystemText(key, arguments);
    });

    /// <param name="read">Runs once it has closed.</param>
    public static void Tell(Action read, string key, params object?[] arguments) => Show(popup =>
    {
        popup.Init(okCallback: _ => read());
        popup.SetSystemText(key, arguments);
    }, unanswered: read);

    /// <summary>Tells what came, with its picture on top. The text gets its name and how many there are.</summary>
    /// <param name="sound">What it sounds like.</param>
    public static void Received(EventReward reward, string key, ATTACH_TYPE sound) => Show(popup =>
    {
        popup.soundType = sound;
        popup.Init();
        popup.SetSystemText(key, GOHelper.GetRewardText(reward.rewardType, reward.rewardCode), reward.rewardCount);
        popup.obj_System.ShowPicture(reward);
    });

    /// <summary>Tells something that the string table doesn't have.</summary>
    public static void TellText(string text, Action? read = null) => Show(popup =>
    {
        popup.Init(okCallback: _ => read?.Invoke());
        popup.IgnoreSetSystemText(text);
    }, unanswered: read);

    /// <summary>Asks something that can also be refused.</summary>
    public static void Ask(Action agreed, string key, params object?[] arguments) => Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, okCallback: _ => agreed());
        popup.SetSystemText(key, arguments);
    });

    /// <summary>Asks before something is bought: it stands above the question, and its price on the button.</summary>
    /// <param name="name">For a package; one thing is called by its own name and number.</param>
    public static void AskToBuy(Action agreed, EventReward thing, PriceTag price, string? name = null) => Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, okCallback: _ => agreed());
        popup.obj_System.ShowPurchase(thing, name ?? GOHelper.GetRewardText(thing.rewardType, thing.rewardCode, thing.rewardCount), price);
    });

    /// <summary>Shows what the player got.</summary>
    /// <param name="seconds">When it goes by itself; otherwise it waits for OK.</param>
    public static void Reward(EventReward reward, string key, Action? read = null, float? seconds = null) => Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, autoClose: seconds != null, closeDelay: seconds ?? 0, okCallback: _ => read?.Invoke());
        popup.SetGachaReward(key, "", reward.rewardType, reward.rewardCode, reward.rewardCount);
    }, unanswered: read);

    /// <summary>Any other message.</summary>
    /// <param name="fill">Calls <see cref="PopupSystem.Init"/> and sets the content, when its turn has come.</param>
    /// <param name="unanswered">Runs once in place of an answer, when something else closes it or takes its place. A message that ends with its scene is silent.</param>
    /// <param name="replaces">It takes the place of the one that shows.</param>
    /// <param name="outlivesScene">It comes again in the next scene when this one ends before the answer, but not in the title.</param>
    /// <param name="isAwaited">It can be answered although a screen keeps all touches away, since that screen waits for the answer.</param>
    public static void Show(Action<PopupSystem> fill, Action? unanswered = null, bool replaces = false, bool outlivesScene = false, bool isAwaited = false) =>
        Queue.Add(new(fill, unanswered, outlivesScene, isAwaited), replaces);
}
