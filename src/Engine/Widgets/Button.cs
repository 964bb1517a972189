using System.Numerics;

namespace Zuno.Engine;

/// <summary>A control with an ordered list of click actions. What it looks like lies below it; a pressed picture is taken by its name, "…_pressed".</summary>
public class Button : HitArea
{
    const float PressSeconds = 0.06f;
    const float ReleaseSeconds = 0.18f;
    const float LabelDrop = 5;

    bool interactable = true;
    bool down;
    float since = float.PositiveInfinity;
    Vector2 restScale = Vector2.One;
    [NotCopied] Sprite? raised;

    /// <summary>Run in order at a click. The list may be read, changed and shared.</summary>
    [LayoutName("click")]
    public List<Action> Clicks { get; set; } = [];

    /// <summary>False shows the grey form and takes no clicks, but still covers what lies below.</summary>
    public bool IsEnabled
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            LookChanged?.Invoke(this);
        }
    }

    /// <summary>Whether it moves when it is pressed.</summary>
    public bool Moves { get; set; } = true;

    /// <summary>The clip of its click, for the game to play; an empty name is silent, null leaves the choice to the game.</summary>
    public string? Sound { get; set; }

    /// <summary>It costs nothing and starts nothing, but leads on: taps in a row reach one such button after the other.</summary>
    public bool LeadsOn { get; set; }

    /// <summary>It only closes what it stands on: calm taps at one place close one thing after the other.</summary>
    public bool Closes { get; set; }

    /// <summary>It costs something or gives something up, and may come by itself just when the player taps on what was there before: it waits for a longer look.</summary>
    public bool ComesUnasked { get; set; }

    /// <summary>Since when it shows, in real time.</summary>
    [field: NotCopied]
    internal double ShownAt { get; private set; }

    /// <summary>Raised when it turned usable or unusable.</summary>
    public event Action<Button>? LookChanged;

    /// <summary>It means something else from now on, though it was there before.</summary>
    public void ComeAnew() => ShownAt = World.Time.RealNow;

    protected internal override void OnPress()
    {
        base.OnPress();
        if (!IsEnabled)
            return;
        SetDown(true);
    }

    protected internal override void OnRelease()
    {
        base.OnRelease();
        SetDown(false);
    }

    protected internal override void OnClick()
    {
        if (!IsEnabled)
            return;
        base.OnClick();
        World.Input.RaiseBeforeClick(this);
        // A click action may change the list or destroy the button; the others still run.
        foreach (var click in Clicks.ToArray())
            click();
        World.Input.RaiseAfterClick(this);
    }

    protected override void OnShown() => ComeAnew();

    protected override void OnHidden()
    {
        if (since < ReleaseSeconds)
            Object.Scale = restScale;
        since = float.PositiveInfinity;
        SetPicture(false);
        down = false;
    }

    protected override void OnAnimate(float seconds)
    {
        if (since > ReleaseSeconds)
            return;
        since += World.Time.RealStep;
        var to = down ? Math.Min(1, since / PressSeconds) : Math.Min(1, since / ReleaseSeconds);
        Object.Scale = restScale * (down
            ? Vector2.Lerp(Vector2.One, new(1.03f, 0.94f), to)
            : Vector2.Lerp(new(1.03f, 0.94f), Vector2.One, to) + new Vector2(0.05f * MathF.Sin(to * MathF.PI)));
        if (down && to >= 1)
            since = ReleaseSeconds;
    }

    void SetDown(bool now)
    {
        if (down == now)
            return;
        if (now && since > ReleaseSeconds)
            restScale = Object.Scale;
        down = now;
        SetPicture(now);
        if (Moves)
            since = 0;
    }

    void SetPicture(bool pressed)
    {
        if (this.Get<SpriteView>() is not { Atlas: not null } picture)
            return;
        if (pressed && picture.Atlas.Find(picture.SpriteName + "_pressed") is { } lowered)
        {
            raised = picture.Sprite;
            picture.Sprite = lowered;
            MoveContent(-LabelDrop);
        }
        else if (!pressed && raised != null)
        {
            picture.Sprite = raised;
            raised = null;
            MoveContent(LabelDrop);
        }
    }

    void MoveContent(float by)
    {
        foreach (var child in Object.Children)
            child.Position += new Vector2(0, by);
    }
}
