using System.Text;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Tells the makers of the game about an error on a player's machine. Nobody waits for an answer.</summary>
static class ErrorReport
{
    const float LongestSendSeconds = 10;

    public static IEnumerator<Wait> Send(string subject, string message, int serverErrorCode)
    {
        if (ZNBuildHelper.ErrorReportUrl is not { } service)
            yield break;
        var report = Encoding.UTF8.GetString(PacketJson.Write(Describe(subject, message, serverErrorCode)));
        Log.Info(report);
        yield return Wait.Run(TinyWWW.sendPost(service.AbsoluteUri, LongestSendSeconds, report));
    }

    static ToS_ErrorLog Describe(string subject, string message, int serverErrorCode)
    {
        var world = World.Current;
        var user = GlobalDataManager.UserData;
        var network = NetworkManager.instance;
        return new()
        {
            subject = subject,
            time = world.Time.UtcNow.UtcDateTime.ToString("O"),
            clientVersion = network.clientVersion,
            OSVersion = world.Services.SystemName,
            deveiceName = world.Services.DeviceModel,
            contryCode = world.Services.Country ?? "",
            currentScenename = world.Scenes.Active,
            buildType = ZNBuildHelper.buildType,
            customMsg = message,
            userId = user.gameId,
            serverErrorCode = serverErrorCode,
            loginType = (int)UIManager.instance.loginType,
            maxStage = user.userMaxStage,
            curStage = user.userCurStage,
            maxEpisode = user.userMaxEpisode,
            curEpisode = user.userCurEpisode,
            charcode = user.userCharCode,
            lastRequest = network.lastReq,
            lastResponse = network.lastRes,
            udid = world.Services.DeviceId,
        };
    }
}
