using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Counts for the stamps of the book that is open.</summary>
static class Stamps
{
    const string Event = "EV_STAMP", Tap = "TAP_";

    public static void Count(Player player, Deed deed, int count)
    {
        if (player.Running(Event) is not { } run)
            return;
        var values = player.Get<StampState>(run.Id).Values;
        foreach (var stamp in player.StampsFor(run.Code, deed))
            values[stamp.cs_key] = Counting.Add(deed, values.GetValueOrDefault(stamp.cs_key), count, stamp.targetvalue);
    }

    /// <summary>A tap on something that a stamp asks to look at.</summary>
    public static ToC_eventclick eventclick(Player player, ToS_eventclick request)
    {
        var run = player.MustRun(Event);
        Refusal.Unless(request.questCode.StartsWith(Tap, StringComparison.Ordinal), $"{request.questCode} is no tap");
        var deed = Counting.DeedOf(request.questCode) ?? throw new Refusal(Refusal.General, $"nobody counts {request.questCode}");
        player.Did(deed);
        var values = player.Get<StampState>(run.Id).Values;
        var stamps = player.StampsFor(run.Code, deed);
        // Without a stamp for it, one tap is all that the client needs to tell.
        return (stamps.Find(stamp => values[stamp.cs_key] < stamp.targetvalue) ?? stamps.LastOrDefault()) is { } shown
            ? new() { csKey = $"{shown.cs_key}", questCode = request.questCode, curValue = values[shown.cs_key], maxValue = shown.targetvalue }
            : new() { questCode = request.questCode, curValue = 1, maxValue = 1 };
    }

    extension(Player player)
    {
        List<StampQuestData> StampsFor(string book, Deed deed) =>
            player.Tables.stampQuestData.FindAll(row => row.eventcode == book && row.cs_type == "STAMP" && Counting.DeedOf(row.questcode) == deed);
    }
}
