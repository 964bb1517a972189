using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Sounds that were loaded together, by the names of their clips.</summary>
sealed class SoundTable(SoundPlayer player)
{
    // Bundles write the names of their clips in lower case.
    readonly Dictionary<string, SoundSource> sources = new(StringComparer.OrdinalIgnoreCase);

    public int Count => sources.Count;

    public bool Contains(string name) => sources.ContainsKey(name);

    public SoundSource? Find(string name) => sources.GetValueOrDefault(name);

    /// <summary>The first clip of a name stays.</summary>
    public void Add(SoundClip clip, float volume)
    {
        if (sources.ContainsKey(clip.Name))
            return;
        var source = player.Add(clip);
        source.Volume = volume;
        sources.Add(clip.Name, source);
    }

    public void StopAll()
    {
        foreach (var source in sources.Values)
            source.Stop();
    }

    public void Clear()
    {
        foreach (var source in sources.Values)
        {
            source.Stop();
            source.Clip.Unload(player);
        }
        sources.Clear();
    }
}
