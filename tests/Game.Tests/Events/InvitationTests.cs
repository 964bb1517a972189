using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>An event invites those who are new to it.</summary>
public sealed class InvitationTests : PlayedTests
{
    [Theory]
    [InlineData("EV_WAVE", "PopupWaveEvent")]
    [InlineData("EV_WAVEDECO", "PopupWaveDecoEvent")]
    [InlineData("EV_FIZZOGUN1", "PopupFizzoGunEvent")]
    [InlineData("EV_MINIGAME", "PopupMiniGameSnakeEvent")]
    [InlineData("EV_CHURROS", "PopupChurrosEvent")]
    public void WhoHasJoinedComesStraightInFromTheButton(string name, string screen)
    {
        game.Server.OpenEvent(name);
        game.EnterLobby();
        GameEvents.Current.Enter(name);
        Host.Until(static () => PopupManager.instance.openPopups.Count > 0);
        Host.Advance(1);
        PopupManager.instance.openPopups[^1].Get<Invitation>()!.Clicked_Join();
        Host.Until(() => Host.Shows(screen));
        PopupManager.instance.closeAllPopup();
        Host.Until(() => !Host.Shows(screen));

        GameEvents.Current.Enter(name);
        Host.Until(static () => PopupManager.instance.openPopups.Count > 0);
        Assert.Equal(screen, PopupManager.instance.openPopups[^1].Name);
    }
}
