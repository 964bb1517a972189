using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The one way from scene to scene, behind the loading screen.</summary>
public sealed class SceneManager : Singleton<SceneManager>
{
    InputGuard.Hold? backKey;

    /// <summary>From the start of a change until the new scene was loaded.</summary>
    public bool b_SceneLoading { get; private set; }

    /// <summary>The scene that the last change left.</summary>
    public string prevSceneName { get; private set; } = "";

    /// <summary>Raised in the first step of a change, with the scenes that are left and loaded.</summary>
    public event Action<string, string>? Leaving;

    Action? loadingPopupClose;

    /// <param name="callback">Runs right after the new scene was loaded.</param>
    public void ChangeScene(string sceneName, Action? callback = null) => StartRoutine(ChangeSceneCor(sceneName, callback));

    public IEnumerator<Wait> ChangeSceneCor(string sceneName, Action? callback = null)
    {
        if (!World.Scenes.Knows(sceneName))
        {
            Log.Warning($"There is no scene '{sceneName}'; this one stays");
            yield break;
        }
        b_SceneLoading = true;
        loadingPopupClose = null;
        // A change that begins while another is under way takes over its lock.
        backKey ??= PopupManager.instance.EscapeLock.Take();
        var active = GetRunningSceneName();
        if (sceneName != active)
            prevSceneName = active;
        Leaving?.Invoke(prevSceneName, sceneName);
        Logger.Log("change scene : " + sceneName);
        GlobalDataManager.loadSceneName = sceneName;
        PopupManager.instance.Open<PopupLoading>();
        yield return Wait.NextFrame;

        PopupManager.instance.beforeChangeSceneSync();
        PopupManager.instance.cleanupGuardCount();
        if (sceneName == "Ingame")
            cleanupInGameStuff();
        World.Scenes.Load(sceneName);
        SetQualitySelectType.SetQualityPreLoadObject();
        PopupManager.instance.Prepare<PopupSystem>();
        callback?.Invoke();
        b_SceneLoading = false;
    }

    /// <summary>Called by the new scene when it is ready: takes the loading screen away and gives the back key back.</summary>
    public void closeLoadingPopup()
    {
        var popups = PopupManager.instance;
        if (popups.loading is not { Object.Active: true } loading)
            return;
        popups.Close(loading.Object, callback: () =>
        {
            loadingPopupClose?.Invoke();
            backKey?.Dispose();
            backKey = null;
        });
    }

    /// <summary>Runs once the loading screen has gone.</summary>
    public void setLoadingPopupClose(Action action) => loadingPopupClose = action;

    public string GetRunningSceneName() => World.Scenes.Active;

    /// <summary>Forgets what the last stage left behind.</summary>
    public void cleanupInGameStuff()
    {
        World.Time.Scale = 1;
        SoundManager.instance.clearSound();
    }
}
