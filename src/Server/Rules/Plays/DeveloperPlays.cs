namespace Zuno.Server;

/// <summary>Opens plays that were never started, so that a developer can try any stage in any mode.</summary>
static class DeveloperPlays
{
    /// <summary>Behind the last stage of any run: whoever clears it has finished the wave.</summary>
    const int LastOfRun = 99;

    extension(Player player)
    {
        public void Try(PlayMode mode, string episode, int record, bool endsRun)
        {
            var run = EventOf(mode) is { } name ? player.Realm.Calendar.Running(name, player.Now) ?? player.Realm.Calendar.Next(name, player.Now) : null;
            var isNormal = int.TryParse(episode["Episode".Length..], out var number);
            if (mode == PlayMode.ZnChallenge)
                player.Challenge(run!).Stages.Add(new() { Episode = episode["Episode".Length..], Number = record });
            player.Set(new OpenPlay
            {
                Mode = mode,
                Run = run?.Id ?? "",
                Stage = isNormal && mode == PlayMode.Normal ? (number - 1) * player.Settings.Value("episode_maxstage") + record : record,
                Episode = episode,
                Record = record,
                Index = endsRun ? LastOfRun : 0,
                Character = player.Characters.Playing,
                IsTried = true,
            });
        }
    }

    static string? EventOf(PlayMode mode) => mode switch
    {
        PlayMode.Season => "EV_SEASON",
        PlayMode.Azit => "EV_AZIT",
        PlayMode.FizzoGun => "EV_FIZZOGUN1",
        PlayMode.Wave => "EV_WAVE",
        PlayMode.Wave2 => "EV_WAVE2",
        PlayMode.WaveDeco => "EV_WAVEDECO",
        PlayMode.CheerUp => "EV_CHEERUP",
        PlayMode.TeamBattle => "EV_TEAMBATTLE",
        PlayMode.ZnChallenge => "EV_ZNCHALLENGE",
        _ => null,
    };
}
