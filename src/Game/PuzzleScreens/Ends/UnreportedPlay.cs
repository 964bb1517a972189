using System.Text;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A play that has ended well, or a snake run, as long as the server hasn't answered. It is on the disk from the win or the crash on;
/// the next lobby reports it, whatever happened in between.</summary>
static class UnreportedPlay
{
    /// <summary>Lower codes are about the login and the program.</summary>
    const int FirstRefusal = 21000;

    static string Key => GlobalDataManager.UserData.KeyOf("UnreportedPlay");

    static Preferences Preferences => World.Current.Services.Preferences;

    /// <summary>Call it before the report is sent: then it is known again, also when only its reply gets lost.</summary>
    public static void Keep(ToS_Base report)
    {
        report.requestId = Guid.NewGuid().ToString("N");
        Preferences.SetString(Key, $"{report.GetType().Name} {report.requestId} {Encoding.UTF8.GetString(PacketJson.Write(report))}");
    }

    public static void Forget() => Preferences.Delete(Key);

    /// <summary>Waits for the answer. Without one the play is kept for the next time.</summary>
    public static IEnumerator<Wait> Report()
    {
        if (Read() is not { } report)
            yield break;
        World.Current.State<Late>().Report = report;
        var isOver = false;
        Asking.AskInScene<ToC_Base>(report, reply =>
        {
            isOver = true;
            Forget();
            if (reply is not ToC_minigameend run)
                Message.Tell("PLAY_ALERT_LATE");
            else if (run.newScore > 0)
                Message.Tell("MG_ALERT_LATE_MEDAL", run.newScore);
        }, onFailure: () => isOver = true);
        yield return Wait.Until(() => isOver);
    }

    /// <summary>Whether the server refused such a play. It was booked before, or its event is over: there is nothing to tell.</summary>
    internal static bool Drops(FailedRequest failed)
    {
        if (failed.Request != World.Current.State<Late>().Report || failed.IsPassing || failed.Error is not { errCode: >= FirstRefusal })
            return false;
        Forget();
        return true;
    }

    static ToS_Base? Read()
    {
        if (Preferences.GetString(Key).Split(' ', 3) is not [var name, var id, var json])
            return null;
        try
        {
            var report = typeof(ToS_Base).Assembly.GetType($"{typeof(ToS_Base).Namespace}.{name}") is { } type
                ? PacketJson.Read(Encoding.UTF8.GetBytes(json), type) as ToS_Base : null;
            report?.requestId = id;
            return report;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    sealed class Late
    {
        public ToS_Base? Report { get; set; }
    }
}
