using System.Numerics;

namespace Zuno.Engine;

/// <summary>An area that takes the pointer. Without handlers it keeps touches from what lies below.</summary>
public class HitArea : Ordered
{
    /// <summary>Its own size; (0, 0) takes that of the widget on the same object.</summary>
    public Vector2 Size { get; set; }

    public Vector2 Offset { get; set; }

    public event Action? Pressed;

    /// <summary>Comes for every press, wherever the pointer is by then.</summary>
    public event Action? Released;

    /// <summary>Pressed and released on it, without a drag that something else took over.</summary>
    public event Action? Clicked;

    /// <summary>Somebody wants to know of presses.</summary>
    public bool HasHandlers => Pressed != null || Released != null || Clicked != null;

    public Rect Area
    {
        get
        {
            if (Size == Vector2.Zero && this.Get<Widget>() is { } widget)
                return widget.Area;
            return Rect.Around(Offset, Size);
        }
    }

    /// <summary>Its middle on the screen.</summary>
    public Vector2 Middle => Vector2.Transform(Area.Center, Object.ToWorld);

    /// <summary>Whether the point on the screen lies on it.</summary>
    public virtual bool Covers(Vector2 point)
    {
        if (!Matrix3x2.Invert(Object.ToWorld, out var toLocal))
            return false;
        return Area.Contains(Vector2.Transform(point, toLocal));
    }

    protected internal virtual void OnPress() => Pressed?.Invoke();

    protected internal virtual void OnRelease() => Released?.Invoke();

    protected internal virtual void OnClick() => Clicked?.Invoke();
}

/// <summary>Takes over the pointer once it is dragged on it or on something that lies in it. A screen whose pages are turned by swipes is one:
/// if it read the pointer itself, a list on a page would turn the pages while it is scrolled.</summary>
public interface IDragTarget
{
    /// <summary>Whether it wants a drag that begins with this movement.</summary>
    bool TakesDrag(Vector2 movement);

    void DragStarted();

    void Dragged(Vector2 movement);

    void DragEnded();

    /// <summary>The wheel turned over it, in notches; up is positive.</summary>
    void Wheel(float notches) { }
}
