namespace Zuno.Game;

/// <summary>Answers one press at a time, a moment later, so that the button is seen to move. Whoever answers releases it.</summary>
public sealed class ClickGuard
{
    const float AnswerSeconds = 0.3f;

    int answers;

    /// <summary>A button was pressed and is being answered.</summary>
    public bool b_ButtonClicked { get; private set; }

    public void Answer(Action action, float delay = AnswerSeconds)
    {
        if (b_ButtonClicked)
            return;
        b_ButtonClicked = true;
        var (answer, play) = (++answers, GameManager.instance);
        UIManager.instance.DelayOperation(delay, () =>
        {
            // The back key, or a press just before, may have left the screen meanwhile.
            if (b_ButtonClicked && answer == answers && play == GameManager.instance)
                action();
        });
    }

    public void Release() => b_ButtonClicked = false;
}
