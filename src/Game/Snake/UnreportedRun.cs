using System.Text;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A run that has ended and that the server doesn't know of. It is on the disk from the crash on; the next lobby reports it, whatever happened in between.</summary>
static class UnreportedRun
{
    static string Key => GlobalDataManager.UserData.KeyOf("SnakeRun");

    static Preferences Preferences => World.Current.Services.Preferences;

    public static void Keep(ToS_minigameend report) => Preferences.SetString(Key, Encoding.UTF8.GetString(PacketJson.Write(report)));

    public static void Forget() => Preferences.Delete(Key);

    /// <summary>Waits for the answer. Without one the run is kept for the next time.</summary>
    public static IEnumerator<Wait> Report()
    {
        if (Read() is not { } report)
            yield break;
        var isOver = false;
        Asking.AskInScene<ToC_minigameend>(report, reply =>
        {
            isOver = true;
            Forget();
            if (reply.newScore > 0)
                Message.Tell("MG_ALERT_LATE_MEDAL", reply.newScore);
        }, onFailure: () => isOver = true);
        yield return Wait.Until(() => isOver);
    }

    static ToS_minigameend? Read()
    {
        try
        {
            return Preferences.Has(Key) ? PacketJson.Read<ToS_minigameend>(Encoding.UTF8.GetBytes(Preferences.GetString(Key))) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
