using System.Globalization;

namespace Zuno.Engine;

/// <summary>Mixes what a run without a device plays into a sound file, in step with its frames, and lists what began when.</summary>
public sealed class SoundRecording : IDisposable
{
    const int Rate = 44100;
    const int HeaderBytes = 44;

    /// <summary>A forgotten run doesn't fill the disk.</summary>
    const double LongestSeconds = 30 * 60;

    readonly BinaryWriter file;
    readonly StreamWriter list;
    readonly Dictionary<SoundClip, (short[] Samples, int Rate)> unpacked = [];
    HashSet<SoundSource> sounding = [], soundedBefore = [];
    float[] mix = [];
    double end;
    long written;

    /// <param name="name">The path of both files, "NAME.wav" and "NAME.tsv".</param>
    public SoundRecording(string name)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(name))!);
        file = new(File.Create(name + ".wav"));
        file.Write(new byte[HeaderBytes]);
        list = new(name + ".tsv");
        list.WriteLine("seconds\tsound\tvolume\tpitch\tlength\tloops");
    }

    /// <summary>Seconds recorded up to now.</summary>
    public float Length => written / (float)Rate;

    public void Dispose()
    {
        file.Seek(0, SeekOrigin.Begin);
        WriteHeader();
        file.Dispose();
        list.Dispose();
    }

    /// <summary>Makes room for the sounds of the next frame.</summary>
    internal void Begin(float seconds)
    {
        end = Math.Min(end + seconds * Rate, LongestSeconds * Rate);
        mix = new float[2 * ((long)end - written)];
        (sounding, soundedBefore) = (soundedBefore, sounding);
        sounding.Clear();
    }

    internal void Add(SoundSource source)
    {
        if (source.Clip.Length == 0)
            return;
        sounding.Add(source);
        if (source.Position == 0 || !soundedBefore.Contains(source) && !source.FadesAway)
            list.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Length:0.000}\t{source.Clip.Name}\t{source.Volume:0.##}\t{source.Pitch:0.##}\t{source.Clip.Length / source.Pitch:0.00}\t{source.Loops}"));
        if (!unpacked.TryGetValue(source.Clip, out var clip))
            unpacked[source.Clip] = clip = source.Clip.Decode();
        var (samples, rate) = clip;
        var step = source.Pitch * rate / Rate;
        var volume = source.HeardVolume / short.MaxValue;
        for (var i = 0; i < mix.Length; i += 2)
        {
            var at = source.Position * rate + i / 2 * step;
            var first = 2 * (int)at;
            if (source.Loops)
                first %= samples.Length;
            if (first + 3 >= samples.Length)
                continue;
            var between = at - (int)at;
            mix[i] += volume * (samples[first] + (samples[first + 2] - samples[first]) * between);
            mix[i + 1] += volume * (samples[first + 1] + (samples[first + 3] - samples[first + 1]) * between);
        }
    }

    internal void End()
    {
        foreach (var sample in mix)
            file.Write(sample);
        written += mix.Length / 2;
    }

    /// <summary>Samples are kept as numbers that may go beyond 1, so that one can see how far too loud it was.</summary>
    void WriteHeader()
    {
        const short numbers = 3, channels = 2, bytes = channels * sizeof(float);
        var size = (int)(written * bytes);
        file.Write("RIFF"u8);
        file.Write(size + HeaderBytes - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(numbers);
        file.Write(channels);
        file.Write(Rate);
        file.Write(Rate * bytes);
        file.Write(bytes);
        file.Write((short)(8 * sizeof(float)));
        file.Write("data"u8);
        file.Write(size);
    }
}
