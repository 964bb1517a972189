using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A friend who looks over the upper edge of a window, with both paws on it.</summary>
public sealed class PeekingFriend : Component
{
    public FigureView figure;
    public SpriteView pawL;
    public SpriteView pawR;

    /// <summary>Whoever it is unless <see cref="Come"/> says another: two letters, or "any".</summary>
    public string Who { get; set; } = "any";

    /// <summary>The animation that plays.</summary>
    public string Mood { get; set; } = "PEEK";

    public void Come(string who, string mood = "PEEK")
    {
        (Who, Mood) = (who, mood);
        Show();
    }

    protected override void OnShown() => Show();

    void Show()
    {
        var who = Who == "any" ? Friends.Any() : Who;
        figure.Character = who;
        figure.Play(Mood, loop: true);
        pawL.SpriteName = pawR.SpriteName = "paw_" + who;
    }
}
