using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Another maker's server may leave out what a screen can't open without. Nothing is left of that screen then, and the player goes on where it was to open.</summary>
public sealed class OtherServerTests : PlayedTests
{
    static PopupManager Popups => PopupManager.instance;

    /// <summary>Some have a scene of their own, others open over the lobby, where a play may lead back to them at once.</summary>
    [Theory]
    [InlineData("EV_CHEERUP", "cheerupscene", false)]
    [InlineData("EV_WAVE", "wavescene", false)]
    [InlineData("EV_WAVE", "wavescene", true)]
    public void AScreenThatCantOpenLeavesTheLobbyFree(string key, string operation, bool afterPlay)
    {
        ZNBuildHelper.isOtherServer = true;
        game.Server.Enrich(User.userID);
        game.Server.OpenEvent(key);
        game.EnterLobby();
        var row = GameEvents.Current.Find(key)!;
        row.Enter!(new());
        Host.Advance(3);
        game.Server.Faults.Always(Fault.Empty, operation);
        if (afterPlay)
            AfterPlay.Begin(key);
        game.GoTo("Episode");
        if (!afterPlay)
            row.Enter!(new());
        game.Agree();
        Host.Until(static () => SceneManager.instance.GetRunningSceneName() == "Episode" && UIManager.instance.isEndLoungePacket && Popups.loading == null);
        Assert.Equal((0, 0, 0, 0), (Popups.openPopups.Count, Popups.guardCount, Popups.frontGuardCount, Popups.disableEscapeKey));
    }
}
