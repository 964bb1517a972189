using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Plays effects, music and voices by the names of their clips. What a scene may play is loaded by its set, see <see cref="SoundSets"/>.</summary>
public sealed partial class SoundManager : Singleton<SoundManager>
{
    const float bgmVolume = 0.6f;
    const float sfxVolume = 0.7f;
    const string MusicPrefix = "bgm_";

    /// <summary>Music comes and goes softly.</summary>
    const float FadeInSeconds = 1, FadeOutSeconds = 0.25f;

    /// <summary>An effect that is stopped doesn't click.</summary>
    const float CutSeconds = 0.1f;

    /// <summary>Who comes home hears the music of the lobby go on.</summary>
    const string LobbyMusic = "bgm_lobby";

    // Bundles write the names of their clips in lower case.
    readonly Dictionary<string, float> volumePreset = new(StringComparer.OrdinalIgnoreCase);
    readonly List<DelaySound> lstDelaySounds = [];
    SoundTable commonSoundsources, commonBgmSources, soundSources, bgmSources, characterSources;

    /// <summary>Where the music of the lobby was left.</summary>
    (string Name, float Seconds) left = ("", 0);

    /// <summary>The present piece of music, playing or not.</summary>
    public SoundSource? currentBGM { get; private set; }

    public bool sfxEnable { get; private set; }

    public bool bgmEnable { get; private set; }

    public void PlaySound(string name, bool repeat = false, float delay = 0, bool allowOverlap = true, float pitch = 1)
    {
        if (string.IsNullOrEmpty(name) || !sfxEnable)
            return;
        if (delay > 0)
        {
            if (!allowOverlap)
                DropDelayed(name);
            lstDelaySounds.Add(new(name, repeat, delay));
            return;
        }
        if ((commonSoundsources.Find(name) ?? characterSources.Find(name) ?? soundSources.Find(name)) is not { } source)
            return;
        source.Loops = repeat;
        source.Pitch = pitch;
        source.Play();
    }

    /// <summary>Also what still waits under this name isn't heard any more.</summary>
    public void StopSound(string name, bool repeat = false)
    {
        lstDelaySounds.RemoveAll(sound => sound.Name == name);
        if (FindSound(name) is not { Playing: true } source)
            return;
        source.FadeAway(CutSeconds);
        source.Stop();
        source.Loops = repeat;
    }

    /// <summary>Everything but the music.</summary>
    public void StopAllSound()
    {
        lstDelaySounds.Clear();
        commonSoundsources.StopAll();
        soundSources.StopAll();
        characterSources.StopAll();
    }

    public bool IsPlayingSound(string name) =>
        commonSoundsources.Find(name) is { Playing: true } || soundSources.Find(name) is { Playing: true }
        || commonBgmSources.Find(name) is { Playing: true } || bgmSources.Find(name) is { Playing: true };

    /// <summary>Changes the music. It is the present piece also while music is switched off.</summary>
    /// <param name="ignoreSameName">Lets the same piece play on instead of beginning anew.</param>
    /// <param name="atOnce">Begins with its full volume, as what is played only once does.</param>
    public void PlayBGM(string name, bool repeat = true, bool ignoreSameName = false, bool atOnce = false)
    {
        if (string.IsNullOrEmpty(name) || ignoreSameName && currentBGM?.Clip.Name == name)
            return;
        StopBGM();
        currentBGM = commonBgmSources.Find(name) ?? bgmSources.Find(name);
        if (currentBGM == null)
            return;
        currentBGM.Loops = repeat;
        PlayBGM(softly: repeat && !atOnce);
    }

    /// <summary>Goes on with the present piece.</summary>
    public void PlayBGM() => PlayBGM(softly: true);

    public void StopBGM()
    {
        if (currentBGM is not { } music || !music.Playing && !music.Paused)
            return;
        if (music.Clip.Name.StartsWith(LobbyMusic, StringComparison.Ordinal))
            left = (music.Clip.Name, music.Position);
        music.FadeAway(FadeOutSeconds);
        music.Stop();
    }

    public void pauseBGM(bool pause)
    {
        if (!pause)
        {
            PlayBGM();
            return;
        }
        currentBGM?.FadeAway(FadeOutSeconds);
        currentBGM?.Pause();
    }

    public bool ContainBGM(string name) => commonBgmSources.Contains(name) || bgmSources.Contains(name);

    public float GetBGMTime() => currentBGM?.Position ?? 0;

    public void SetBGMTime(float seconds) => currentBGM?.Position = seconds;

    public float GetBGMVolume() => currentBGM?.Volume ?? 0;

    public void SetBGMVolume(float volume) => currentBGM?.Volume = volume;

    public void setSfxEnable(bool enable)
    {
        sfxEnable = enable;
        World.Services.Preferences.SetInt("sfx", enable ? 1 : 0);
        if (!enable)
            StopAllSound();
    }

    public void setBgmEnable(bool enable)
    {
        bgmEnable = enable;
        World.Services.Preferences.SetInt("bgm", enable ? 1 : 0);
        if (!enable)
            StopBGM();
    }

    /// <summary>Reads the volumes of single clips, "name = 0.5" a line. They hold for what is loaded afterwards.</summary>
    public void readVolumePreset()
    {
        if (volumePreset.Count > 0)
            return;
        foreach (var line in (World.Resources.ReadText("VolumeSetup.txt") ?? "").Split('\n'))
        {
            if (line.Replace(" ", "").Split('=') is [var name, var volume] && float.TryParse(volume, CultureInfo.InvariantCulture, out var value))
                volumePreset[name] = value;
        }
    }

    /// <summary>Loads the clips that every scene has, once.</summary>
    public void importCommonSound()
    {
        if (commonSoundsources.Count == 0)
            importSounds("Sound/Common/", "", commonBgmSources, commonSoundsources);
    }

    /// <summary>Adds clips to those of the scene. Built-in ones come first, and the first one of a name stays.</summary>
    /// <param name="assetBundle">What the names of the bundles begin with; empty for none.</param>
    public void importSounds(string path, string assetBundle) => importSounds(path, assetBundle, bgmSources, soundSources);

    public void importCharacterSound(string charCode)
    {
        foreach (var animation in CharacterVoices.Animations)
            importCharacterSound(charCode, animation);
    }

    public void importCharacterSound(string charCode, string animName)
    {
        var name = CharacterVoices.NameOf(charCode, animName);
        if (characterSources.Contains(name))
            return;
        var clip = ResourceManager.instance.Load<SoundClip>(CharacterVoices.Bundle, name, piece: true) ?? CharacterVoices.FindBuiltin(name);
        if (clip == null)
        {
            name = GOHelper.getDefaultCharSound(charCode, animName);
            if (name == null || characterSources.Contains(name))
                return;
            clip = CharacterVoices.FindBuiltin(name);
        }
        if (clip == null)
            Log.Warning("default sound not exist. filename : " + name);
        else
            characterSources.Add(clip, volumePreset.GetValueOrDefault(name, sfxVolume));
    }

    public void playCharSound(string charCode, string animName)
    {
        var name = CharacterVoices.NameOf(charCode, animName);
        PlaySound(characterSources.Contains(name) ? name : GOHelper.getDefaultCharSound(charCode, animName) ?? "");
    }

    /// <summary>Forgets the clips of the scene.</summary>
    public void clearSound()
    {
        StopAllSound();
        StopBGM();
        currentBGM = null;
        soundSources.Clear();
        bgmSources.Clear();
        characterSources.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var player = World.Services.Sound;
        (commonSoundsources, commonBgmSources) = (new(player), new(player));
        (soundSources, bgmSources, characterSources) = (new(player), new(player), new(player));
        sfxEnable = World.Services.Preferences.GetInt("sfx", 1) == 1;
        bgmEnable = World.Services.Preferences.GetInt("bgm", 1) == 1;
        World.Input.BeforeClick += UIClickListener.prevClick;
    }

    protected override void OnDestroyed()
    {
        World.Input.BeforeClick -= UIClickListener.prevClick;
        base.OnDestroyed();
    }

    /// <summary>Starts one delayed effect a frame at most; those behind it wait meanwhile.</summary>
    protected override void OnFrame()
    {
        for (var i = 0; i < lstDelaySounds.Count; i++)
        {
            var sound = lstDelaySounds[i];
            sound = lstDelaySounds[i] = sound with { Left = sound.Left - World.Time.Step };
            if (sound.Left > 0)
                continue;
            lstDelaySounds.RemoveAt(i);
            PlaySound(sound.Name, sound.Repeat);
            return;
        }
    }

    void PlayBGM(bool softly)
    {
        if (!bgmEnable || currentBGM is not { Playing: false } music)
            return;
        if (music.Paused)
        {
            music.Resume();
        }
        else
        {
            music.Play();
            if (music.Clip.Name == left.Name)
                music.Position = left.Seconds;
        }
        if (softly)
            music.FadeIn(FadeInSeconds);
    }

    void importSounds(string path, string assetBundle, SoundTable music, SoundTable effects)
    {
        foreach (var clip in ResourceManager.instance.LoadAll<SoundClip>(path, assetBundle))
            Add(clip, music, effects);
    }

    void Add(SoundClip? clip, SoundTable music, SoundTable effects)
    {
        if (clip == null)
            return;
        var isMusic = clip.Name.StartsWith(MusicPrefix, StringComparison.Ordinal);
        (isMusic ? music : effects).Add(clip, volumePreset.GetValueOrDefault(clip.Name, isMusic ? bgmVolume : sfxVolume));
    }

    SoundSource? FindSound(string name) => commonSoundsources.Find(name) ?? soundSources.Find(name) ?? characterSources.Find(name);

    void DropDelayed(string name)
    {
        var index = lstDelaySounds.FindIndex(sound => sound.Name == name);
        if (index < 0)
            return;
        lstDelaySounds.RemoveAt(index);
        if (soundSources.Find(name) is not { } source)
            return;
        source.Stop();
        source.Loops = false;
    }

    readonly record struct DelaySound(string Name, bool Repeat, float Left);
}
