using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Types the text of a label letter by letter. Its lines are there from the start, so that no word jumps.</summary>
public sealed class Typewriter(Component owner)
{
    const float FirstLetterSeconds = 0.5f, LetterSeconds = 0.1f;

    Routine? typing;
    ZNLabel? label;
    Action? typed;

    public bool IsTyping { get; private set; }

    /// <param name="typed">Runs when the whole text shows.</param>
    public void Type(ZNLabel label, Action? typed = null)
    {
        (this.label, this.typed) = (label, typed);
        label.ShownLetters = 0;
        IsTyping = true;
        owner.Restart(ref typing, Type());
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish()
    {
        Stop();
        label?.ShownLetters = int.MaxValue;
        typed?.Invoke();
    }

    /// <summary>Nobody reads on.</summary>
    public void Stop()
    {
        typing?.Stop();
        IsTyping = false;
    }

    IEnumerator<Wait> Type()
    {
        yield return Wait.Seconds(FirstLetterSeconds);
        for (var i = 0; i < label!.LetterCount; i++)
        {
            if (label.IsBlank(i))
                continue;
            label.ShownLetters = i + 1;
            SoundManager.instance.PlaySound("typing");
            yield return Wait.Seconds(LetterSeconds);
        }
        Finish();
    }
}
