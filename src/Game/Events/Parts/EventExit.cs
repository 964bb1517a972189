namespace Zuno.Game;

/// <summary>The way out of the scene of an event.</summary>
public static class EventExit
{
    /// <summary>Leads back to the lobby. What is still open closes, as when the event ends.</summary>
    public static void GoToLobby()
    {
        PopupManager.instance.closeAllPopup();
        SceneManager.instance.ChangeScene("Episode");
    }
}
