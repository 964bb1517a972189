namespace Zuno.Server;

/// <summary>The events that a player can take part in now.</summary>
static class EventRuns
{
    extension(Player player)
    {
        /// <summary>The run of an event that is on and that the player has come far enough for. One in which the player takes part goes on to its end,
        /// even when an update has moved the calendar.</summary>
        public EventRun? Running(string eventName)
        {
            var run = player.Realm.Calendar.Running(eventName, player.Now);
            if (run is not { FromStage: 0 } && player.LastRun(eventName) is { } own && own.Start <= player.Now && player.Now < own.End)
                return own;
            return player.Progress.Highest >= run?.FromStage ? run : null;
        }

        /// <summary>The run that is on or, after its end, the one whose prizes are due.</summary>
        public EventRun? Due(string eventName) => player.Running(eventName)
            ?? player.Realm.Calendar.Runs(player.Now).FirstOrDefault(run => run.Row.@event == eventName && player.Progress.Highest >= run.FromStage);

        /// <summary>The run that is on, for a request that needs the event.</summary>
        /// <param name="refusal">Tells that it is over.</param>
        public EventRun MustRun(string eventName, int refusal = Refusal.EventOver)
        {
            var run = player.Running(eventName) ?? throw new Refusal(refusal, $"{eventName} is not on");
            player.TakePart(run);
            return run;
        }

        /// <summary>How much of a run is over, from 0 to 1.</summary>
        public double PartOver(EventRun run) => Math.Clamp((player.Now - run.Start) / (double)(run.End - run.Start), 0, 1);

        /// <summary>The run of a play that may have outlasted it.</summary>
        /// <param name="runId">Its <see cref="EventRun.Id"/>.</param>
        public EventRun RunOf(string runId) => player.FindRun(runId) ?? throw new ArgumentException($"no event has the run {runId}", nameof(runId));

        /// <returns>Null for an event that an update has removed.</returns>
        public EventRun? FindRun(string runId)
        {
            var parts = runId.Split(' ');
            return player.Realm.ServerTables.eventCalendar.Find(row => row.eventcode == parts[0]) is { } row ? new(row, int.Parse(parts[1])) : null;
        }

        /// <summary>What the tables say of an event under a key.</summary>
        /// <param name="run">The event's code, perhaps with the day of its run.</param>
        public string EventText(string run, string key) => player.Settings.EventText(run.Split(' ')[0], key);
    }
}
