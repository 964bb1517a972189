namespace Zuno.Game.Tests;

public sealed class SoundTests : IDisposable
{
    readonly OpenGame game = new();

    public SoundTests() => Sounds.importingEpisodeSound();

    static SoundManager Sounds => SoundManager.instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void DelayedEffectsStartOneAFrame()
    {
        Sounds.PlaySound("coin_add", delay: 0.2f);
        Sounds.PlaySound("ruby_add", delay: 0.2f);
        game.Host.Until(() => Sounds.IsPlayingSound("coin_add"), 0.3f);
        Assert.False(Sounds.IsPlayingSound("ruby_add"));
        game.Host.Step();
        Assert.True(Sounds.IsPlayingSound("ruby_add"));
    }

    [Fact]
    public void TheLastOfTheSameDelayedEffectsCounts()
    {
        Sounds.PlaySound("tap", delay: 0.2f);
        Sounds.PlaySound("tap", delay: 0.5f, allowOverlap: false);
        game.Host.Advance(0.4f);
        Assert.False(Sounds.IsPlayingSound("tap"));
        game.Host.Advance(0.12f);
        Assert.True(Sounds.IsPlayingSound("tap"));
    }

    [Fact]
    public void MusicThatWasChosenInSilencePlaysLater()
    {
        Sounds.setBgmEnable(false);
        Sounds.PlayBGM("bgm_lobby");
        Assert.False(Sounds.IsPlayingSound("bgm_lobby"));
        Sounds.setBgmEnable(true);
        Sounds.PlayBGM();
        Assert.True(Sounds.IsPlayingSound("bgm_lobby"));
        Sounds.PlayBGM("no_such_music");
        Assert.Null(Sounds.currentBGM);
    }

    [Fact]
    public void AStoppedEffectIsntHeardLaterEither()
    {
        Sounds.PlaySound("tap", delay: 0.2f);
        Sounds.StopSound("tap");
        game.Host.Advance(0.3f);
        Assert.False(Sounds.IsPlayingSound("tap"));
    }

    [Fact]
    public void TheLobbysMusicGoesOnWhereItWasLeft()
    {
        Sounds.PlayBGM("bgm_lobby");
        game.Host.Advance(5);
        Sounds.importIngameSound();
        game.Host.Advance(3);
        Sounds.importingEpisodeSound();
        Sounds.PlayBGM("bgm_lobby");
        Assert.Equal(5, Sounds.GetBGMTime(), 0.1f);
    }

    [Theory]
    [InlineData("BTN_Close", null, "tap_back")]
    [InlineData("BTN_Shop", null, "shop_tap")]
    [InlineData("BTN_AnyOther", null, "tap")]
    [InlineData("BTN_AnyOther", "typing", "typing")]
    [InlineData("BTN_AnyOther", "", null)]
    [InlineData("BTN_Restore_2", null, null)]
    public void AButtonSoundsByItsName(string name, string? own, string? clip)
    {
        var button = game.World.Create(name).Add(new ZNButton { Size = new(80, 80), Sound = own });
        game.Host.Press(button.Object);
        Assert.Equal(clip, new[] { "tap", "tap_back", "shop_tap", "typing" }.FirstOrDefault(Sounds.IsPlayingSound));
    }
}
