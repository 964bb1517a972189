using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Passes on what the clip of the animator beside it calls at its end.</summary>
public sealed class AnimationEvent : Component
{
    Action? animationEndAction;

    public void setAnimationEndAction(Action action) => animationEndAction = action;

    public void onAnimationEnd() => animationEndAction?.Invoke();
}
