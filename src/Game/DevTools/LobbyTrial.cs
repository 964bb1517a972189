using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The way into the lobby past all that greets the player.</summary>
public static class LobbyTrial
{
    /// <summary>By then the lobby has shown what finished missions of the pass have brought.</summary>
    const float QuietSeconds = 0.1f;

    /// <summary>Some greetings lead on to a scene of their own: then it comes back.</summary>
    public static IEnumerator<Wait> Enter()
    {
        if (GlobalDataManager.UserData.userID < 0)
            throw new InvalidOperationException("nobody is logged in; 'guest' does that");
        do
        {
            SceneManager.instance.ChangeScene("Episode");
            yield return Wait.NextFrame;
            yield return Wait.Until(static () => !SceneManager.instance.b_SceneLoading && PopupManager.instance.loading == null);
            while (IsInLobby && !UIManager.instance.isEndLoungePacket)
            {
                PopupManager.instance.closeAllPopup();
                yield return Wait.NextFrame;
            }
            yield return Wait.Seconds(QuietSeconds);
            PopupManager.instance.closeAllPopup();
            yield return Wait.Until(static () => !SceneManager.instance.b_SceneLoading && PopupManager.instance.loading == null);
        }
        while (!IsInLobby);
    }

    static bool IsInLobby => SceneManager.instance.GetRunningSceneName() == "Episode" && !SceneManager.instance.b_SceneLoading;
}
