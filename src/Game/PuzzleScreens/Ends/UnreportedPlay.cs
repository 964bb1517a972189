using System.Text;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A play that has ended well, or a snake run, as long as the server hasn't answered. It is on the disk from the win or the crash on;
/// the next scene reports it, whatever happened in between.</summary>
static class UnreportedPlay
{
    /// <summary>Each player of a device has one.</summary>
    static string Path => System.IO.Path.Combine(World.Current.Services.DataFolder, $"play-{GlobalDataManager.UserData.userID}.json");

    /// <returns>The id for the request that reports the same: so the server knows it again when only its reply gets lost.</returns>
    public static string Keep(ToS_Base report)
    {
        var id = Guid.NewGuid().ToString("N");
        // This is the moment of the win: no frame waits until the disk has turned.
        Change(path => SafeFile.Write(path, [.. Encoding.UTF8.GetBytes($"{report.GetType().Name} {id} "), .. PacketJson.Write(report)], mustLast: false));
        return id;
    }

    public static void Forget() => Change(File.Delete);

    /// <summary>Waits for the answer. Without one the play is kept for the next time.</summary>
    public static IEnumerator<Wait> Report()
    {
        if (Read() is not { } report)
            yield break;
        World.Current.State<Late>().Report = report;
        yield return Wait.Over(answered => Asking.AskInScene<ToC_Base>(report, reply =>
        {
            answered();
            Forget();
            if (GiftOf(reply) is { } gift)
                Message.Tell(() => Rewards.ShowBooked("CONTEST_REWARDS_TITLE", [gift]), "PLAY_ALERT_LATE");
            else if (reply is not ToC_minigameend run)
                Message.Tell("PLAY_ALERT_LATE");
            else if (run.newScore > 0)
                Message.Tell("MG_ALERT_LATE_MEDAL", run.newScore);
        }, onFailure: answered));
    }

    /// <summary>What a won stage has brought, and its result would have shown.</summary>
    static EventReward? GiftOf(ToC_Base reply) => reply switch
    {
        ToC_seend season => season.clearReward,
        ToC_wedstageend makeover => makeover.finishReward,
        ToC_waveend { finishReward: { } friend } => new() { rewardType = "CHAR", rewardCode = friend.charCode, rewardCount = 1, friend = friend },
        ToC_wave2end { finishReward: { } friend } => new() { rewardType = "CHAR", rewardCode = friend.charCode, rewardCount = 1, friend = friend },
        ToC_stageresult stage => ClearReplies.PrizeOf(stage),
        _ => null,
    };

    /// <summary>Whether the failure of such a play is no matter of the player's. When it was refused, it was booked before, or its event is over.
    /// One whose reply can't be read or never comes, or whose login is refused, waits for the next time: it keeps nobody out of the lobby, whose own request comes next.</summary>
    internal static bool Settles(FailedRequest failed)
    {
        if (failed.Request != World.Current.State<Late>().Report)
            return false;
        if (failed.IsRefused)
            Forget();
        return true;
    }

    static void Change(Action<string> change)
    {
        try
        {
            change(Path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The end of a play can't be kept: {error.Message}");
        }
    }

    static ToS_Base? Read()
    {
        try
        {
            if (!File.Exists(Path) || File.ReadAllText(Path).Split(' ', 3) is not [var name, var id, var json]
                || typeof(ToS_Base).Assembly.GetType($"{typeof(ToS_Base).Namespace}.{name}") is not { } type)
                return null;
            var report = (ToS_Base)PacketJson.Read(Encoding.UTF8.GetBytes(json), type);
            report.requestId = id;
            return report;
        }
        catch (Exception damage) when (damage is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>What the lobby reports now.</summary>
    sealed class Late
    {
        public ToS_Base? Report { get; set; }
    }
}
