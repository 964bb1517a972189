namespace Zuno.Game;

/// <summary>A button that answers as soon as it is touched, not when it is let go.</summary>
public sealed class QuickButton : ZNButton
{
    protected override void OnPress()
    {
        base.OnPress();
        base.OnClick();
    }

    protected override void OnClick() { }
}
