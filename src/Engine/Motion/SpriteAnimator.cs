using System.Numerics;

namespace Zuno.Engine;

/// <summary>A picture that plays clips. What a clip does to it comes on top of the place of its object.</summary>
public class SpriteAnimator : SpriteView
{
    LayerPose pose = LayerPose.Rest;
    float time;

    public SpriteClips? Clips { get; set; }

    /// <summary>The clip on show, also after its end.</summary>
    public SpriteClip? Current { get; private set; }

    /// <summary>True until the clip has come to its end; a looping one never does.</summary>
    public bool Playing { get; private set; }

    public bool Paused { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Its clip moves it.</summary>
    protected internal override int? Version => null;

    /// <summary>A clip came to its end.</summary>
    public event Action<SpriteClip>? Completed;

    /// <summary>Waits until the clip on show has ended or given way to another.</summary>
    public Wait End
    {
        get
        {
            var waited = Current;
            return Wait.Until(() => !Playing || Current != waited);
        }
    }

    /// <summary>Plays a clip from its start. False when there is none of that name; then everything stays as it is.</summary>
    public bool Play(string name)
    {
        if (Clips?.Find(name) is not { } clip)
            return false;
        Current = clip;
        (Playing, time) = (true, 0);
        Show();
        return true;
    }

    public void Pause() => Paused = true;

    public void Resume() => Paused = false;

    protected override void OnShown()
    {
        if (Playing)
            time = 0;
    }

    protected override void OnAnimate(float seconds)
    {
        if (!Playing || Paused)
            return;
        var clip = Current!;
        time += seconds * Speed;
        if (clip.Loops && clip.Length > 0)
            time %= clip.Length;
        var over = !clip.Loops && time >= clip.Length;
        time = Math.Min(time, clip.Length);
        Show();
        if (!over)
            return;
        Playing = false;
        Completed?.Invoke(clip);
    }

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) =>
        base.Draw(canvas, pose.Place * toWorld, alpha * pose.Alpha);

    void Show()
    {
        Sprite = Current!.At(time);
        pose = Current.Motion.At(time);
    }
}
