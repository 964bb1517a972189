using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Logs in as a new guest without the title, for developers, pictures and tests.</summary>
public static class GuestTrial
{
    const string FirstCharacter = "C_QY01_001";

    /// <summary>Logs in and loads the tables, so that every scene can be entered. The greeting is left to those who come by the title.</summary>
    public static IEnumerator<Wait> Enter()
    {
        World.Current.Services.Preferences.SetInt(StoryCut.ShownKey, 1);
        yield return Wait.Run(LogIn());
        yield return Wait.Run(LoadContent());
    }

    /// <summary>Downloads the tables and stage files, unless they are there. Tables without a version came without a download, and so without the stages.</summary>
    public static IEnumerator<Wait> LoadContent()
    {
        var data = MasterData.instance;
        data.isLoaded &= data.gameDataVersion != null;
        return data.loadMasterdata(null);
    }

    /// <summary>The same for a guest who has played before.</summary>
    /// <param name="key">That of the guest.</param>
    public static IEnumerator<Wait> ComeBack(string key)
    {
        World.Current.Services.Preferences.SetInt(StoryCut.ShownKey, 1);
        yield return Wait.Run(TakeAddresses());
        yield return Wait.Run(LoadContent());
        yield return Wait.Over(done => GameLogin.RequestGuestLogin(key, done, static () => { }));
        UIManager.instance.loginType = LOGINTYPE.GUEST;
        GlobalDataManager.tutorialPlayKey = "";
    }

    public static IEnumerator<Wait> LogIn()
    {
        yield return Wait.Run(TakeAddresses());
        var network = NetworkManager.instance;
        yield return Wait.Over(done => network.sendPacket<ToC_guestlogin>(new ToS_guestlogin(), login =>
        {
            var user = GlobalDataManager.UserData;
            (user.userID, user.accessToken, user.mid, user.gameId) = (login.userId, login.accessToken, login.mid, login.gameId);
            (UIManager.instance.loginType, UIManager.instance.b_TitleLogin) = (LOGINTYPE.GUEST, true);
            network.BeginSession(login.hmacKey, login.utcTimeStamp);
            network.sendPacket<ToC_prologend>(new ToS_prologend { charCode = FirstCharacter }, _ => done());
        }));
        yield return Wait.Run(SkipFirstHour());
    }

    /// <summary>Tells the server that this player knows the game, whoever has logged in and however. Nobody leads through it any more.</summary>
    public static IEnumerator<Wait> SkipFirstHour()
    {
        yield return Wait.Over(static done => NetworkManager.instance.sendPacket<ToC_tutorialfirst>(new ToS_tutorialfirst { tutorialIndex = int.MaxValue }, _ => done()));
        GlobalDataManager.tutorialPlayKey = "";
        PrologueUI.Finish();
    }

    /// <summary>The same for a new player who came by the title: from the first stage straight to the lobby.</summary>
    public static IEnumerator<Wait> LeaveFirstStage()
    {
        yield return Wait.Until(static () => World.Current.FindActive<PrologueUI>() != null);
        yield return Wait.Run(SkipFirstHour());
        SceneManager.instance.ChangeScene("Episode");
    }

    /// <summary>Those of the server and its content, as the gateway tells them.</summary>
    static IEnumerator<Wait> TakeAddresses()
    {
        yield return Wait.Over(static done => NetworkManager.instance.sendPacket<ToC_zunoendpoint>(new ToS_zunoendpoint(), reply =>
        {
            ZNBuildHelper.serverUrl = reply.serverUrl;
            ZNBuildHelper.dataLoaderUrl = reply.dataLoaderUrl;
            ZNBuildHelper.infoFilePath = reply.infoFilePath;
            done();
        }));
    }
}
