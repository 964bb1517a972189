using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The game with all its tables, played by a guest on a server of its own. Both read the same clock.</summary>
public sealed class PlayedGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zuno").FullName;
    readonly OpenGame game;

    public PlayedGame(Localizer.Locale language = Localizer.Locale.EN)
    {
        game = new(language);
        var host = Host;
        Server = new(folder, Path.Combine(BuiltinResources.FindFolder(), ".."), () => host.UtcNow.ToUnixTimeSeconds(), seed: 1);
        ZNBuildHelper.gatewayUrl = Server.GatewayUrl;
        LogIn();
    }

    public LocalServer Server { get; }

    public HeadlessHost Host => game.Host;

    /// <summary>Sends a request and waits for its reply.</summary>
    public TReply Ask<TReply>(ToS_Base request) where TReply : ToC_Base
    {
        TReply? received = null;
        NetworkManager.instance.sendPacket<TReply>(request, reply => received = reply);
        Host.Until(() => received != null);
        return received!;
    }

    /// <summary>Changes to a scene and waits until it has taken the loading screen away.</summary>
    public void GoTo(string scene)
    {
        SceneManager.instance.ChangeScene(scene);
        Host.Step(2);
        Host.Until(() => PopupManager.instance.loading == null);
    }

    public void Dispose()
    {
        game.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void LogIn()
    {
        ZNBuildHelper.serverUrl = Ask<ToC_zunoendpoint>(new ToS_zunoendpoint()).serverUrl;
        var login = Ask<ToC_guestlogin>(new ToS_guestlogin());
        var user = GlobalDataManager.UserData;
        (user.userID, user.accessToken, user.mid, user.gameId) = (login.userId, login.accessToken, login.mid, login.gameId);
        UIManager.instance.loginType = LOGINTYPE.GUEST;
        NetworkManager.instance.BeginSession(login.hmacKey, login.utcTimeStamp);
    }
}
