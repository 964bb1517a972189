namespace Zuno.Engine;

/// <summary>Makes the sources of sounds and keeps their clocks. This plain form, for runs without sound, only counts the time.</summary>
public sealed class SoundPlayer : IDisposable
{
    const float FadeInSeconds = 1, FadeOutSeconds = 0.25f;

    readonly List<SoundSource> active = [];
    readonly Task<SoundDevice?>? opening;
    float loudness = 1;

    public SoundPlayer() { }

    SoundPlayer(Task<SoundDevice?> opening) => this.opening = opening;

    /// <summary>Takes down what a run without a device plays.</summary>
    public SoundRecording? Recording { get; set; }

    /// <summary>False while the player has put the window away: all sounds go on, but in silence.</summary>
    public bool IsHeard { get; set; } = true;

    /// <summary>True when nothing will ever be heard.</summary>
    internal bool Silent => opening == null || opening.IsCompleted && opening.Result == null;

    /// <summary>Null while it is being opened, and without one.</summary>
    internal SoundDevice? Device => opening is { IsCompleted: true } ? opening.Result : null;

    /// <summary>Opens the system's sound device beside the game. A machine without one stays silent.</summary>
    public static SoundPlayer OnDevice() => new(Task.Run(SoundDevice.Open));

    public SoundSource Add(SoundClip clip) => new(this, clip);

    /// <summary>Called once a frame with the real seconds that have passed.</summary>
    public void Advance(float seconds)
    {
        if (Device != null && loudness != (IsHeard ? 1 : 0))
        {
            loudness = Math.Clamp(loudness + (IsHeard ? seconds / FadeInSeconds : -seconds / FadeOutSeconds), 0, 1);
            OpenAl.alListenerf(OpenAl.Gain, loudness);
        }
        Recording?.Begin(seconds);
        for (var i = active.Count - 1; i >= 0; i--)
        {
            if (active[i].Sounding)
                Recording?.Add(active[i]);
            if (!active[i].Advance(seconds))
                active.RemoveAt(i);
        }
        Recording?.End();
    }

    public void Dispose()
    {
        foreach (var source in active)
            source.Stop();
        active.Clear();
        opening?.Result?.Dispose();
    }

    internal void Started(SoundSource source)
    {
        if (!active.Contains(source))
            active.Add(source);
    }

    /// <summary>Stops the clip, but for the end that fades away already. Then its memory is free.</summary>
    internal void StopAll(SoundClip clip, Action free)
    {
        SoundSource? last = null;
        foreach (var source in active)
        {
            if (source.Clip != clip)
                continue;
            if (source.FadesAway)
                last = source;
            else
                source.Stop();
        }
        if (last == null)
            free();
        else
            last.AtEnd(free);
    }
}
