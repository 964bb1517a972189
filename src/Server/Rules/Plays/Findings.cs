using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What players find in the stages of all modes beside the goal: keys for the boxes of the day, and churros while their event runs.</summary>
static class Findings
{
    /// <summary>More than the board of a stage ever holds.</summary>
    const int MostKeys = 5, MostChurros = 20;

    extension(Player player)
    {
        public bool IsFindingChurros => player.Running(ChurrosHunt.Event) is { } run && player.Get<ChurrosState>(run.Id).HasJoined;

        public void BookFindings(OpenPlay play, ToS_stageresult report)
        {
            // Runs of several stages report the keys of the whole run.
            player.UntilMidnight<BoxState>().Keys += Math.Clamp(report.key - play.KeysBooked, 0, MostKeys);
            // The hunt may have ended during the play. They count until its prizes are paid.
            if (player.Due(ChurrosHunt.Event) is { } run && player.Get<ChurrosState>(run.Id) is { HasJoined: true, HasRankReward: false } hunt)
                hunt.Found += Math.Clamp(report.churros, 0, MostChurros);
        }
    }
}
