namespace Zuno.Game;

/// <summary>The time of an event is over while the player is there.</summary>
public static class EventEnd
{
    /// <summary>Tells it, closes what is open, and leads back to the lobby unless that shows already.</summary>
    /// <param name="key">The text, where the event has one of its own.</param>
    public static void Tell(string key = "ERROR_EVENT_END")
    {
        PopupManager.instance.closeAllPopup();
        Message.Tell(static () =>
        {
            if (SceneManager.instance.GetRunningSceneName() != "Episode")
                EventExit.GoToLobby();
        }, key);
    }
}
