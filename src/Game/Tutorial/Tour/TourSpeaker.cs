using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The player's friend with a speech. It lies where it covers nothing that is to be pressed.</summary>
public sealed class TourSpeaker : Component
{
    const int LineHeight = 30, Edges = 70;
    const float NextDrop = 10;

    /// <summary>Where it may lie, the best place first, and how far it reaches from there.</summary>
    static readonly float[] places = [70, -340, 330];
    const float Up = 190, Down = 130;

    /// <summary>Of a larger control only the middle has to be free.</summary>
    const float MostHeight = 320;

    static readonly Dictionary<string, string> speakers = new()
    {
        ["QJ"] = "tutorial_woble",
        ["QD"] = "tutorial_dramp",
        ["QX"] = "tutorial_pumo",
        ["QW"] = "tutorial_kavu",
        ["QZ"] = "tutorial_qz",
        ["QF"] = "tutorial_nibbet",
        ["QY"] = "tutorial_fizzo",
    };

    public SceneObject m_nextObj;
    public SpriteView m_textBGSprite, m_charSprite;
    public ZNLabel m_speechLabel;

    Typewriter typewriter = null!;

    /// <param name="control">What the player has to press; without it a tap leads on.</param>
    /// <param name="place">Its height; it finds one when left out.</param>
    public void Say(string key, SceneObject? control, float? place)
    {
        // It comes anew with each speech.
        Object.Active = false;
        Object.Active = key != "";
        if (key == "")
            return;
        if (speakers.TryGetValue(MasterData.instance.GetCharType(GlobalDataManager.UserData.userCharCode), out var speaker))
            m_charSprite.SpriteName = speaker;
        m_speechLabel.SetKey(key);
        var height = LineHeight * m_speechLabel.LineCount + Edges;
        m_textBGSprite.Size = m_textBGSprite.Size with { Y = height };
        m_nextObj.Active = control == null;
        m_nextObj.Position = m_nextObj.Position with { Y = NextDrop - height };
        Object.Position = Object.Position with { Y = place ?? Array.Find(places, free => !Covers(free, control?.GetBelow<HitArea>())) };
        typewriter.Type(m_speechLabel);
    }

    /// <summary>Shows the whole text. False when it did already.</summary>
    public bool Finish()
    {
        var isTyping = Object.ActiveInHierarchy && typewriter.IsTyping;
        if (isTyping)
            typewriter.Finish();
        return isTyping;
    }

    protected override void OnCreated() => typewriter = new(this);

    static bool Covers(float place, HitArea? control)
    {
        if (control == null)
            return false;
        var (middle, half) = (control.Object.WorldPosition.Y, MathF.Min(control.Area.Size.Y, MostHeight) / 2);
        return middle - half < place + Up && middle + half > place - Down;
    }
}
