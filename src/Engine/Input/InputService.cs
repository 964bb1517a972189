using System.Numerics;

namespace Zuno.Engine;

/// <summary>One pointer and the keys. The host tells what happened; the next frame acts on it.</summary>
public sealed class InputService
{
    /// <summary>A press that moved this far is a drag.</summary>
    const float DragThreshold = 12;

    readonly World world;
    readonly Queue<Happening> queue = [];
    readonly List<Vector2> trail = [];
    readonly List<Vector2> taps = [];
    readonly HashSet<Key> pressedKeys = [];
    readonly HashSet<Key> releasedKeys = [];
    readonly TapRow row;
    HitArea? below;
    HitArea? held;
    IDragTarget? dragged;
    Vector2 pressedAt;
    Vector2 pressedPart;

    internal InputService(World world)
    {
        this.world = world;
        row = new(world.Time);
    }

    /// <summary>The place of the pointer, in design units.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The pointer was pressed in this frame, whatever lies below it. One more tap on a control that has just gone only counts when it becomes a stroke.</summary>
    public bool Pressed { get; private set; }

    /// <summary>Where the pointer came by in this frame, in order, or since it was pressed in it.</summary>
    public IReadOnlyList<Vector2> Trail => trail;

    /// <summary>Where further fingers came down in this frame. Only the first one moves the pointer.</summary>
    public IReadOnlyList<Vector2> Taps => taps;

    public bool Held { get; private set; }

    public bool Released { get; private set; }

    /// <summary>Fingers or buttons that are down.</summary>
    public int Touches { get; private set; }

    /// <summary>The text field or other component that gets typed text and keys.</summary>
    public ITyped? Focus { get; private set; }

    /// <summary>Told of every click that a button accepts, before and after its actions.</summary>
    public event Action<Button>? BeforeClick;

    public event Action<Button>? AfterClick;

    /// <summary>The window has the player's attention.</summary>
    public bool HasWindowFocus { get; private set; } = true;

    /// <summary>Whether the window lost or gained the player's attention.</summary>
    public event Action<bool>? FocusChanged;

    public void Press(Vector2 at) => queue.Enqueue(new(What.Press, at));

    public void Move(Vector2 to) => queue.Enqueue(new(What.Move, to));

    public void Release(Vector2 at) => queue.Enqueue(new(What.Release, at));

    public void Tap(Vector2 at) => queue.Enqueue(new(What.Tap, at));

    public void Wheel(float notches) => queue.Enqueue(new(What.Wheel, new(0, notches)));

    public void PressKey(Key key) => queue.Enqueue(new(What.KeyDown, default, key));

    public void ReleaseKey(Key key) => queue.Enqueue(new(What.KeyUp, default, key));

    /// <summary>Text as the system composed it.</summary>
    public void Type(string text) => queue.Enqueue(new(What.Text, default, Text: text));

    public void SetTouches(int count) => Touches = count;

    public void SetWindowFocus(bool focused) => queue.Enqueue(new(focused ? What.FocusGained : What.FocusLost, default));

    public bool KeyPressed(Key key) => pressedKeys.Contains(key);

    public bool KeyReleased(Key key) => releasedKeys.Contains(key);

    public void SetFocus(ITyped? target)
    {
        if (Focus == target)
            return;
        var old = Focus;
        Focus = target;
        old?.FocusLost();
    }

    /// <summary>Whether a press here and now is for this control. A quick one isn't for a button that has just come up.</summary>
    public bool IsFor(HitArea control, Vector2 at) => row.Means(control, at);

    /// <summary>Call it when something was asked for that may cost: further taps of the same row don't ask again.</summary>
    public void EndTaps() => row.End();

    internal void RaiseBeforeClick(Button button) => BeforeClick?.Invoke(button);

    internal void RaiseAfterClick(Button button) => AfterClick?.Invoke(button);

    internal void Process()
    {
        // The game never gets a press and a release in one frame, so that nobody misses either.
        while (queue.TryPeek(out var next))
        {
            if (next.What == What.Release && Pressed || next.What == What.Press && Released)
                break;
            queue.Dequeue();
            try
            {
                Handle(next);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    internal void EndFrame()
    {
        Pressed = Released = false;
        trail.Clear();
        taps.Clear();
        pressedKeys.Clear();
        releasedKeys.Clear();
    }

    void Handle(in Happening now)
    {
        switch (now.What)
        {
            case What.Press:
                LetGo();
                Position = pressedAt = now.At;
                trail.Clear();
                trail.Add(now.At);
                Held = true;
                Touches = Math.Max(1, Touches);
                below = world.Drawing.Hit(now.At);
                held = row.Press(below, now.At);
                Pressed = !row.IsLeftOver;
                if (held != null && Matrix3x2.Invert(held.Object.ToWorld, out var toControl))
                    pressedPart = Vector2.Transform(now.At, toControl);
                if (held is not ITyped)
                    SetFocus(null);
                Call(held, static area => area.OnPress());
                break;
            case What.Move:
                Drag(now.At);
                break;
            case What.Release:
                Drag(now.At);
                EndPress(now.At);
                break;
            case What.Tap:
                taps.Add(now.At);
                break;
            case What.Wheel:
                FindDragTarget(world.Drawing.Hit(Position), null)?.Wheel(now.At.Y);
                break;
            case What.KeyDown:
                pressedKeys.Add(now.Key);
                Focus?.KeyTyped(now.Key);
                break;
            case What.KeyUp:
                releasedKeys.Add(now.Key);
                break;
            case What.Text:
                Focus?.TextTyped(now.Text!);
                break;
            case What.FocusGained or What.FocusLost:
                if (now.What == What.FocusLost)
                    LetGo();
                HasWindowFocus = now.What == What.FocusGained;
                FocusChanged?.Invoke(HasWindowFocus);
                break;
        }
    }

    void Drag(Vector2 to)
    {
        var movement = to - Position;
        Position = to;
        trail.Add(to);
        if (!Held || movement == Vector2.Zero)
            return;
        if (row.IsLeftOver && Vector2.Distance(to, pressedAt) >= DragThreshold)
        {
            row.IsLeftOver = false;
            Pressed = true;
            trail.Insert(0, pressedAt);
        }
        if (dragged == null && Vector2.Distance(to, pressedAt) >= DragThreshold)
        {
            dragged = FindDragTarget(below, to - pressedAt);
            dragged?.DragStarted();
            movement = to - pressedAt;
        }
        if (dragged is Component target && !target.Alive())
            dragged = null;
        dragged?.Dragged(movement);
    }

    void EndPress(Vector2 at)
    {
        var (control, isDrag) = (held, dragged != null);
        LetGo();
        if (isDrag || !control.Alive() || !control.Runs || !row.IsSame(control))
            return;
        // A control that is still arriving moves on under a resting finger: it is clicked where it was touched.
        if (Vector2.Distance(at, pressedAt) < DragThreshold)
            at = Vector2.Transform(pressedPart, control.Object.ToWorld);
        if (world.Drawing.Hit(at) == control)
            Call(control, static area => area.OnClick());
    }

    /// <summary>Ends a press without a click. Its release may never come: the window has lost the player, or another one was held meanwhile.</summary>
    void LetGo()
    {
        if (!Held)
            return;
        Held = false;
        Released = true;
        Touches = 0;
        var (control, drag) = (held, dragged);
        below = held = null;
        dragged = null;
        row.Release(isDrag: drag != null);
        if (drag is Component target && target.Alive())
            drag.DragEnded();
        Call(control, static area => area.OnRelease());
    }

    void Call(HitArea? area, Action<HitArea> call)
    {
        if (area.Alive())
            world.Guarded(area, component => call((HitArea)component));
    }

    static IDragTarget? FindDragTarget(HitArea? from, Vector2? movement)
    {
        for (var at = from.Alive() ? from.Object : null; at != null; at = at.Parent)
        {
            if (at.Get<IDragTarget>() is { } target && ((Component)target).Runs && (movement == null || target.TakesDrag(movement.Value)))
                return target;
        }
        return null;
    }

    enum What : byte { Press, Move, Release, Tap, Wheel, KeyDown, KeyUp, Text, FocusLost, FocusGained }

    readonly record struct Happening(What What, Vector2 At, Key Key = default, string? Text = null);
}

/// <summary>Gets typed text and keys while it has the focus.</summary>
public interface ITyped
{
    void TextTyped(string text);

    void KeyTyped(Key key);

    void FocusLost();
}
