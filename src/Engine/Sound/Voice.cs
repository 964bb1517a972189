namespace Zuno.Engine;

/// <summary>A sound that the device is playing.</summary>
class Voice
{
    /// <param name="buffer">The unpacked sound; 0 when its parts follow.</param>
    public Voice(SoundDevice device, int buffer)
    {
        Device = device;
        Source = device.TakeSource();
        OpenAl.alSourcei(Source, OpenAl.Buffer, buffer);
        OpenAl.alSourcei(Source, OpenAl.DirectChannels, 1);
    }

    public virtual bool Ended => State == OpenAl.Stopped;

    public virtual float Position
    {
        get
        {
            OpenAl.alGetSourcef(Source, OpenAl.SecondOffset, out var seconds);
            return seconds;
        }
        set => OpenAl.alSourcef(Source, OpenAl.SecondOffset, value);
    }

    protected SoundDevice Device { get; }

    protected int Source { get; }

    protected int State
    {
        get
        {
            OpenAl.alGetSourcei(Source, OpenAl.SourceState, out var state);
            return state;
        }
    }

    public virtual void Set(float volume, float pitch, bool loops)
    {
        OpenAl.alSourcef(Source, OpenAl.Gain, Math.Clamp(volume, 0, 1));
        OpenAl.alSourcef(Source, OpenAl.Pitch, Math.Clamp(pitch, 0.1f, 10));
        OpenAl.alSourcei(Source, OpenAl.Looping, loops ? 1 : 0);
    }

    public virtual void Play() => OpenAl.alSourcePlay(Source);

    public virtual void Pause() => OpenAl.alSourcePause(Source);

    /// <summary>Silences it and gives its place to the next sound.</summary>
    public virtual void Release()
    {
        OpenAl.alSourceStop(Source);
        OpenAl.alSourcei(Source, OpenAl.Buffer, 0);
        Device.GiveBack(Source);
    }
}
