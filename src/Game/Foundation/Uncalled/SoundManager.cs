using Zuno.Engine;

namespace Zuno.Game;

/// <summary>More about sounds.</summary>
public sealed partial class SoundManager
{
    public void PauseSound(string name) => FindSound(name)?.Pause();

    public void ResumeSound(string name) => FindSound(name)?.Resume();

    /// <summary>The clip of an effect, if it is loaded.</summary>
    public SoundClip? GetClip(string name) => (commonSoundsources.Find(name) ?? soundSources.Find(name))?.Clip;

    /// <summary>The same with bundles that are opened beside the game; each clip can be played once it is there.</summary>
    public void importSoundsAsync(string assetBundle) =>
        ResourceManager.instance.LoadAsyncABAll<SoundClip>(assetBundle, clip => Add(clip, bgmSources, soundSources), static () => Log.Warning("resource load error."));
}
