using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A button that does a step when it is pressed, and goes on as long as it is held.</summary>
public sealed class HeldStep(Component owner)
{
    /// <summary>A click counts once, also a slow one.</summary>
    const float ClickSeconds = 0.3f;
    const float RepeatSeconds = 0.1f;

    const string PressState = "BTN_Basic";

    Routine? repeating;

    /// <param name="button">Nods when it is pressed.</param>
    /// <param name="step">False when there is nothing more to do.</param>
    public void Press(Animator? button, Func<bool> step)
    {
        if (repeating is { Running: true })
            return;
        button?.Play(PressState);
        owner.Restart(ref repeating, Repeat(step));
    }

    public void Release() => repeating?.Stop();

    static IEnumerator<Wait> Repeat(Func<bool> step)
    {
        for (var pause = ClickSeconds; step(); pause = RepeatSeconds)
            yield return Wait.Seconds(pause);
    }
}
