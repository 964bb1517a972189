using NVorbis;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Unpacks a sound file, part by part. Both channels get the full level of a sound with one, as the loudness of our files is measured.</summary>
sealed class SoundReader(SKData file) : IDisposable
{
    const int FramesAtOnce = 8192;

    VorbisReader reader = new(file.AsStream());
    float[] part = [];

    public int Rate => reader.SampleRate;

    /// <summary>The number of all samples, those of both channels.</summary>
    public int Length => (int)(2 * reader.TotalSamples);

    public float Seconds => (float)reader.TotalTime.TotalSeconds;

    /// <summary>The seconds before the next part.</summary>
    public float Position => reader.SamplePosition / (float)Rate;

    /// <summary>Goes on from there. The reader's own way to a place never ends in some files.</summary>
    public void GoTo(float seconds)
    {
        reader.Dispose();
        reader = new(file.AsStream());
        var skipped = new short[2 * FramesAtOnce];
        for (var left = 2 * (int)(seconds * Rate); left > 0;)
        {
            var count = Read(skipped.AsSpan(0, Math.Min(left, skipped.Length)));
            if (count == 0)
                return;
            left -= count;
        }
    }

    /// <summary>Fills as much as there still is, and tells how much.</summary>
    public int Read(Span<short> samples)
    {
        part = part.Length > 0 ? part : new float[reader.Channels * FramesAtOnce];
        // The reader never returns from some files when it is asked for more than they hold.
        var wanted = (int)Math.Min(samples.Length, 2 * (reader.TotalSamples - reader.SamplePosition));
        var filled = 0;
        for (int count; (count = reader.ReadSamples(part, 0, Math.Min(part.Length, (wanted - filled) / 2 * reader.Channels))) > 0;)
        {
            for (var i = 0; i < count; i += reader.Channels)
            {
                samples[filled++] = ToShort(part[i]);
                samples[filled++] = ToShort(part[i + reader.Channels - 1]);
            }
        }
        return filled;
    }

    public void Dispose()
    {
        reader.Dispose();
        file.Dispose();
    }

    static short ToShort(float sample) => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
