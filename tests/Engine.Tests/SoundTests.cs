namespace Zuno.Engine.Tests;

public class SoundTests
{
    readonly SoundPlayer player = new();

    SoundSource Source(string file = "tap.ogg") =>
        player.Add(new SoundClip("tap", () => LargeFile.Read(Path.Combine(AppContext.BaseDirectory, "Files", file))));

    [Fact]
    public void ASoundEndsAfterItsDelayAndLengthAtItsPitch()
    {
        var sound = Source();
        sound.Pitch = 2;
        sound.Play(delay: 0.5f);

        player.Advance(0.5f);
        player.Advance(sound.Clip.Length * 0.45f);
        Assert.True(sound.Playing);
        Assert.Equal(sound.Clip.Length * 0.9f, sound.Position, 3);

        player.Advance(sound.Clip.Length * 0.1f);
        Assert.False(sound.Playing);
    }

    [Fact]
    public void APausedLoopGoesOnWhereItWas()
    {
        var sound = Source();
        sound.Loops = true;
        sound.Play();
        player.Advance(sound.Clip.Length * 3.25f);
        sound.Pause();
        player.Advance(10);
        Assert.False(sound.Playing);

        sound.Resume();
        Assert.True(sound.Playing);
        Assert.Equal(sound.Clip.Length * 0.25f, sound.Position, 3);
    }

    [Fact]
    public void WhatFadesAwayLeavesItsSourceFree()
    {
        var sound = Source();
        sound.Loops = true;
        sound.Play();
        player.Advance(sound.Clip.Length / 2);
        sound.FadeAway(0.25f);
        sound.Pause();
        player.Advance(0.01f);
        var isFree = false;
        player.StopAll(sound.Clip, () => isFree = true);
        // The first frame of a new scene is long.
        player.Advance(0.5f);
        Assert.False(isFree || sound.Playing);
        for (var i = 0; i < 15; i++)
            player.Advance(1 / 60f);
        Assert.True(isFree);

        sound.Resume();
        Assert.Equal(sound.Clip.Length / 2, sound.Position, 3);
    }

    [Fact]
    public void EverySoundOfTheGameUnpacks() =>
        Parallel.ForEach(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "sounds")), static file =>
        {
            var clip = new SoundClip(file, () => LargeFile.Read(file));
            var (samples, rate) = clip.Decode();
            Assert.Equal(clip.Length, samples.Length / 2f / rate, 3);
            Assert.Contains(samples, static sample => Math.Abs((int)sample) > short.MaxValue / 50);
        });

    [Theory]
    [InlineData(0)]
    [InlineData(3.21f)]
    [InlineData(7)]
    public void MusicGoesOnFromAnyPlace(float seconds)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "sounds", "bgm_lobby.ogg");
        var (all, rate) = new SoundClip("lobby", () => LargeFile.Read(file)).Decode();
        using var music = new SoundReader(LargeFile.Read(file));
        var part = new short[10_000];
        music.Read(part);
        music.GoTo(seconds);
        Assert.Equal(part.Length, music.Read(part));
        Assert.Equal(all[(2 * (int)(seconds * rate))..][..part.Length], part);
    }

    [Fact]
    public void AMissingFileIsSilence()
    {
        var sound = Source("missing.ogg");
        sound.Play();
        player.Advance(0.1f);

        Assert.False(sound.Playing);
    }
}
