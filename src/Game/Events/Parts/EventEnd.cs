using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The time of an event is over while the player is there: one goodbye, and nothing stays open that could only be refused.
/// What was won is seen first.</summary>
public static class EventEnd
{
    public const string Goodbye = "ERROR_EVENT_END";

    /// <summary>Nothing is left of it: leads back to the lobby, unless that shows already.</summary>
    /// <param name="home">The screen of the event. A player who has left it meanwhile isn't told.</param>
    /// <param name="key">The text, where the event has one of its own.</param>
    /// <param name="isShowing">Whether it still shows what the player has won or paid for last.</param>
    public static void Leave(Component home, string key = Goodbye, Func<bool>? isShowing = null) => home.StartRoutine(Tell(key, above: null, static () =>
    {
        if (SceneManager.instance.GetRunningSceneName() != StageModes.Lobby)
            EventExit.GoToLobby();
    }, isShowing));

    /// <summary>Its screen still shows prizes, so only what was opened from there closes.</summary>
    public static void Stay(Component home, string key = Goodbye, Func<bool>? isShowing = null) =>
        home.StartRoutine(Tell(key, home.Object, static () => { }, isShowing));

    static IEnumerator<Wait> Tell(string key, SceneObject? above, Action then, Func<bool>? isShowing)
    {
        if (isShowing != null)
            yield return Wait.Until(() => !isShowing());
        yield return Rewards.Read;
        PopupManager.instance.CloseAbove(above);
        Message.Tell(then, key);
    }
}
