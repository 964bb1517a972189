using System.Diagnostics.CodeAnalysis;

namespace Zuno.Engine;

/// <summary>A piece of behaviour on a scene object. The world calls the <c>On…</c> methods.</summary>
public abstract class Component
{
    SceneObject? sceneObject;
    bool enabled = true;
    bool created;
    bool shown;
    bool gone;

    public SceneObject Object => sceneObject ?? throw new InvalidOperationException($"{GetType().Name} is on no object");

    public World World => Object.World ?? throw new InvalidOperationException($"'{Object}' is in no world");

    /// <summary>Switching it off ends its calls for each frame and its clicks or drawing, nothing else.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            AwaitStart();
            EnabledChanged();
        }
    }

    internal bool Started { get; set; }

    internal FrameCalls Calls { get; set; }

    protected internal bool Gone => gone || sceneObject is null or { Destroyed: true };

    internal bool Runs => enabled && shown && !Gone;

    /// <summary>Once, when the object first becomes active.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Once, before its first frame, after everything of that scene was created.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    /// <summary>Each frame with the step of game time, after the routines: tweens, animators and figures move here.</summary>
    protected virtual void OnAnimate(float seconds) { }

    protected virtual void OnLateFrame() { }

    /// <summary>Each time the object becomes active in the hierarchy.</summary>
    protected virtual void OnShown() { }

    protected virtual void OnHidden() { }

    protected virtual void OnDestroyed() { }

    protected virtual void EnabledChanged() { }

    /// <summary>Starts a step routine that ends when this object is hidden. On a hidden object it is refused.</summary>
    public Routine? StartRoutine(IEnumerator<Wait> steps)
    {
        Routine? handle = null;
        StartRoutine(ref handle, steps);
        return handle;
    }

    /// <summary>The same, with the handle stored before the first step runs.</summary>
    public void StartRoutine(ref Routine? handle, IEnumerator<Wait> steps)
    {
        if (Gone || !Object.ActiveInHierarchy)
        {
            Log.Warning($"A routine of {GetType().Name} can't start: '{sceneObject}' is not active");
            return;
        }
        World.Routines.Start(ref handle, steps, Object);
    }

    /// <summary>Ends all routines of this object.</summary>
    public void StopRoutines() => Object.World?.Routines.StopAll(Object);

    /// <summary>Calls the method of this name after some seconds of game time, never inside this call. Hiding doesn't stop it.</summary>
    public void Invoke(string method, float delay) => World.TimedCalls.Add(this, method, delay);

    public void CancelInvoke(string? method = null) => Object.World?.TimedCalls.Cancel(this, method);

    public bool IsInvoking(string? method = null) => Object.World?.TimedCalls.Waiting(this, method) ?? false;

    /// <summary>Takes this component off its object.</summary>
    public void Remove()
    {
        if (Gone)
            return;
        Object.Remove(this);
        Vanish();
    }

    internal virtual void Attach(SceneObject owner)
    {
        sceneObject = owner;
        created = shown = gone = Started = false;
    }

    internal void Appear()
    {
        if (shown || Gone)
            return;
        shown = true;
        AwaitStart();
        var world = World;
        if (!created)
        {
            created = true;
            world.Register(this);
            world.Guarded(this, static component => component.OnCreated());
        }
        if (shown)
            world.Guarded(this, static component => component.OnShown());
    }

    internal void Disappear()
    {
        if (!shown)
            return;
        shown = false;
        World.Guarded(this, static component => component.OnHidden());
    }

    internal void Vanish()
    {
        if (gone)
            return;
        var world = sceneObject?.World;
        if (world != null)
        {
            Disappear();
            world.TimedCalls.Cancel(this, null);
            if (created)
                world.Guarded(this, static component => component.OnDestroyed());
        }
        gone = true;
    }

    internal void Frame() => OnFrame();

    internal void Start() => OnStarted();

    internal void LateFrame() => OnLateFrame();

    internal void Animate(float seconds) => OnAnimate(seconds);

    void AwaitStart()
    {
        if (Runs && !Started)
            World.AwaitStart(this);
    }
}

/// <summary>The one test for references that may have been destroyed.</summary>
public static class Liveness
{
    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { Gone: false };

    public static bool Alive([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { Destroyed: false };
}
