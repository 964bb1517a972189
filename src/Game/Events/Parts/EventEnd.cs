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
    /// <param name="seen">Until the player has seen what was won or paid for last.</param>
    public static void Leave(Component home, string key = Goodbye, Wait seen = default) => home.StartRoutine(Tell(key, above: null, static () =>
    {
        if (SceneManager.instance.GetRunningSceneName() != StageModes.Lobby)
            EventExit.GoToLobby();
    }, seen));

    /// <summary>Its screen still shows prizes, so only what was opened from there closes.</summary>
    public static void Stay(Component home, string key = Goodbye, Wait seen = default) =>
        home.StartRoutine(Tell(key, home.Object, static () => { }, seen));

    /// <summary>Something new takes its place at once, and opens when the player has read so.</summary>
    public static void BeginAnew(Component home, string key, Action open) => home.StartRoutine(Tell(key, above: null, open, seen: default));

    static IEnumerator<Wait> Tell(string key, SceneObject? above, Action then, Wait seen)
    {
        // What was asked for in the last moment comes first: it may bring something, let a play begin, or be refused with the same words.
        // Whatever is told is read first.
        yield return Wait.Until(static () => NetworkManager.instance.sendPacketCount == 0 && PopupManager.instance.FindOpenPopup<PopupSystem>() is not { OnlyTells: true });
        yield return seen;
        yield return Rewards.Read;
        if (SceneManager.instance.b_SceneLoading)
            yield break;
        PopupManager.instance.CloseAbove(above);
        Message.Tell(then, key);
    }
}
