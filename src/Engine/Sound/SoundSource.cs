namespace Zuno.Engine;

/// <summary>Plays one clip, once at a time. Without a sound device it plays all the same, silently.</summary>
public sealed class SoundSource
{
    readonly SoundPlayer player;
    SoundDevice.Voice? voice;
    float delay;
    float position;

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

    /// <summary>Seconds from the start of the clip.</summary>
    public float Position
    {
        get => voice?.Position ?? position;
        set
        {
            position = value;
            if (voice != null)
                voice.Position = value;
        }
    }

    /// <summary>Plays from the start, also when it is playing already.</summary>
    public void Play(float delay = 0)
    {
        Stop();
        this.delay = delay;
        Playing = true;
        player.Started(this);
        if (delay <= 0)
            TryStart();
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
    }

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
        if (Clip.Buffer is not { } buffer)
            return true;
        if (buffer == 0)
            return false;
        voice = device.CreateVoice(buffer);
        Tell();
        voice.Position = position;
        voice.Play();
        return true;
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

    void Tell() => voice?.Set(Volume, Pitch, Loops);
}
