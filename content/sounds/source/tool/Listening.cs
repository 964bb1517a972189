using System.Globalization;

namespace SoundBuilder;

/// <summary>Measures a recorded play: how loud each sound came, where it is loudest, how often it was cut, and where all together were too loud.</summary>
sealed class Listening(string folder)
{
    const double MomentSeconds = 0.02, Cut = 0.7;

    sealed record Start(double At, string Name, float Volume, double Length);

    public void Run(string recording)
    {
        var starts = File.ReadLines(recording + ".tsv").Skip(1).Select(line => line.Split('\t'))
            .Select(f => new Start(Number(f[0]), f[1], (float)Number(f[2]), Number(f[4]))).ToList();
        Console.WriteLine($"{"sound",-32}{"times",6}{"cut",5}{"LUFS",8}{"loudest at",12}");
        foreach (var plays in starts.GroupBy(start => start.Name).OrderBy(plays => plays.Key))
        {
            Sound sound = OggFile.Read(Path.Combine(folder, FileName(plays.Key)));
            sound.Scale(plays.First().Volume);
            bool music = plays.Key.StartsWith("bgm_");
            double loudness = music ? Loudness.Whole(sound) : Loudness.Loudest(sound);
            int cuts = plays.Zip(plays.Skip(1)).Count(pair => pair.Second.At - pair.First.At < Cut * pair.First.Length);
            Console.WriteLine($"{plays.Key,-32}{plays.Count(),6}{cuts,5}{loudness,8:F1}{(music ? "" : $"{LoudestMoment(sound):F2}"),12}");
        }
        Sound whole = ReadWave(recording + ".wav");
        Console.WriteLine($"together {Loudness.Whole(whole):F1} LUFS, loudest {Loudness.Loudest(whole):F1}, peak {whole.Peak:F2}");
        for (int second = 0; second < whole.Length / Sound.Rate; second++)
        {
            int clipped = Enumerable.Range(second * Sound.Rate, Sound.Rate).Count(i => Math.Abs(whole.Left[i]) > 1 || Math.Abs(whole.Right[i]) > 1);
            if (clipped > 0) Console.WriteLine($"clips in second {second}: {clipped} samples");
        }
    }

    /// <summary>Bundles write names in lower case.</summary>
    string FileName(string name) => Directory.EnumerateFiles(folder, "*.ogg").Select(file => Path.GetFileName(file)!)
        .First(file => file.Equals(name + ".ogg", StringComparison.OrdinalIgnoreCase));

    static double LoudestMoment(Sound sound)
    {
        int size = (int)(MomentSeconds * Sound.Rate);
        var power = new double[sound.Length / size + 1];
        for (int i = 0; i < sound.Length; i++) power[i / size] += sound.Left[i] * sound.Left[i];
        return (Array.IndexOf(power, power.Max()) + 0.5) * MomentSeconds;
    }

    /// <summary>Reads the two channels of numbers that the game records.</summary>
    static Sound ReadWave(string file)
    {
        const int header = 44;
        byte[] bytes = File.ReadAllBytes(file);
        var sound = new Sound((bytes.Length - header) / 8);
        for (int i = 0; i < sound.Length; i++)
        {
            sound.Left[i] = BitConverter.ToSingle(bytes, header + 8 * i);
            sound.Right[i] = BitConverter.ToSingle(bytes, header + 8 * i + 4);
        }
        return sound;
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
