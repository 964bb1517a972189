using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What friends say in bubbles: letter by letter, in a bubble as high as its text. Soon a sign on its edge tells that a tap leads on.</summary>
/// <param name="owner">Runs the steps.</param>
/// <param name="next">That sign.</param>
sealed class SpeechBubble(Component owner, SceneObject next)
{
    const float NextSeconds = 0.7f;
    const int Edges = 40;
    const float TextDrop = 28;
    const float NextInset = 39, NextRise = -6;

    readonly Typewriter typewriter = new(owner);
    Routine? invitation;

    public bool IsTyping => typewriter.IsTyping;

    /// <summary>Shows the whole text at once.</summary>
    public void Finish() => typewriter.Finish();

    /// <param name="bubble">A picture that stands on its lower edge, with the label "text" in it.</param>
    /// <param name="isLeft">The friend stands on the left, the sign then on the right.</param>
    /// <param name="isLeadingOn">A tap leads on.</param>
    public void Write(string text, SceneObject bubble, bool isLeft, bool isLeadingOn = true)
    {
        var label = bubble.Find("text")!.Get<ZNLabel>()!;
        var background = bubble.Get<SpriteView>()!;
        label.SetLiteral(text);
        background.Size = background.Size with { Y = (int)label.PrintedArea.Height + Edges };
        label.Object.Position = label.Object.Position with { Y = background.Size.Y - TextDrop };
        typewriter.Type(label);
        Silence();
        if (!isLeadingOn)
            return;
        next.SetParent(bubble);
        var edge = background.Size.X / 2 - NextInset;
        next.Position = new(isLeft ? edge : -edge, NextRise);
        owner.Restart(ref invitation, showNext());
    }

    /// <summary>A tap leads nowhere now.</summary>
    public void Silence()
    {
        invitation?.Stop();
        next.Active = false;
    }

    IEnumerator<Wait> showNext()
    {
        yield return Wait.Seconds(NextSeconds);
        next.Active = true;
        next.Get<AlphaTween>()!.Restart();
    }
}
