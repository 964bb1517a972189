using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>What the game tells and keeps when something is wrong.</summary>
public class FaultTests
{
    [Fact]
    public void AnInstallationWithoutItsContentSaysSo()
    {
        using var host = new HeadlessHost(resources: new BuiltinResources("/nowhere"));
        host.World.Services.Preferences.SetInt("SavedLocale", (int)Localizer.Locale.ES);
        GameClient.Start(host.World, "http://localhost:1/");
        Assert.StartsWith("¡Ups!", Assert.Single(host.Alerts));
        Assert.True(host.World.Quitting);
    }

    [Fact]
    public void FaultsAreWrittenDownFromTheStartOn()
    {
        using var game = new OpenGame();
        game.Host.StopsAtErrors = false;
        game.World.Create("Broken").Add<Broken>();
        NetworkManager.instance.sendPacket(new Protocol.ToS_heartbeat());
        game.Host.Step(3);
        string Read(string file) => File.ReadAllText(Path.Combine(game.World.Services.DataFolder, file));
        Assert.Contains("broken on purpose", Read("ExceptionLog.txt"));
        Assert.Contains("packet : ToS_heartbeat\r\nerror reason : wwwError", Read("ErrorLog.txt"));
    }

    [Fact]
    public void AFaultInEveryFrameLeavesThePlayerTheButtonThatEndsTheGame()
    {
        using var game = new OpenGame();
        game.Host.StopsAtErrors = false;
        SoundManager.instance.importCommonSound();
        game.World.Create("Always").Add<AlwaysBroken>();
        game.Host.Advance(5);
        Assert.False(SoundManager.instance.IsPlayingSound("popup_notice"));
        game.Host.Press("BTN_OK");
        Assert.True(game.World.Quitting);
    }

    sealed class AlwaysBroken : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("broken on purpose");
    }

    sealed class Broken : Component
    {
        protected override void OnStarted() => throw new InvalidOperationException("broken on purpose");
    }
}
