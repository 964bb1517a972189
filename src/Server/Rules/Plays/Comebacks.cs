using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Whoever comes back after days has a day of easier plays: more turns, and a free continue on the newest stage.</summary>
static class Comebacks
{
    const int AwaySeconds = 3 * 86_400, GiftSeconds = 86_400;

    extension(Player player)
    {
        /// <summary>The first visit to the lobby after days, until it is counted.</summary>
        public bool ComesBack => player.Get<Bubbles>().LastVisit is > 0 and var last && player.Now - last >= AwaySeconds;

        /// <summary>Seconds until the gift is over.</summary>
        public long ComebackLeft => player.Progress.Comeback.Left(player.Now);

        /// <summary>Begins the gift of a player who comes back. What has come by mail meanwhile is all there.</summary>
        /// <returns>What to tell then.</returns>
        public MassMessage? WelcomeBack()
        {
            if (!player.ComesBack)
                return null;
            player.KeepMails(player.Get<Bubbles>().LastVisit);
            player.Progress.Comeback.Start(player.Now, GiftSeconds);
            return new() { msgType = "STR_KEY", msgKey = "COMEBACK_GIFT", msgParam = player.Settings.Value("cbu_stage_turnbuff_count") };
        }

        /// <summary>A play that began with the gift keeps it to its end, however long that takes.</summary>
        /// <returns>How many continues were taken in this play.</returns>
        public int ContinueAfterComeback()
        {
            Refusal.Unless(player.Play is { Mode: PlayMode.Normal or PlayMode.ZnChallenge, Continues: 0, IsEasier: true }, "no continue for free");
            return ++player.Play.Continues;
        }
    }
}
