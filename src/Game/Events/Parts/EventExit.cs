namespace Zuno.Game;

/// <summary>The way out of the scene of an event.</summary>
public static class EventExit
{
    /// <summary>Leads back to the lobby, which offers no stage then. What is still open closes, as when the event ends.</summary>
    public static void GoToLobby()
    {
        PopupManager.instance.closeAllPopup();
        GlobalDataManager.clearFromFinale = false;
        var lobby = UIManager.instance;
        (lobby.nextStageOpenFlag, lobby.lastClearStageIndex) = (0, -1);
        lobby.b_EnterEpisodeFromInGame = true;
        SceneManager.instance.ChangeScene("Episode");
    }

    /// <summary>Whether the player left a cleared stage to go on to the next one. The note of it is used up.</summary>
    public static bool TakeWishForNextStage()
    {
        var lobby = UIManager.instance;
        var cleared = OnceOnly.Take(ref lobby.lastClearStageIndex, -1);
        lobby.nextStageOpenFlag = 0;
        return OnceOnly.Take(ref lobby.lastOpenStageIndex) is > 0 and var wanted && wanted == cleared + 1;
    }
}
