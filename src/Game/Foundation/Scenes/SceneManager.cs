using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The one way from scene to scene, behind the loading screen.</summary>
public sealed class SceneManager : Singleton<SceneManager>
{
    const float JobsBeginAt = 0.2f;
    const float ProgressInFrame = 0.005f;

    InputGuard.Hold? backKey;
    Action? loadingPopupClose;
    SceneObject? appearing;
    Errand? errand;

    /// <summary>From the start of a change until the new scene was loaded.</summary>
    public bool b_SceneLoading { get; private set; }

    /// <summary>The scene that the last change left.</summary>
    public string prevSceneName { get; private set; } = "";

    /// <summary>How far <see cref="Cor_ChangeScene"/> has come with a stage, 0 to 1.</summary>
    public float progress { get; private set; }

    /// <summary>Raised in the first step of a change, with the scenes that are left and loaded.</summary>
    public event Action<string, string>? Leaving;

    /// <param name="errand">What the player goes there for.</param>
    /// <param name="callback">Runs right after the new scene was loaded.</param>
    public void ChangeScene(string sceneName, Errand? errand = null, Action? callback = null)
    {
        this.errand = errand;
        StartRoutine(ChangeSceneCor(sceneName, callback));
    }

    public IEnumerator<Wait> ChangeSceneCor(string sceneName, Action? callback = null)
    {
        if (!World.Scenes.Knows(sceneName))
        {
            Log.Warning($"There is no scene '{sceneName}'; this one stays");
            yield break;
        }
        b_SceneLoading = true;
        var active = GetRunningSceneName();
        if (sceneName != active)
            prevSceneName = active;
        GlobalDataManager.loadSceneName = sceneName;
        Leave(active, sceneName);
        yield return Wait.Until(IsCovered);
        yield return Wait.Run(LayoutsAhead.Load("scene/" + sceneName));

        PopupManager.instance.beforeChangeSceneSync();
        PopupManager.instance.cleanupGuardCount();
        Load(sceneName);
        PopupManager.instance.Prepare<PopupSystem>();
        callback?.Invoke();
        // What the old scene left is collected now, so that it doesn't interrupt the play.
        if (World.Drawing.IsWatched)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        b_SceneLoading = false;
    }

    /// <summary>Changes the scene under the open popups, and waits behind the loading screen until the jobs of a stage are done.</summary>
    /// <param name="callback">Runs a second after that.</param>
    public IEnumerator<Wait> Cor_ChangeScene(string sceneName, Action? callback = null)
    {
        Leave(GetRunningSceneName(), sceneName);
        yield return Wait.Until(IsCovered);
        yield return Wait.Run(LayoutsAhead.Load("scene/" + sceneName));
        Load(sceneName);
        if (sceneName == "Ingame")
        {
            for (progress = JobsBeginAt; !SerialJobManager.IsJobClear(); progress = Math.Min(1, progress + ProgressInFrame))
                yield return Wait.NextFrame;
        }
        yield return Wait.Seconds(1);
        callback?.Invoke();
    }

    /// <summary>Changes the scene at once, in the open.</summary>
    public void ChangeSceneWithOutLoadingPanel(string sceneName)
    {
        if (GetRunningSceneName() == "Ingame")
            cleanupInGameStuff();
        World.Scenes.Load(sceneName);
    }

    /// <summary>Called by the new scene when it is ready: takes the loading screen away as soon as its pictures are read, and gives the back key back.</summary>
    public void closeLoadingPopup()
    {
        if (PopupManager.instance.loading is not { Object.Active: true } loading)
            return;
        appearing = World.Scenes.Root!;
        World.Drawing.ShowWhenRead(appearing);
        if (World.Drawing.IsComing(appearing))
            StartRoutine(CloseWhenRead(loading, appearing));
        else
            Close(loading);
    }

    IEnumerator<Wait> CloseWhenRead(PopupLoading loading, SceneObject scene)
    {
        yield return Wait.Until(() => !World.Drawing.IsComing(scene));
        if (appearing == scene && loading.Alive())
            Close(loading);
    }

    void Close(PopupLoading loading)
    {
        appearing = null;
        PopupManager.instance.Close(loading.Object, callback: () =>
        {
            loadingPopupClose?.Invoke();
            backKey?.Dispose();
            backKey = null;
        });
    }

    /// <summary>For a scene whose request failed: leads elsewhere once the player has read why, unless the scene shows already.</summary>
    public void LeaveUnopened(string sceneName)
    {
        // Whatever the scene held while it opened must not keep the player from the message.
        PopupManager.instance.FrontGuard.Clear();
        StartRoutine(LeaveUnopenedCor(World.Scenes.Root, sceneName));
    }

    IEnumerator<Wait> LeaveUnopenedCor(SceneObject? unopened, string sceneName)
    {
        yield return Wait.Until(static () => !Message.IsOpen);
        if (World.Scenes.Root == unopened && PopupManager.instance.loading != null && !b_SceneLoading)
            ChangeScene(sceneName);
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

    internal T? TakeErrand<T>() where T : Errand
    {
        if (errand is not T taken)
            return null;
        errand = null;
        return taken;
    }

    void Leave(string from, string to)
    {
        (loadingPopupClose, appearing) = (null, null);
        // A change that begins while another is under way takes over its lock.
        backKey ??= PopupManager.instance.EscapeLock.Take();
        Leaving?.Invoke(from, to);
        Logger.Log("change scene : " + to);
        PopupManager.instance.Open<PopupLoading>();
    }

    /// <summary>The loading screen shows, too, when its picture was read.</summary>
    bool IsCovered() => PopupManager.instance.loading is not { } loading || !World.Drawing.IsComing(loading.Object);

    void Load(string sceneName)
    {
        if (sceneName == "Ingame")
            cleanupInGameStuff();
        World.Scenes.Load(sceneName);
        SetQualitySelectType.SetQualityPreLoadObject();
    }
}
