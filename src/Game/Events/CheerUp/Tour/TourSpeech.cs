using Zuno.Engine;

namespace Zuno.Game;

/// <summary>GIMO says something, letter by letter. The box is as high as the text needs.</summary>
public sealed class TourSpeech : Component
{
    const float Width = 500, LineHeight = 30, Height = 100, HeightWithButtons = 200;

    public ZNLabel m_text;
    public SpriteView m_bg, m_speaker;

    Typewriter typewriter = null!;

    public bool IsTyping => typewriter.IsTyping;

    /// <summary>Buttons stand below the text.</summary>
    public bool HasButtons { get; set; }

    /// <param name="said">Runs when the whole text shows.</param>
    public void Say(string key, string picture, Action? said = null)
    {
        Object.Active = true;
        m_speaker.SpriteName = picture;
        m_text.SetKey(key);
        m_bg.Size = new(Width, LineHeight * m_text.Printed.Count(static letter => letter == '\n') + (HasButtons ? HeightWithButtons : Height));
        typewriter.Type(m_text, said);
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish() => typewriter.Finish();

    protected override void OnCreated() => typewriter = new(this);
}
