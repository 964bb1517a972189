using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The clips of downloaded bundles. Whoever opens bundles sets both; until then only the built-in clips are heard.</summary>
public sealed class DownloadedClips
{
    /// <summary>All clips of the bundles whose names begin with this text.</summary>
    public Func<string, IEnumerable<SoundClip>> All { get; set; } = static _ => [];

    /// <summary>One clip by the folder of its bundle and its name; null when there is none.</summary>
    public Func<string, string, SoundClip?> Find { get; set; } = static (_, _) => null;
}
