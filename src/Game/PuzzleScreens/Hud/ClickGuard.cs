namespace Zuno.Game;

/// <summary>Answers one press at a time, a moment later, so that the button is seen to move. Whoever answers releases it.</summary>
public sealed class ClickGuard
{
    const float AnswerSeconds = 0.3f;

    /// <summary>A button was pressed and is being answered.</summary>
    public bool b_ButtonClicked { get; private set; }

    public void Answer(Action action, float delay = AnswerSeconds)
    {
        if (b_ButtonClicked)
            return;
        b_ButtonClicked = true;
        UIManager.instance.DelayOperation(delay, action);
    }

    public void Release() => b_ButtonClicked = false;
}
