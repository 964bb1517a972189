namespace Zuno.Engine;

/// <summary>A control that is on or off; its parts show which.</summary>
public sealed class Toggle : Button
{
    /// <summary>Shown while it is on, and while it is off.</summary>
    public SceneObject? On { get; set; }

    public SceneObject? Off { get; set; }

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Only when the player turned it.</summary>
    [LayoutName("change")]
    public event Action? Changed;

    protected override void OnCreated()
    {
        On ??= Object.Find("On");
        Off ??= Object.Find("Off");
        Show();
    }

    protected internal override void OnClick()
    {
        if (IsEnabled)
            IsOn = !IsOn;
        base.OnClick();
        if (IsEnabled)
            Changed?.Invoke();
    }

    void Show()
    {
        On?.Active = IsOn;
        Off?.Active = !IsOn;
    }
}
