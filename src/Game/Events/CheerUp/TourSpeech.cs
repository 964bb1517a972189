using Zuno.Engine;

namespace Zuno.Game;

/// <summary>GIMO says something, letter by letter. The box is as high as the text needs.</summary>
public sealed class TourSpeech : Component
{
    const float FirstLetterSeconds = 0.5f, LetterSeconds = 0.1f;
    const float Width = 500, LineHeight = 30, Height = 100, HeightWithButtons = 200;

    public ZNLabel m_text;
    public SpriteView m_bg, m_speaker;

    Routine? typing;
    Action? said;

    public bool IsTyping { get; private set; }

    /// <summary>Buttons stand below the text.</summary>
    public bool HasButtons { get; set; }

    /// <param name="said">Runs when the whole text shows.</param>
    public void Say(string key, string picture, Action? said = null)
    {
        Object.Active = true;
        this.said = said;
        m_speaker.SpriteName = picture;
        m_text.SetKey(key);
        m_text.ShownLetters = 0;
        m_bg.Size = new(Width, LineHeight * m_text.Printed.Count(static letter => letter == '\n') + (HasButtons ? HeightWithButtons : Height));
        IsTyping = true;
        this.Restart(ref typing, Type(m_text.Printed));
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish()
    {
        typing?.Stop();
        IsTyping = false;
        m_text.ShownLetters = int.MaxValue;
        said?.Invoke();
    }

    IEnumerator<Wait> Type(string text)
    {
        yield return Wait.Seconds(FirstLetterSeconds);
        for (var i = 0; i < text.Length; i++)
        {
            if (char.IsWhiteSpace(text[i]))
                continue;
            m_text.ShownLetters = i + 1;
            SoundManager.instance.PlaySound("typing");
            yield return Wait.Seconds(LetterSeconds);
        }
        Finish();
    }
}
