using NVorbis;

namespace Zuno.Engine;

/// <summary>One sound or piece of music by its name. It is unpacked beside the game when it is first played.</summary>
public sealed class SoundClip(string name, Func<byte[]> readFile)
{
    float? length;
    Task<int>? buffer;

    public string Name => name;

    /// <summary>Seconds at normal pitch; 0 for a file that can't be read.</summary>
    public float Length => length ??= ReadLength();

    /// <summary>Gives the memory of the unpacked sound back.</summary>
    public void Unload(SoundPlayer player)
    {
        // One that is still being unpacked goes as soon as it is there.
        var unpacked = buffer;
        buffer = null;
        player.StopAll(this, () => unpacked?.ContinueWith(static made => SoundDevice.DeleteBuffer(made.Result),
            TaskContinuationOptions.OnlyOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously));
    }

    /// <summary>The sound in the device's memory; null while it is being unpacked, 0 when it can't be.</summary>
    internal int? Buffer
    {
        get
        {
            buffer ??= Task.Run(Unpack);
            return buffer.IsCompleted ? buffer.IsCompletedSuccessfully ? buffer.Result : 0 : null;
        }
    }

    float ReadLength()
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(readFile()));
            return (float)reader.TotalTime.TotalSeconds;
        }
        catch (Exception error) when (error is InvalidDataException or IOException or ArgumentException)
        {
            Log.Warning($"The sound '{name}' can't be read: {error.Message}");
            return 0;
        }
    }

    int Unpack()
    {
        var (samples, rate) = Decode();
        return SoundDevice.CreateBuffer(samples, rate);
    }

    /// <summary>Both channels get the full level of a sound with one, as the loudness of our files is measured.</summary>
    internal (short[] Samples, int Rate) Decode()
    {
        using var reader = new VorbisReader(new MemoryStream(readFile()));
        var samples = new short[2 * reader.TotalSamples];
        var part = new float[reader.Channels * 8192];
        var filled = 0;
        // The reader never returns from some files when it is asked for more than they hold.
        for (int count; (count = reader.ReadSamples(part, 0, Math.Min(part.Length, (samples.Length - filled) / 2 * reader.Channels))) > 0;)
        {
            for (var i = 0; i < count; i += reader.Channels)
            {
                samples[filled++] = ToShort(part[i]);
                samples[filled++] = ToShort(part[i + reader.Channels - 1]);
            }
        }
        return (samples, reader.SampleRate);
    }

    static short ToShort(float sample) => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
