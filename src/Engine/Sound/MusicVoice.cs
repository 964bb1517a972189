using SkiaSharp;

namespace Zuno.Engine;

/// <summary>A piece of music that is unpacked while it plays, some seconds ahead. All of it at once would take ten megabytes and more.</summary>
sealed class MusicVoice : Voice
{
    const int PartsAhead = 8;
    const float PartSeconds = 0.4f;
    static readonly TimeSpan untilNextLook = TimeSpan.FromMilliseconds(200);

    readonly Lock door = new();
    readonly Queue<(float From, float Seconds)> parts = []; // as the device has them
    float? jump;
    bool loops, playing, atEnd, released;

    public MusicVoice(SoundDevice device, Func<SKData> readFile) : base(device, buffer: 0) => Task.Run(() => Feed(readFile));

    public override bool Ended
    {
        get
        {
            lock (door)
                return atEnd && State != OpenAl.Playing;
        }
    }

    public override float Position
    {
        get
        {
            lock (door)
            {
                var passed = base.Position;
                foreach (var (from, seconds) in parts)
                {
                    if (passed < seconds)
                        return from + passed;
                    passed -= seconds;
                }
                return jump ?? 0;
            }
        }
        set
        {
            lock (door)
            {
                jump = value;
                OpenAl.alSourceStop(Source);
                TakePlayed();
            }
        }
    }

    public override void Set(float volume, float pitch, bool loops)
    {
        this.loops = loops;
        base.Set(volume, pitch, loops: false);
    }

    public override void Play()
    {
        lock (door)
        {
            playing = true;
            if (parts.Count > 0)
                base.Play();
        }
    }

    public override void Pause()
    {
        lock (door)
        {
            playing = false;
            base.Pause();
        }
    }

    public override void Release()
    {
        lock (door)
        {
            released = true;
            OpenAl.alSourceStop(Source);
            TakePlayed();
            base.Release();
        }
    }

    async Task Feed(Func<SKData> readFile)
    {
        try
        {
            using var reader = new SoundReader(readFile());
            var samples = new short[2 * (int)(reader.Rate * PartSeconds)];
            for (; !released; await Task.Delay(untilNextLook))
            {
                while (WantsMore(out var place))
                {
                    if (place != null)
                        reader.GoTo(place.Value);
                    var from = reader.Position;
                    Add(samples.AsSpan(0, reader.Read(samples)), from, reader.Rate);
                }
            }
        }
        catch (Exception error) when (error is InvalidDataException or IOException or ArgumentException)
        {
            Log.Warning($"The music ends early: {error.Message}");
            atEnd = true;
        }
    }

    /// <param name="place">Where to go on; null when that is where the last part ended.</param>
    bool WantsMore(out float? place)
    {
        lock (door)
        {
            place = null;
            // A device that is gone swallows all that it gets at once.
            if (released || !Device.IsConnected)
                return false;
            TakePlayed();
            place = jump ?? (atEnd && loops ? 0 : null);
            if (place == null)
                return !atEnd && parts.Count < PartsAhead;
            (jump, atEnd) = (null, false);
            return true;
        }
    }

    void Add(ReadOnlySpan<short> samples, float from, int rate)
    {
        lock (door)
        {
            if (released || jump != null)
                return;
            atEnd = samples.IsEmpty;
            if (atEnd)
                return;
            OpenAl.alSourceQueueBuffers(Source, 1, SoundDevice.CreateBuffer(samples, rate));
            parts.Enqueue((from, samples.Length / 2f / rate));
            // It may have waited for this part.
            if (playing && State != OpenAl.Playing)
                base.Play();
        }
    }

    void TakePlayed()
    {
        OpenAl.alGetSourcei(Source, OpenAl.BuffersProcessed, out var played);
        for (; played > 0; played--)
        {
            OpenAl.alSourceUnqueueBuffers(Source, 1, out var buffer);
            SoundDevice.DeleteBuffer(buffer);
            parts.Dequeue();
        }
    }
}
