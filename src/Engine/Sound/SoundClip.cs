using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>One sound or piece of music by its name. A sound is unpacked beside the game when it is first played, music while it plays.</summary>
public sealed class SoundClip(string name, Func<SKData> readFile)
{
    const float LongestSoundSeconds = 15;

    float? length;
    Task<int?>? buffer; // without a number it is music

    public string Name => name;

    /// <summary>Seconds at normal pitch; 0 for a file that can't be read.</summary>
    public float Length => length ??= ReadLength();

    /// <summary>Gives the memory of the unpacked sound back.</summary>
    public void Unload(SoundPlayer player)
    {
        // One that is still being unpacked goes as soon as it is there.
        var unpacked = buffer;
        buffer = null;
        player.StopAll(this, () => unpacked?.ContinueWith(static made =>
        {
            if (made.Result is { } sound)
                SoundDevice.DeleteBuffer(sound);
        }, TaskContinuationOptions.OnlyOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously));
    }

    /// <summary>False while it is being unpacked.</summary>
    internal bool IsReady => (buffer ??= Task.Run(Unpack)).IsCompleted;

    /// <summary>Null when the file can't be read.</summary>
    internal Voice? CreateVoice(SoundDevice device) =>
        buffer is not { IsCompletedSuccessfully: true } ? null : buffer.Result is { } sound ? new Voice(device, sound) : new MusicVoice(device, readFile);

    float ReadLength()
    {
        try
        {
            using var reader = new SoundReader(readFile());
            return reader.Seconds;
        }
        catch (Exception error) when (error is InvalidDataException or IOException or ArgumentException)
        {
            Log.Warning($"The sound '{name}' can't be read: {error.Message}");
            return 0;
        }
    }

    int? Unpack()
    {
        using var reader = new SoundReader(readFile());
        if (reader.Seconds > LongestSoundSeconds)
            return null;
        using var unpacked = SKData.Create(reader.Length * sizeof(short));
        var samples = MemoryMarshal.Cast<byte, short>(unpacked.ToFill());
        return SoundDevice.CreateBuffer(samples[..reader.Read(samples)], reader.Rate);
    }

    internal (short[] Samples, int Rate) Decode()
    {
        using var reader = new SoundReader(readFile());
        var samples = new short[reader.Length];
        reader.Read(samples);
        return (samples, reader.Rate);
    }
}
