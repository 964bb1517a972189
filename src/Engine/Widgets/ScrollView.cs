using System.Numerics;

namespace Zuno.Engine;

/// <summary>Moves its panel under the finger, with momentum and a soft edge. The panel's clip window stays in place.</summary>
public sealed class ScrollView : Component, IDragTarget
{
    const float EdgePull = 0.4f;
    const float SpringSeconds = 0.12f;
    const float WheelStep = 90;
    const float StopSpeed = 8;

    Panel? panel;
    Vector2 speed;
    Vector2 rest;
    bool held;
    Vector2? target;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>How far a fling carries; 35 is a short one, 100 a long one.</summary>
    public float MomentumAmount { get; set; } = 35;

    /// <summary>A list that grows upwards rests at its lower end.</summary>
    public bool FromBottom { get; set; }

    /// <summary>What the content covers at rest, where someone knows it. Otherwise it is measured from its widgets.</summary>
    public Rect? Content { get; set; }

    /// <summary>Optional; shows which part is seen. A <see cref="Slider"/> can be dragged to another one.</summary>
    public ProgressBar? Bar { get; set; }

    public Panel Panel => panel ??= this.Get<Panel>() ?? throw new InvalidOperationException($"'{Object}' scrolls a panel that it doesn't have");

    /// <summary>How far the content has moved from its rest, in design units.</summary>
    public Vector2 Offset
    {
        get => Object.Position - rest;
        set
        {
            Object.Position = rest + value;
            Panel.ClipOffset = -value;
        }
    }

    public bool Moving => held || speed != Vector2.Zero || target != null;

    /// <summary>The farthest offsets at which the content still fills the window.</summary>
    public (Vector2 Least, Vector2 Most) Range
    {
        get
        {
            var content = Content ?? ContentArea();
            var view = Rect.Around(Panel.ClipCenter, Panel.ClipSize);
            var high = MathF.Max(0, view.Y - content.Y);
            var low = MathF.Min(0, view.Top - content.Top);
            var right = MathF.Max(0, view.X - content.X);
            var left = MathF.Min(0, view.Right - content.Right);
            // A content shorter than the window stays at its beginning.
            if (content.Height <= view.Height)
                high = low = 0;
            if (content.Width <= view.Width)
                left = right = 0;
            return (new(left, FromBottom ? low : MathF.Min(low, 0)), new(right, FromBottom ? 0 : high));
        }
    }

    /// <summary>How much of the content lies below the window.</summary>
    public float HiddenBelow => Range.Most.Y - Offset.Y;

    /// <summary>Stops any movement where it is.</summary>
    public void Stop()
    {
        speed = Vector2.Zero;
        target = null;
    }

    /// <summary>Back to the beginning at once.</summary>
    public void ResetPosition()
    {
        Stop();
        Offset = Vector2.Zero;
    }

    /// <summary>Glides to an offset, or to the nearest possible one.</summary>
    public void ScrollTo(Vector2 offset)
    {
        speed = Vector2.Zero;
        var (least, most) = Range;
        target = Vector2.Clamp(offset, least, most);
    }

    public bool TakesDrag(Vector2 movement) =>
        Horizontal && Vertical || (MathF.Abs(movement.X) > MathF.Abs(movement.Y) ? Horizontal : Vertical);

    public void DragStarted()
    {
        Stop();
        held = true;
    }

    public void Dragged(Vector2 movement)
    {
        movement *= new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
        var (least, most) = Range;
        var next = Offset + movement;
        if (next != Vector2.Clamp(next, least, most))
            movement *= EdgePull;
        Offset += movement;
        var seconds = MathF.Max(World.Time.RealStep, 1 / 120f);
        speed = Vector2.Lerp(speed, movement / seconds, 0.5f);
    }

    public void DragEnded() => held = false;

    public void Wheel(float notches) => ScrollTo((target ?? Offset) - new Vector2(Vertical ? 0 : notches, Vertical ? notches : 0) * WheelStep);

    protected override void OnCreated() => rest = Object.Position + Panel.ClipOffset;

    protected override void OnAnimate(float seconds)
    {
        var step = World.Time.RealStep;
        if (!held && step > 0)
            Glide(step);
        if (Bar != null)
            FollowBar(Bar);
    }

    void FollowBar(ProgressBar bar)
    {
        var (least, most) = Range;
        var way = most.Y - least.Y;
        if (bar is Slider { Held: true })
        {
            Stop();
            Offset = Offset with { Y = least.Y + way * bar.Value };
            return;
        }
        bar.Value = way > 0 ? (Offset.Y - least.Y) / way : 0;
    }

    void Glide(float step)
    {
        var offset = Offset;
        // At its beginning a content of any size rests.
        if (offset == Vector2.Zero && !Moving)
            return;
        var (least, most) = Range;
        var inside = Vector2.Clamp(offset, least, most);
        if (offset != inside)
        {
            speed = Vector2.Zero;
            target = inside;
        }
        if (target is { } to)
        {
            var next = Vector2.Lerp(offset, to, 1 - MathF.Exp(-step / SpringSeconds * 2.5f));
            var there = Vector2.DistanceSquared(next, to) < 0.05f;
            Offset = there ? to : next;
            if (there)
                target = null;
            return;
        }
        if (speed == Vector2.Zero)
            return;
        Offset += speed * step;
        speed *= MathF.Exp(-step * 100 / MathF.Max(10, MomentumAmount));
        if (speed.LengthSquared() < StopSpeed * StopSpeed)
            speed = Vector2.Zero;
    }

    /// <summary>What all active widgets below cover, in the space in which the panel moves, at rest.</summary>
    Rect ContentArea()
    {
        var area = default(Rect?);
        for (var i = 0; i < Object.Children.Count; i++)
            CoveredArea.Add(Object.Children[i], ref area);
        return area ?? Rect.Around(Panel.ClipCenter, Vector2.Zero);
    }
}
