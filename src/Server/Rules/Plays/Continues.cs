namespace Zuno.Server;

/// <summary>Sells continues. Each one of a play costs more than the one before.</summary>
static class Continues
{
    extension(Player player)
    {
        /// <summary>Seconds until a continue for an ad is possible.</summary>
        public long AdContinueWait => player.Progress.AdContinue.Left(player.Now);

        /// <summary>The first continue of a normal play can be had for an ad, once in a while.</summary>
        /// <returns>How many were taken in this play.</returns>
        public int ContinueForAd()
        {
            var play = player.Playing(PlayMode.Normal);
            Refusal.Unless(play.Continues == 0 && player.Progress.AdContinue.IsOver(player.Now), "no continue for an ad yet");
            player.Progress.AdContinue.Start(player.Now, player.Settings.Value("ad_continue_cooltime"));
            return ++play.Continues;
        }

        /// <returns>How many were taken in this play.</returns>
        public int Continue(PlayMode mode)
        {
            var play = player.Playing(mode);
            var prices = Prices(mode);
            Refusal.Unless(play.Continues < player.Settings.Value(prices + "_CONTINUE_COUNT"), "no continue left");
            player.Pay(player.Settings.Numbered(prices + "_CONTINUE_COST_", play.Continues + 1));
            return ++play.Continues;
        }
    }

    /// <summary>How the settings of a mode begin.</summary>
    static string Prices(PlayMode mode) => mode switch
    {
        PlayMode.Normal or PlayMode.ZnChallenge => "NR",
        PlayMode.Season => "SE",
        PlayMode.Azit => "AZ",
        PlayMode.FizzoGun => "ZG",
        PlayMode.Wave => "WE",
        PlayMode.Wave2 => "WE2",
        PlayMode.WaveDeco => "WED",
        PlayMode.CheerUp => "CU",
        _ => throw new ArgumentException($"{mode} has no prices of its own", nameof(mode)),
    };
}
