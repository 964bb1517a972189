using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The files of a guest who has plenty of everything and has just paid for rubies that are still on their way.</summary>
public sealed class SavedGame : IDisposable
{
    readonly PlayerFiles killed, closed;

    public SavedGame()
    {
        using (var journey = new Journey())
        {
            journey.Host.World.Services.Preferences.SetInt(StoryCut.ShownKey, 1);
            foreach (var button in (ReadOnlySpan<string>)["USA", "BTN_OK", "BTN_Guest", "BTN_OK", "BTN_AgreeAll", "BTN_FIZZO", "BTN_OK"])
                Press(journey.Host, button);
            journey.Host.SkipFirstHour();
            journey.Server.Enrich(GlobalDataManager.UserData.userID);
            WaitForLobby(journey.Host);
            journey.Server.Faults.Always(Fault.Lost, "purchasegoods");
            Purchaser.instance.BuyProduct("RUBY_01");
            Press(journey.Host, "BTN_Buy");
            journey.Host.Advance(3);
            killed = new(journey.Folder);
        }
        closed = new(killed.Folder);
        new LocalServer(Path.Combine(closed.Folder, "server"), Content).Dispose();
        using var player = Copy();
        Standing = StandingIn(player.Folder);
    }

    /// <summary>What the content build wrote.</summary>
    public static string Content { get; } = Path.Combine(BuiltinResources.FindFolder(), "..");

    /// <summary>What the player must find at the next start.</summary>
    public Standing Standing { get; }

    /// <param name="afterCrash">The files as they lie on the disk when the game is killed.</param>
    public PlayerFiles Copy(bool afterCrash = false) => new((afterCrash ? killed : closed).Folder);

    /// <summary>Starts the game, and waits in the lobby for what was paid for.</summary>
    public static Standing StandingIn(string folder)
    {
        using var journey = new Journey(folder: folder);
        WaitForLobby(journey.Host);
        journey.Host.Until(static () => !Purchaser.instance.b_Purchasing);
        Assert.Empty(journey.Mistakes);
        var user = GlobalDataManager.UserData;
        return new(user.gameId, user.userMaxStage, user.userCoin, user.userRuby, UIManager.instance.newGiftCount, Localizer.instance.getCurrentLocale());
    }

    public void Dispose()
    {
        killed.Dispose();
        closed.Dispose();
    }

    static void Press(HeadlessHost host, string button)
    {
        host.Until(() => host.Shows(button));
        host.Advance(0.7f);
        host.Press(button);
    }

    /// <summary>The game comes there by itself. Whatever greets the player is closed.</summary>
    static void WaitForLobby(HeadlessHost host)
    {
        host.Until(() => host.World.Scenes.Active == "Episode");
        var greeting = host.World.Routines.Start(LobbyTrial.Enter());
        host.Until(() => !greeting.Running);
    }
}
