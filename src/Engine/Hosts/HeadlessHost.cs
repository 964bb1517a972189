using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zuno.Engine;

/// <summary>Runs a world without window and sound, as fast as the machine can. The caller moves the frames, plays, and reads what is shown.</summary>
public sealed class HeadlessHost : IDisposable
{
    const float FrameSeconds = 1 / 60f;

    /// <summary>Rounded up, so that the date is never behind the game's clock.</summary>
    const long FrameTicks = TimeSpan.TicksPerSecond / 60 + 1;

    static readonly TimeSpan longestWork = TimeSpan.FromSeconds(60);

    readonly string folder;
    readonly bool ownsFolder;
    readonly List<string> errors = [];
    long now;

    /// <param name="dataFolder">Keeps the player's files for a second run; without it they go with the host.</param>
    /// <param name="start">The date at which the clock begins.</param>
    /// <param name="resources">Those beside the program when none are given.</param>
    public HeadlessHost(string? dataFolder = null, DateTimeOffset? start = null, BuiltinResources? resources = null)
    {
        ownsFolder = dataFolder == null;
        folder = dataFolder ?? Directory.CreateTempSubdirectory("game").FullName;
        now = (start ?? new DateTimeOffset(2026, 5, 4, 9, 0, 0, TimeSpan.Zero)).UtcTicks;
        World = new World(new WorldServices
        {
            DataFolder = folder,
            Preferences = new Preferences(Path.Combine(folder, "preferences.json")),
            Resources = resources ?? new BuiltinResources(BuiltinResources.FindFolder()),
            UtcNow = () => UtcNow,
            OpenAddress = OpenedAddresses.Add,
            ShowAlert = Alerts.Add,
            Notify = (title, text) => Notifications.Add($"{title} {text}"),
            ShowFile = ShownFiles.Add,
            SavePicture = (_, saved) => saved(TakesPictures),
            SystemName = "Headless",
            DeviceModel = "Headless",
            DeviceId = "headless",
        });
        Log.Received += KeepError;
    }

    public World World { get; }

    /// <summary>The clock of this run; it moves with the frames. A test's server, on its own threads, may read it too.</summary>
    public DateTimeOffset UtcNow => new(Interlocked.Read(ref now), TimeSpan.Zero);

    /// <summary>The addresses that the game asked the system to open.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    /// <summary>The files that the game showed in the file manager.</summary>
    public List<string> ShownFiles { get; } = [];

    /// <summary>Pictures of the screen can be saved; there is nothing on them.</summary>
    public bool TakesPictures { get; set; } = true;

    /// <summary>What the game told in a window of the system.</summary>
    public List<string> Alerts { get; } = [];

    /// <summary>What was told beside all windows.</summary>
    public List<string> Notifications { get; } = [];

    /// <summary>An error in the game's log ends the test, unless this is off.</summary>
    public bool StopsAtErrors { get; set; } = true;

    /// <summary>Runs frames. Before each of them, all work beside the game that may report by then has ended.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            World.Background.Settle(World.Time.Now + FrameSeconds * World.Time.Scale, longestWork);
            Interlocked.Add(ref now, FrameTicks);
            World.Frame(FrameSeconds);
            World.EndFrame();
            ThrowErrors();
        }
    }

    public void Advance(float seconds) => Step((int)MathF.Ceiling(seconds / FrameSeconds - 0.001f));

    /// <summary>Runs frames until the condition holds; fails when it doesn't within these seconds.</summary>
    public void Until(Func<bool> condition, float seconds = 30, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        for (var left = seconds / FrameSeconds; !condition(); left--)
        {
            if (left <= 0)
                throw new TimeoutException($"Not within {seconds} seconds of the game: {awaited}");
            Step();
        }
    }

    /// <summary>Lets the player be away: the date moves on, the game doesn't.</summary>
    public void Pause(TimeSpan away)
    {
        World.Input.SetWindowFocus(false);
        Step();
        LetPass(away);
        World.Input.SetWindowFocus(true);
        Step();
    }

    /// <summary>Moves the date on and nothing else.</summary>
    public void LetPass(TimeSpan time) => Interlocked.Add(ref now, time.Ticks);

    /// <summary>Clicks the control of this name. Fails when it doesn't show or something covers it.</summary>
    public void Press(string name) => Press(Find(name));

    public void Press(SceneObject control)
    {
        var area = control.GetBelow<HitArea>() ?? throw new InvalidOperationException($"'{control}' takes no clicks");
        while (area.Runs && !World.Input.IsFor(area, area.Middle))
            Step();
        var point = area.Middle;
        var top = World.Drawing.Hit(point);
        if (top != area)
            throw new InvalidOperationException($"'{control}' can't be clicked: '{top?.Object.ToString() ?? "nothing"}' is there");
        Press(point);
    }

    public void Press(Vector2 point)
    {
        World.Input.Press(point);
        World.Input.Release(point);
        Step(2);
    }

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.2f)
    {
        World.Input.Press(from);
        Step();
        var frames = Math.Max(1, (int)(seconds / FrameSeconds));
        for (var i = 1; i <= frames; i++)
        {
            World.Input.Move(Vector2.Lerp(from, to, (float)i / frames));
            Step();
        }
        World.Input.Release(to);
        Step();
    }

    /// <summary>Clicks the text field of this name and types.</summary>
    public void Type(string field, string text)
    {
        Press(field);
        World.Input.Type(text);
        Step();
    }

    public void PressKey(Key key)
    {
        World.Input.PressKey(key);
        Step();
        World.Input.ReleaseKey(key);
        Step();
    }

    /// <summary>The active object of this name; fails when there is none.</summary>
    public SceneObject Find(string name) =>
        World.FindActive(name) ?? throw new InvalidOperationException(World.Roots.Any(root => root.FindBelow(name) != null) ? $"'{name}' is hidden" : $"There is no '{name}'");

    /// <summary>The first component of this type that shows; fails when there is none.</summary>
    public T Find<T>() where T : class =>
        World.FindActive<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} shows");

    public bool Shows(string name) => World.FindActive(name) != null;

    /// <summary>What the first label on or below the object of this name reads.</summary>
    public string Text(string name) =>
        Find(name).GetBelow<Label>()?.Printed ?? throw new InvalidOperationException($"'{name}' has no text");

    public void Dispose()
    {
        World.Background.CancelAll();
        Log.Forget();
        if (ownsFolder)
            Directory.Delete(folder, recursive: true);
    }

    void KeepError(LogLevel level, string text, string stack)
    {
        if (level is LogLevel.Error or LogLevel.Exception)
            errors.Add($"{text}\n{stack}");
    }

    void ThrowErrors()
    {
        if (errors.Count == 0)
            return;
        var text = string.Join("\n\n", errors);
        errors.Clear();
        if (StopsAtErrors)
            throw new InvalidOperationException("The game logged an error: " + text);
    }
}
