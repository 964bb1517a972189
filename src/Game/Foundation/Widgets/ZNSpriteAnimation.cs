using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows the pictures of a sequence one after another on the sprite beside it.</summary>
public sealed class ZNSpriteAnimation : Component
{
    readonly Dictionary<string, List<string>> frameDic = [];
    List<string>? frameNames;
    SpriteView? sprite;
    Action? callBackAnimEnd;
    float sinceFrame;
    bool loop;

    public int frameIndex { get; set; }

    /// <summary>Pictures a second. Less than 0 plays backwards, 0 holds the picture.</summary>
    public int framesPerSecond { get; set; } = 20;

    /// <summary>Goes on in real time while the game's time stands still.</summary>
    public bool ignoreTimeScale { get; set; } = true;

    public bool isPlaying => Enabled;

    /// <summary>Registers the pictures "{key}_00", "{key}_01" and so on. A key that is there already stays as it is.</summary>
    public void AddSpriteNames(string animKey, int maxFrame, string frameFormat = "D2") =>
        AddSpriteNames(animKey, [.. Enumerable.Range(0, maxFrame).Select(frame => $"{animKey}_{frame.ToString(frameFormat)}")]);

    public void AddSpriteNames(string animKey, List<string> names) => frameDic.TryAdd(animKey, names);

    public void SetAtlas(string atlas) => this.Get<SpriteView>()?.Atlas = World.Resources.FindAtlas(atlas);

    /// <param name="animEnd">Called when a sequence that isn't repeated has ended.</param>
    public void Play(string animKey, bool loop = false, Action? animEnd = null)
    {
        frameNames = null;
        if (!frameDic.TryGetValue(animKey, out var names))
            return;
        frameNames = names;
        callBackAnimEnd = animEnd;
        this.loop = loop;
        frameIndex = framesPerSecond < 0 && !loop && !Enabled ? Math.Max(0, names.Count - 1) : 0;
        Enabled = true;
        Show();
    }

    /// <summary>Keeps the picture on show.</summary>
    public void Pause() => Enabled = false;

    public void ResetToBeginning()
    {
        frameIndex = 0;
        Show();
    }

    protected override void OnAnimate(float seconds)
    {
        if (frameNames == null)
        {
            Enabled = false;
            return;
        }
        if (framesPerSecond == 0)
            return;
        sinceFrame += ignoreTimeScale ? World.Time.RealStep : seconds;
        if (sinceFrame <= 1f / Math.Abs(framesPerSecond))
            return;
        var next = frameIndex + Math.Sign(framesPerSecond);
        if (loop || next >= 0 && next < frameNames.Count)
        {
            frameIndex = (next + frameNames.Count) % Math.Max(1, frameNames.Count);
            Show();
            return;
        }
        Enabled = false;
        callBackAnimEnd?.Invoke();
    }

    void Show()
    {
        sinceFrame = 0;
        sprite ??= this.Get<SpriteView>();
        if (sprite == null || frameNames is not { Count: > 0 })
            Enabled = false;
        else
            sprite.SpriteName = frameNames[frameIndex];
    }
}
