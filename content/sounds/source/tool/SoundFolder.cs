namespace SoundBuilder;

/// <summary>The folder of sources and results: knows every sound by name, renders and reads it.</summary>
sealed class SoundFolder
{
    /// <summary>Just below 0 the encoder works in longer blocks: that suits our music, about 55 kbit/s.</summary>
    const float MusicQuality = -0.01f, EffectQuality = 0.1f;

    readonly string path;
    readonly Recipes recipes;

    public SoundFolder(string path, string soundfont)
    {
        this.path = path;
        Band = new Band(soundfont, Path.Combine(path, "source/scores/instruments.txt"));
        recipes = new Recipes(Path.Combine(path, "source/effects"), Band);
        Music = Directory.GetFiles(Path.Combine(path, "source/scores"), "bgm_*.txt").Select(Score.Load).ToDictionary(score => score.Name);
    }

    public Band Band { get; }
    public Dictionary<string, Score> Music { get; }
    public IReadOnlyDictionary<string, Recipes.Effect> Effects => recipes.Effects;
    public IEnumerable<string> Names => Music.Keys.Concat(Effects.Keys);

    public string FileOf(string name) => Path.Combine(path, name + ".ogg");
    public string NameList => Path.Combine(path, "sounds.tsv");

    public void Build(string name)
    {
        if (Music.TryGetValue(name, out Score? score)) Write(Studio.Record(score, Band), score.Loops, stereo: true, MusicQuality);
        else if (Effects[name] is var effect) Write(recipes.Cook(effect), effect.Loop > 0, effect.Stereo, EffectQuality);

        void Write(Sound sound, bool loops, bool stereo, float quality)
        {
            if (loops) OggFile.WriteLoop(FileOf(name), sound, stereo, quality);
            else OggFile.Write(FileOf(name), sound, false, stereo, quality);
        }
    }
}
