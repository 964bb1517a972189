using System.Numerics;

namespace Zuno.Engine;

/// <summary>A bar that the player sets by pressing or dragging on it. Its child "Knob" follows.</summary>
public sealed class Slider : ProgressBar, IDragTarget
{
    HitArea? area;

    /// <summary>The number of equal steps; 0 lets it stand anywhere.</summary>
    public int Steps { get; set; }

    /// <summary>The player's finger is on it.</summary>
    public bool Held { get; private set; }

    /// <summary>Raised only when the value is another one than before.</summary>
    [LayoutName("change")]
    public event Action? Changed;

    public bool TakesDrag(Vector2 movement) => true;

    public void DragStarted() => Follow();

    public void Dragged(Vector2 movement) => Follow();

    public void DragEnded() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        area = Object.GetOrAdd<HitArea>();
        area.Pressed += Hold;
        area.Released += () => Held = false;
        PlaceKnob();
    }

    protected override void ValueChanged()
    {
        // What a layout sets beforehand is no change.
        if (area == null)
            return;
        PlaceKnob();
        Changed?.Invoke();
    }

    void Hold()
    {
        Held = true;
        Follow();
    }

    void PlaceKnob()
    {
        if (Object.Find("Knob") is { } knob)
            knob.Position = knob.Position with { X = area!.Area.X + area.Area.Width * Value };
    }

    void Follow()
    {
        if (area == null || !Matrix3x2.Invert(Object.ToWorld, out var toLocal))
            return;
        var share = (Vector2.Transform(World.Input.Position, toLocal).X - area.Area.X) / area.Area.Width;
        Value = Steps > 0 ? MathF.Round(share * Steps) / Steps : share;
    }
}
