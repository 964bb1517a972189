using System.Collections.Concurrent;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The game with all its tables, played by a guest on a server of its own. Both read the same clock. A mistake in the server's code fails the test.</summary>
public sealed class PlayedGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zuno").FullName;
    readonly OpenGame game;
    readonly ConcurrentQueue<Exception> mistakes = [];

    public PlayedGame(Localizer.Locale language = Localizer.Locale.EN)
    {
        game = new(language);
        var host = Host;
        Server = new(folder, Path.Combine(BuiltinResources.FindFolder(), ".."), () => host.UtcNow.ToUnixTimeSeconds(), seed: 1);
        Server.Mistake += mistakes.Enqueue;
        ZNBuildHelper.gatewayUrl = Server.GatewayUrl;
        host.World.Services.Preferences.SetInt(StoryCut.ShownKey, 1);
        var login = Host.World.Routines.Start(GuestTrial.LogIn());
        Host.Until(() => !login.Running);
    }

    public LocalServer Server { get; }

    public HeadlessHost Host => game.Host;

    /// <summary>Begins in the lobby, when it has greeted the player.</summary>
    public static PlayedGame InLobby(Localizer.Locale language = Localizer.Locale.EN)
    {
        var game = new PlayedGame(language);
        game.EnterLobby();
        return game;
    }

    /// <summary>Closes whatever greets the player, and comes back from where it leads.</summary>
    public void EnterLobby()
    {
        var way = Host.World.Routines.Start(LobbyTrial.Enter());
        Host.Until(() => !way.Running);
    }

    /// <summary>Comes to the lobby and closes whatever greets the player, up to this popup.</summary>
    public void EnterLobby(string until)
    {
        GoTo("Episode");
        Host.Until(() =>
        {
            if (!Host.Shows(until))
                PopupManager.instance.closeAllPopup();
            return Host.Shows(until);
        });
    }

    /// <summary>Changes to a scene and waits until it has taken the loading screen away.</summary>
    public void GoTo(string scene, Errand? errand = null)
    {
        SceneManager.instance.ChangeScene(scene, errand);
        Host.Step(2);
        Host.Until(() => PopupManager.instance.loading == null);
    }

    /// <summary>Presses a button of a popup that shows, or comes soon.</summary>
    public void Press(string popup, string button)
    {
        Host.Until(() => Host.Shows(popup));
        Host.Advance(1);
        Host.Until(static () => !PopupManager.instance.FrontGuard.Up);
        Host.Press(Host.Find(popup).FindBelow(button)!);
        Host.Advance(1);
    }

    /// <summary>The server can't answer now, however often the player agrees to try again.</summary>
    public void Refuse(Action ask)
    {
        Server.Faults.Set(Fault.Refused, 1);
        ask();
        ReadAll();
        Server.Faults.Reset();
    }

    /// <summary>Reads the messages that come, and says no to questions. A line that stays broken leads to the title: then the same player logs in again.</summary>
    public void ReadAll()
    {
        var player = GlobalDataManager.UserData.mid;
        do
        {
            Host.Until(() => Host.Shows("PopupSystem"));
            Agree(Host.Find<PopupSystem>().obj_System.btn_SystemClose.Object.ActiveInHierarchy ? "BTN_Close" : "BTN_OK");
            Host.Until(static () => Message.IsOpen || NetworkManager.instance.sendPacketCount == 0);
        }
        while (Message.IsOpen);
        if (GlobalDataManager.loadSceneName != "Title")
            return;
        Host.Until(static () => !SceneManager.instance.b_SceneLoading);
        Server.Faults.Reset();
        LogIn(player);
    }

    /// <param name="key">That of a guest; empty for a new one.</param>
    public void LogIn(string key)
    {
        var isIn = false;
        GameLogin.RequestGuestLogin(key, () => isIn = true, static () => { });
        Host.Until(() => isIn);
    }

    /// <summary>Opens the game of Ann's account.</summary>
    /// <param name="device">The game that takes its place.</param>
    public void LogInAsAnn(LOGINTYPE login, GuestInfo? device = null)
    {
        var isIn = false;
        GameLogin.RequestSNSLogin(SocialKind.Of(login)!, new("name:ann", "Ann", "Ann"), device, isChosen: true, () => isIn = true, static () => { });
        Host.Until(() => isIn);
    }

    /// <summary>Moves from the open game to Ann's account, which has another one.</summary>
    /// <param name="kept">The button of the game that goes on.</param>
    public void MoveToAnn(LOGINTYPE login, string kept)
    {
        AccountLink.Begin(login);
        Agree();
        Host.Until(() => Host.Shows("PopupSignIn"));
        Host.Type("INP_Name", "Ann");
        Press("PopupSignIn", "BTN_Agree");
        Press("PopupUserAccount", kept);
        Press("PopupUserAccount", "BTN_OK");
    }

    /// <summary>Answers the message that shows, or comes soon.</summary>
    public void Agree(string button = "BTN_OK")
    {
        Host.Until(() => Host.Shows("PopupSystem") && !PopupManager.instance.FrontGuard.Up);
        Host.Press(Host.Find("PopupSystem").FindBelow(found => found.Name == button && found.ActiveInHierarchy)!);
        Host.Advance(0.5f);
    }

    /// <summary>Clears the next stages without playing them.</summary>
    /// <param name="keys">Found in each of them; the same for churros.</param>
    public void Win(int stages, int keys = 0, int churros = 0)
    {
        var first = GlobalDataManager.UserData.userMaxStage + 1;
        for (var stage = first; stage < first + stages; stage++)
        {
            var isCleared = false;
            var report = new ToS_stageresult { stage = stage, missionFlag = 1, key = keys, churros = churros };
            NetworkManager.instance.sendPacket<ToC_stagestart>(new ToS_stagestart { stage = stage, charCode = GlobalDataManager.UserData.userCharCode },
                _ => NetworkManager.instance.sendPacket<ToC_stageresult>(report, _ => isCleared = true));
            Host.Until(() => isCleared);
            Host.Advance(10);
        }
    }

    /// <summary>Draws pieces in the stage on show, until something comes or so many are drawn.</summary>
    public void Draw(int pieces, Func<bool>? until = null)
    {
        for (var i = 0; i < pieces && until?.Invoke() != true; i++)
        {
            var drawing = GameManager.instance!.StartRoutine(PointerBot.PlayTurn())!;
            Host.Until(() => !drawing.Running);
        }
    }

    public void Dispose()
    {
        game.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
        Assert.True(mistakes.IsEmpty, string.Join('\n', mistakes));
    }
}
