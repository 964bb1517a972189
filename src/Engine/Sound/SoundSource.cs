namespace Zuno.Engine;

/// <summary>Plays one clip, once at a time. Without a sound device it plays all the same, silently.</summary>
public sealed class SoundSource
{
    /// <summary>A new scene begins with a long frame, which must not end a sound at once.</summary>
    const float LongestFadeStepSeconds = 0.03f;

    readonly SoundPlayer player;
    Voice? voice;
    float delay;
    float position;

    /// <summary>The share of the volume that is heard, and how it changes in a second.</summary>
    float level = 1, fade;
    Action? ended;

    internal SoundSource(SoundPlayer player, SoundClip clip)
    {
        this.player = player;
        Clip = clip;
    }

    public SoundClip Clip { get; }

    /// <summary>0 to 1.</summary>
    public float Volume { get; set => SetAndTell(ref field, value); } = 1;

    /// <summary>1 is as recorded, 2 an octave higher and twice as fast.</summary>
    public float Pitch { get; set => SetAndTell(ref field, value); } = 1;

    public bool Loops { get; set => SetAndTell(ref field, value); }

    /// <summary>From the start of its delay to its end, pauses left out.</summary>
    public bool Playing { get; private set; }

    public bool Paused { get; private set; }

    /// <summary>Playing, and its delay is over.</summary>
    internal bool Sounding => Playing && delay <= 0;

    /// <summary>The volume with which it is heard just now.</summary>
    internal float HeardVolume => Volume * level;

    /// <summary>The end of a sound that has been stopped already.</summary>
    internal bool FadesAway => fade < 0;

    /// <summary>Seconds from the start of the clip.</summary>
    public float Position
    {
        get => voice?.Position ?? position;
        set
        {
            position = value;
            voice?.Position = value;
        }
    }

    /// <summary>Plays from the start, also when it is playing already.</summary>
    public void Play(float delay = 0)
    {
        Stop();
        this.delay = delay;
        (level, fade) = (1, 0);
        Playing = true;
        player.Started(this);
        if (delay <= 0)
            TryStart();
    }

    /// <summary>From silence to its volume, from where it plays now.</summary>
    public void FadeIn(float seconds)
    {
        (level, fade) = (0, 1 / seconds);
        Tell();
    }

    /// <summary>What is heard now dies away by itself; the source is free to stop, to wait or to play anew.</summary>
    public void FadeAway(float seconds)
    {
        // A clip that is still being unpacked isn't heard yet.
        if (!Sounding || voice == null && !player.Silent)
            return;
        position = Position;
        player.Started(new SoundSource(player, Clip)
        {
            Volume = Volume, Pitch = Pitch, Loops = Loops,
            Playing = true, voice = voice, position = position, level = level, fade = -1 / seconds,
        });
        voice = null;
    }

    public void Pause()
    {
        if (!Playing)
            return;
        (Playing, Paused) = (false, true);
        voice?.Pause();
    }

    /// <summary>Goes on where it was paused.</summary>
    public void Resume()
    {
        if (!Paused)
            return;
        (Playing, Paused) = (true, false);
        player.Started(this);
        voice?.Play();
    }

    public void Stop()
    {
        Playing = Paused = false;
        position = 0;
        voice?.Release();
        voice = null;
        ended?.Invoke();
        ended = null;
    }

    /// <summary>Called once, when it stops.</summary>
    internal void AtEnd(Action action) => ended += action;

    /// <summary>Moves its clock on. Returns false once it has nothing more to do.</summary>
    internal bool Advance(float seconds)
    {
        if (!Playing)
            return false;
        if (delay > 0)
        {
            delay -= seconds;
            return true;
        }
        if (fade != 0 && !Fade(seconds))
            return false;
        if (voice == null && TryStart())
            return true;
        if (voice != null ? voice.Ended : Ends(seconds))
            Stop();
        return Playing;
    }

    /// <summary>Starts it on the device, or waits for device and clip. Returns false when it will never be heard.</summary>
    bool TryStart()
    {
        if (player.Device is not { } device)
            return !player.Silent;
        if (!Clip.IsReady)
            return true;
        voice = Clip.CreateVoice(device);
        if (voice == null)
            return false;
        Tell();
        voice.Position = position;
        voice.Play();
        return true;
    }

    /// <summary>Returns false when nothing is heard any more.</summary>
    bool Fade(float seconds)
    {
        level += fade * Math.Min(seconds, LongestFadeStepSeconds);
        if (level >= 1)
            (level, fade) = (1, 0);
        else if (level <= 0)
            Stop();
        Tell();
        return Playing;
    }

    bool Ends(float seconds)
    {
        position += seconds * Pitch;
        if (position < Clip.Length)
            return false;
        if (!Loops || Clip.Length <= 0)
            return true;
        position %= Clip.Length;
        return false;
    }

    void SetAndTell<T>(ref T field, T value)
    {
        field = value;
        Tell();
    }

    void Tell() => voice?.Set(HeardVolume, Pitch, Loops);
}
