namespace SoundBuilder;

/// <summary>Listens to the finished files: complete, as loud as their family, not clipped, loops without a seam.</summary>
sealed class Check(SoundFolder folder)
{
    const double Tolerance = 1;
    int problems;

    public bool Run()
    {
        foreach (string line in File.ReadLines(folder.NameList).Skip(1))
            if (line.Split('\t') is [var name, ..] && !File.Exists(folder.FileOf(name))) Report(name, "has no file");
        foreach (Score score in folder.Music.Values)
        {
            foreach (string remark in MusicCheck.Run(score, folder.Band)) Report(score.Name, remark);
            Examine(score.Name, Loudness.Whole, Studio.MusicLoudness, score.Loops);
        }
        foreach (Recipes.Effect effect in folder.Effects.Values) Examine(effect.Name, Loudness.Loudest, effect.Loudness, effect.Loop > 0);
        Console.WriteLine($"{folder.Names.Count()} sounds, {problems} remarks");
        return problems == 0;
    }

    void Examine(string name, Func<Sound, double> measure, double target, bool loops)
    {
        if (!File.Exists(folder.FileOf(name))) { Report(name, "is not built"); return; }
        Sound sound = OggFile.Read(folder.FileOf(name));
        double loudness = measure(sound);
        if (Math.Abs(loudness - target) > Tolerance) Report(name, $"has {loudness:F1} LUFS instead of {target}");
        if (sound.Peak >= 0.99) Report(name, $"clips ({sound.Peak:F2})");
        if (loops && sound.Seam > 0.01) Report(name, $"has a seam ({sound.Seam:F3})");
    }

    void Report(string name, string remark)
    {
        problems++;
        Console.WriteLine($"{name} {remark}");
    }
}
