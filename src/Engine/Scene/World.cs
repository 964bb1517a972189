namespace Zuno.Engine;

/// <summary>Everything that lives while the game runs: scene objects, clocks, routines, input, and the state of the run. One thread has one world.</summary>
public sealed class World
{
    [ThreadStatic] static World? current;

    readonly List<SceneObject> roots = [];
    readonly List<Component> starting = [];
    readonly List<Component> running = [];
    readonly List<SceneObject> buried = [];
    readonly Dictionary<Type, object> states = [];
    readonly Dictionary<Type, FrameCalls> calls = [];

    public World(WorldServices services)
    {
        current = this;
        Services = services;
        Time = new GameTime(services.UtcNow);
        Routines = new RoutineRunner(Log.Exception);
        TimedCalls = new TimedCalls(this);
        Tweens = new TweenRunner(this);
        Drawing = new DrawingOrder(this);
        Input = new InputService(this);
        Background = new Background(this);
        Scenes = new Scenes(this);
        Layouts = new LayoutLoader(path => Resources.ReadText("layouts/" + path));
        Layouts.Values.Add(FindSprite);
    }

    public static World Current => current ?? throw new InvalidOperationException("No world runs on this thread");

    public static bool Exists => current != null;

    public WorldServices Services { get; }

    public GameTime Time { get; }

    public RoutineRunner Routines { get; }

    public InputService Input { get; }

    public Scenes Scenes { get; }

    public Background Background { get; }

    public DrawingOrder Drawing { get; }

    /// <summary>The templates of screens, popups and items.</summary>
    public LayoutLoader Layouts { get; }

    public BuiltinResources Resources => Services.Resources;

    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Chance for what is only seen or heard; the rules of the game have a source of their own.</summary>
    public Random LooksRandom { get; set; } = new();

    /// <summary>True once the game asked to end.</summary>
    public bool Quitting { get; private set; }

    /// <summary>Raised once, when the game ends.</summary>
    public event Action? Quit;

    internal TimedCalls TimedCalls { get; }

    internal TweenRunner Tweens { get; }

    /// <summary>State that lasts for the run: one instance of a class, made when it is first asked for.
    /// It takes the place of static fields, so that the next world begins anew.</summary>
    public T State<T>() where T : class, new()
    {
        if (!states.TryGetValue(typeof(T), out var state))
            states[typeof(T)] = state = new T();
        return (T)state;
    }

    /// <summary>Forgets the state of this class; the next one who asks gets a new one.</summary>
    public void DropState<T>() where T : class => states.Remove(typeof(T));

    public SceneObject Create(string name)
    {
        var created = new SceneObject(name);
        AddRoot(created);
        return created;
    }

    /// <summary>Runs one frame up to its drawing.</summary>
    public void Frame(float realSeconds)
    {
        current = this;
        Time.Advance(realSeconds);
        Services.Sound.Advance(realSeconds);
        Background.Collect();
        Routines.BeginFrame(Time.Now, Time.RealNow);
        Input.Process();
        RunStarts();
        Each(FrameCalls.Frame, static component => component.Frame());
        Routines.Run();
        TimedCalls.Run();
        Tweens.Step();
        Each(FrameCalls.Animate, static component => component.Animate(component.World.Time.Step));
        Each(FrameCalls.LateFrame, static component => component.LateFrame());
        Drawing.Layout();
    }

    /// <summary>Draws the frame, where there is something to draw on.</summary>
    public void Draw(Canvas canvas) => Drawing.Draw(canvas);

    /// <summary>What follows the drawing: routines that waited for it, and the destroyed calls.</summary>
    public void EndFrame()
    {
        Routines.EndFrame();
        BuryDead();
        Input.EndFrame();
        Services.Preferences.Save();
    }

    public void RequestQuit()
    {
        if (Quitting)
            return;
        Quitting = true;
        Quit?.Invoke();
        Services.Preferences.Save(isLast: true);
    }

    /// <summary>Calls the engine's part of a component; an exception is logged, and the frame goes on.</summary>
    internal void Guarded(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    internal void Register(Component component)
    {
        if (!calls.TryGetValue(component.GetType(), out var wanted))
            calls[component.GetType()] = wanted = FrameCallsOf(component.GetType());
        component.Calls = wanted;
        if ((wanted & ~FrameCalls.Start) != 0)
            running.Add(component);
    }

    /// <summary>Starts a component that runs now in the next frame in which it still does.</summary>
    internal void AwaitStart(Component component) => starting.Add(component);

    internal void AddRoot(SceneObject root)
    {
        roots.Add(root);
        root.Enter(this);
        Drawing.Reorder();
    }

    internal void RemoveRoot(SceneObject root) => roots.Remove(root);

    internal void Bury(SceneObject dead) => buried.Add(dead);

    internal void BuryDead()
    {
        // Destroyed calls may destroy more.
        for (var i = 0; i < buried.Count; i++)
            buried[i].RunDestroyed();
        buried.Clear();
    }

    void RunStarts()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            // Hidden again before its first frame: it comes back here when it appears.
            if (component.Started || !component.Runs)
                continue;
            component.Started = true;
            if ((component.Calls & FrameCalls.Start) != 0)
                Guarded(component, static component => component.Start());
        }
        starting.Clear();
    }

    void Each(FrameCalls call, Action<Component> run)
    {
        var dead = false;
        for (int i = 0, end = running.Count; i < end; i++)
        {
            var component = running[i];
            if ((component.Calls & call) != 0 && component.Started && component.Runs)
                Guarded(component, run);
            dead |= component.Gone;
        }
        if (dead)
            running.RemoveAll(static component => component.Gone);
    }

    /// <summary>A picture as layouts name it: "atlas/picture".</summary>
    Sprite FindSprite(string path)
    {
        var split = path.LastIndexOf('/');
        return (split > 0 ? Resources.FindSprite(path[..split], path[(split + 1)..]) : null)
            ?? throw new FormatException($"there is no picture '{path}'");
    }

    static FrameCalls FrameCallsOf(Type type)
    {
        var calls = FrameCalls.None;
        Check("OnStarted", FrameCalls.Start);
        Check("OnFrame", FrameCalls.Frame);
        Check("OnAnimate", FrameCalls.Animate);
        Check("OnLateFrame", FrameCalls.LateFrame);
        return calls;

        void Check(string method, FrameCalls call)
        {
            var found = type.GetMethod(method, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Public);
            if (found != null && found.DeclaringType != typeof(Component))
                calls |= call;
        }
    }
}

/// <summary>The calls that a component class really has, so that the others cost nothing.</summary>
[Flags]
enum FrameCalls : byte { None = 0, Start = 1, Frame = 2, Animate = 4, LateFrame = 8 }
