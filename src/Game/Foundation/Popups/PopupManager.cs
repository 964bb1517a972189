using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Opens and closes the popups, keeps their stack, and owns the locks of touches and back key.</summary>
public sealed class PopupManager : Singleton<PopupManager>
{
    readonly PopupStack stack = new();
    readonly Dictionary<string, SceneObject> popups = [];
    readonly Dictionary<SceneObject, int> messages = [];
    readonly Dictionary<SceneObject, double> openedAt = [];
    readonly BackKeyRow backKeys = new();
    SceneObject boxCollider = null!;
    SceneObject frontBoxCollider = null!;
    bool byBackKey;

    public PopupManager()
    {
        Guard = new InputGuard(up => boxCollider.Active = up);
        FrontGuard = new InputGuard(up => frontBoxCollider.Active = up);
    }

    /// <summary>Keeps touches from the screen behind the popups.</summary>
    public InputGuard Guard { get; }

    /// <summary>Keeps all touches and the back key away.</summary>
    public InputGuard FrontGuard { get; }

    /// <summary>Keeps the back key away.</summary>
    public InputGuard EscapeLock { get; } = new();

    public int guardCount => Guard.Count;

    public int frontGuardCount => FrontGuard.Count;

    /// <summary>The number of locks on the back key; may be raised and lowered directly.</summary>
    public int disableEscapeKey { get => EscapeLock.Count; set => EscapeLock.Set(value); }

    /// <summary>What the back key does while no popup is open.</summary>
    public Action? onEscapeAction
    {
        get;
        set
        {
            field = value;
            BeginOffer();
        }
    }

    public PopupLoading? loading { get; private set; }

    public SceneObject? wait { get; private set; }

    /// <summary>The bar with the player's currencies; null until the scene asked for it.</summary>
    public PanelUITop? panelUITop { get; private set; }

    public DebugPanel? debugPanel { get; private set; }

    /// <summary>Where things stand that cover everything else.</summary>
    public SceneObject frontPanel { get; private set; } = null!;

    /// <summary>The lowest first, top last.</summary>
    public IReadOnlyList<SceneObject> openPopups => stack.Open;

    /// <summary>How many have opened since the game began.</summary>
    public int Openings { get; private set; }

    /// <summary>Raised after a popup was opened or closed.</summary>
    public event Action? StackChanged;

    public SceneObject? Open(string popupName, object? openParam = null)
    {
        if (popupName == nameof(PopupLoading))
            return OpenLoading();
        if (popupName == nameof(PopupWait))
            return OpenWait();
        if (popups.TryGetValue(popupName, out var popup) && popup.Alive())
        {
            if (popup.Active)
                return popup;
        }
        else if (PopupFactory.Create(popupName, Object) is { } created)
        {
            popups[popupName] = popup = created;
        }
        else
        {
            Logger.LogError("popup does not exist. popup name : " + popupName);
            return null;
        }
        stack.Push(popup);
        Openings++;
        BeginMessage(popup);
        openedAt[popup] = World.Time.RealNow;
        popup.Active = true;
        World.Drawing.ShowWhenRead(popup);
        GOHelper.setLayerRecursive(popup, RenderLayer.PopupLayer);
        Guard.Raise();
        popup.Send("onPopupOpen", openParam);
        StackChanged?.Invoke();
        return popup;
    }

    /// <summary>Throws when there is no layout of this name.</summary>
    public T Open<T>(object? openParam = null) where T : Component =>
        Open(typeof(T).Name, openParam)?.Get<T>() ?? throw new InvalidOperationException($"There is no layout 'popup/{typeof(T).Name}' with such a component");

    /// <summary>Reads the layout and the pictures of a popup, so that it opens at once when it is needed.</summary>
    public void Prepare<T>() where T : Component => StartRoutine(Prepare("popup/" + typeof(T).Name));

    IEnumerator<Wait> Prepare(string layout)
    {
        yield return Wait.Run(LayoutsAhead.Load(layout));
        if (World.Layouts.Load(layout) is { } template)
            World.Drawing.Prepare(template);
    }

    /// <summary>The oldest open popup with such a component.</summary>
    public T? FindOpenPopup<T>() where T : Component
    {
        // Asked in each frame, so without an enumerator.
        for (var i = 0; i < openPopups.Count; i++)
        {
            if (openPopups[i].Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The popup of this class, open or not, if it was opened since the last scene change.</summary>
    public T? FindPopup<T>() where T : Component => Find(typeof(T).Name)?.Get<T>();

    /// <param name="delay">Seconds of game time; a popup that is closed or opened anew meanwhile is left alone.</param>
    public void Close(SceneObject? popup, float delay = 0, Action? callback = null, bool ignoreCloseMsg = false)
    {
        if (delay == 0)
            doClose(popup, callback, ignoreCloseMsg);
        else
            StartRoutine(CloseLater(popup, delay, callback, ignoreCloseMsg));
    }

    public void Close(string popupName, float delay = 0, Action? callback = null, bool ignoreCloseMsg = false)
    {
        if (Find(popupName) is { } popup)
            Close(popup, delay, callback, ignoreCloseMsg);
    }

    public void Close<T>(float delay = 0, Action? callback = null, bool ignoreCloseMsg = false) where T : Component
    {
        if (typeof(T) == typeof(PopupWait))
            Close(wait, delay, callback, ignoreCloseMsg);
        else
            Close(typeof(T).Name, delay, callback, ignoreCloseMsg);
    }

    /// <summary>Tells that the popup shows something new: a delayed close that was asked for before leaves it alone, and taps for what it showed press none of its buttons.</summary>
    public void BeginMessage(SceneObject popup)
    {
        messages[popup] = messages.GetValueOrDefault(popup) + 1;
        foreach (var button in popup.GetAllBelow<Button>())
            button.ComeAnew();
    }

    /// <summary>Tells that the back key would refuse something new, a message or what a scene offers: whoever pressed it for what was there before hasn't meant that.</summary>
    public void BeginOffer() => backKeys.BeginOffer(World.Time.RealNow);

    public void doClose(SceneObject? popup, Action? callback = null, bool ignoreCloseMsg = false)
    {
        if (!popup.Alive())
            return;
        var special = popup == wait || popup == loading?.Object;
        var wasOpen = stack.Remove(popup);
        // It shows what the popup still holds. One that was never drawn leaves no picture.
        if (popup != wait && popup.Active && openedAt.GetValueOrDefault(popup) != World.Time.RealNow)
            PopupGhost.Leave(popup, shrinks: !special);
        if (!ignoreCloseMsg)
        {
            var backKey = byBackKey;
            byBackKey = false;
            popup.Send("onPopupClose", backKey);
        }
        if (special)
        {
            if (popup == wait)
                wait = null;
            else
                loading = null;
            popup.Destroy();
        }
        else
        {
            popup.Active = false;
            if (wasOpen)
                Guard.Lower();
        }
        StackChanged?.Invoke();
        callback?.Invoke();
    }

    public void closeAllPopup() => CloseAbove(null);

    /// <param name="popup">This one and those below it stay open.</param>
    public void CloseAbove(SceneObject? popup)
    {
        for (var i = openPopups.Count - 1; i >= 0 && openPopups[i] != popup; i = Math.Min(i, openPopups.Count) - 1)
            doClose(openPopups[i]);
    }

    public void enableGuard(bool enable) => Change(Guard, enable);

    public void enableFrontGuard(bool enable) => Change(FrontGuard, enable);

    public void cleanupGuardCount()
    {
        Guard.Clear();
        FrontGuard.Clear();
    }

    /// <summary>Makes the top bar, which a scene change takes away.</summary>
    public void initPopupManager() => panelUITop ??= PopupFactory.Create("Panel_UITop", Object)?.Get<PanelUITop>();

    public void showTopPanel(bool show)
    {
        if (panelUITop is { } bar)
            TopBarAbove.Show(bar, show);
    }

    /// <summary>Forgets everything that belongs to the scene that is being left, in this order.</summary>
    public void beforeChangeSceneSync()
    {
        World.State<MessageQueue>().EndScene(startsAnew: GlobalDataManager.loadSceneName == "Title");
        foreach (var _ in openPopups)
            Guard.Lower();
        foreach (var popup in popups.Values)
            popup.Destroy();
        popups.Clear();
        messages.Clear();
        openedAt.Clear();
        stack.Clear();
        panelUITop = null;
        cleanupPopupManagerChild();
        AssetBundleData.instance.destroyAssetBundle();
        UIManager.peekInstance?.ClearList();
        StackChanged?.Invoke();
    }

    /// <summary>Destroys what stands on the manager and its front panel, but for the guards and the loading screen.</summary>
    public void cleanupPopupManagerChild()
    {
        wait = null;
        foreach (var child in frontPanel.Children.ToArray())
        {
            if (child != frontBoxCollider && child != debugPanel?.Object)
                child.Destroy();
        }
        foreach (var child in Object.Children.ToArray())
        {
            if (child != boxCollider && child != frontPanel && child != loading?.Object)
                child.Destroy();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (instance != this)
            return;
        GameClient.AddTo(World.Layouts);
        Object.Layer = RenderLayer.PopupLayer;
        boxCollider = PopupFactory.CreateBlocker("BoxCollider", Object, depth: -1000);
        frontPanel = new SceneObject("FrontPanel", Object) { Layer = RenderLayer.Front };
        frontPanel.Add<Panel>();
        frontBoxCollider = PopupFactory.CreateBlocker("BGCollider", frontPanel, depth: 1000);
        debugPanel = PopupFactory.Create(nameof(DebugPanel), frontPanel)?.Get<DebugPanel>();
    }

    protected override void OnFrame()
    {
        byBackKey = false;
        World.State<MessageQueue>().ShowNext();
        if (!World.Input.KeyReleased(Key.Escape))
            return;
        var isMeant = backKeys.Press(World.Time.RealNow) || openPopups.Count > 0 && openPopups[^1].Get<PopupSystem>() == null;
        if (isMeant && !EscapeLock.Up && !FrontGuard.Up && GlobalDataManager.tutorialPlayKey == "")
            onEscape();
    }

    void onEscape()
    {
        if (openPopups.Count == 0)
        {
            onEscapeAction?.Invoke();
            return;
        }
        var top = openPopups[^1];
        var own = top.Get<IBackKey>();
        if (top.Get<Popup>() is { KeepsBackKey: true } || own?.ClosesByBackKey() == false)
            return;
        byBackKey = true;
        doClose(top, own == null ? null : own.ClosedByBackKey);
        SoundManager.instance.PlaySound("tap_back");
    }

    SceneObject? OpenLoading()
    {
        if (loading == null && PopupFactory.Create(nameof(PopupLoading), Object) is { } created)
        {
            loading = created.Get<PopupLoading>()!;
            loading.Init();
            World.Drawing.ShowWhenRead(loading.Object);
        }
        loading?.Object.Active = true;
        return loading?.Object;
    }

    SceneObject? OpenWait()
    {
        wait ??= PopupFactory.Create(nameof(PopupWait), frontPanel);
        wait?.Active = true;
        return wait;
    }

    IEnumerator<Wait> CloseLater(SceneObject? popup, float delay, Action? callback, bool ignoreCloseMsg)
    {
        if (!popup.Alive())
            yield break;
        var message = messages.GetValueOrDefault(popup);
        yield return Wait.Seconds(delay);
        if (popup.Active && messages.GetValueOrDefault(popup) == message)
            doClose(popup, callback, ignoreCloseMsg);
    }

    SceneObject? Find(string popupName) => popups.TryGetValue(popupName, out var popup) && popup.Alive() ? popup : null;

    static void Change(InputGuard guard, bool up)
    {
        if (up)
            guard.Raise();
        else
            guard.Lower();
    }
}
