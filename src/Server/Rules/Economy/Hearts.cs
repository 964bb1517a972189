namespace Zuno.Server;

/// <summary>The hearts that starts cost. One comes back after each cool time while fewer than the most are there.</summary>
static class Hearts
{
    /// <summary>Unlimited hearts never last longer than a day.</summary>
    const int MaxUnlimitedSeconds = 86_400;

    extension(Player player)
    {
        int MaxHearts => player.Settings.Value("heart_max");

        int HeartCoolTime => player.Settings.Value("heart_cooltime");

        long HeartSeconds => player.Wallet.HeartWait.Passed(player.Now);

        public int HeartCount => player.Wallet.Hearts >= player.MaxHearts
            ? player.Wallet.Hearts
            : (int)Math.Min(player.MaxHearts, player.Wallet.Hearts + player.HeartSeconds / player.HeartCoolTime);

        public bool HeartsAreFull => player.HeartCount >= player.MaxHearts;

        /// <summary>Seconds to the next heart, 0 when none is coming.</summary>
        public int NextHeart => player.HeartsAreFull ? 0 : (int)(player.HeartCoolTime - player.HeartSeconds % player.HeartCoolTime);

        /// <summary>Seconds of unlimited hearts left.</summary>
        public int UnlimitedHearts => player.Wallet.UnlimitedHearts.Left(player.Now);

        /// <summary>Changes the count and lets the heart that is coming come.</summary>
        public void AddHearts(int count)
        {
            var waited = player.HeartsAreFull ? 0 : player.HeartSeconds % player.HeartCoolTime;
            player.Wallet.Hearts = player.HeartCount + count;
            player.Wallet.HeartWait.Start(player.Now - waited, player.HeartCoolTime);
        }

        /// <summary>Those that have come back stay, whatever the clock shows later.</summary>
        public void KeepHearts()
        {
            if (player.HeartCount > player.Wallet.Hearts)
                player.AddHearts(0);
        }

        /// <summary>Takes hearts for a start. One is enough, though dearer starts take what they cost as far as it is there.</summary>
        /// <returns>Whether any was taken.</returns>
        public bool PayHearts(int count)
        {
            if (count == 0 || player.UnlimitedHearts > 0)
                return false;
            // The client's countdown may have shown the next heart already.
            if (player.HeartCount == 0 && player.NextHeart <= CoolTime.Tolerance)
                (player.Wallet.Hearts, player.Wallet.HeartWait) = (1, new() { Since = player.Now });
            Refusal.Unless(player.HeartCount > 0, "no heart left");
            player.AddHearts(-Math.Min(count, player.HeartCount));
            return true;
        }

        /// <summary>Seconds of unlimited hearts that can still be added.</summary>
        public int RoomForUnlimitedHearts => MaxUnlimitedSeconds - player.UnlimitedHearts;

        public void AddUnlimitedHearts(int seconds)
        {
            player.Wallet.UnlimitedHearts.Start(player.Now, Math.Min(player.UnlimitedHearts + seconds, MaxUnlimitedSeconds));
            player.News.UnlimitedHeartsStarted = true;
        }
    }
}
