using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Friends in the lobby have gifts, hints and remarks for the player. Now and then new ones are offered.</summary>
static class SpeechBubbles
{
    const int Remarks = 2;
    const int LossesForHelp = 3;

    public static ToC_bbreward bbreward(Player player, ToS_bbreward request)
    {
        var bubbles = player.Get<Bubbles>();
        // It may be in both.
        Refusal.Unless(bubbles.Offered.Remove(request.bb_condition_key) | bubbles.OfferedBefore.Remove(request.bb_condition_key), $"{request.bb_condition_key} isn't offered");
        var row = player.Tables.bubbleConditionData.First(row => row.bb_condition_key == request.bb_condition_key);
        bubbles.Answered[row.bb_condition_key] = new CoolTime { Since = player.Now, Seconds = row.bb_cooltime };
        if (row.bb_position == "AWAY_3D")
            bubbles.WasAway = false;
        if (row.bb_position == "FAIL_3")
            bubbles.Losses = 0;
        return new() { rewards = [.. row.Rewards().Select(reward => player.Thank(IsGift(row), reward))] };
    }

    extension(Player player)
    {
        /// <summary>The bubbles for this visit to the lobby. Between two offers only a gift comes again that nobody has taken.</summary>
        public List<string> OfferBubbles()
        {
            var bubbles = player.Get<Bubbles>();
            bubbles.WasAway |= player.ComesBack;
            bubbles.LastVisit = player.Now;
            if (bubbles.Pause.Left(player.Now) > 0)
                return [.. player.Tables.bubbleConditionData.Where(IsGift).Select(static row => row.bb_condition_key).Intersect(bubbles.Offered)];
            bubbles.Pause.Start(player.Now, player.Settings.Value("BB_OFFER_TIME"));
            var due = player.Tables.bubbleConditionData.Where(row => player.IsDue(row, bubbles)).ToArray();
            player.Realm.Random.Shuffle(due);
            bubbles.OfferedBefore = [.. bubbles.OfferedBefore.Union(bubbles.Offered)];
            return bubbles.Offered =
            [
                .. due.Where(IsGift).OrderBy(static row => row.bb_order).Take(1)
                    .Concat(due.Where(static row => row.bb_type == "go").Take(1))
                    .Concat(due.Where(static row => row.bb_type == "normal").Take(Remarks))
                    .Select(static row => row.bb_condition_key),
            ];
        }

        /// <summary>Players who lose again and again get help.</summary>
        public void CountLosses(bool isCleared)
        {
            var bubbles = player.Get<Bubbles>();
            bubbles.Losses = isCleared ? 0 : bubbles.Losses + 1;
        }

        bool IsDue(DBBubbleConditionData row, Bubbles bubbles) =>
            bubbles.Answered.GetValueOrDefault(row.bb_condition_key)?.Left(player.Now) is null or 0 && row.bb_position switch
            {
                "LOBBY" => true,
                "AWAY_3D" => bubbles.WasAway,
                "FAIL_3" => bubbles.Losses >= LossesForHelp,
                "EV_FIZZOGUN" => (player.Running("EV_FIZZOGUN1") ?? player.Running("EV_FIZZOGUN2")) != null,
                var eventName => player.Running(eventName) != null,
            };

        /// <summary>Gifts come by mail.</summary>
        EventReward Thank(bool isGift, (string Type, string Code, int Count) reward)
        {
            if (!isGift)
                return player.Give(reward.Type, reward.Code, reward.Count);
            player.Send(MAIL_TYPE.MT_SYSTEM, reward.Type, reward.Code, reward.Count);
            return new() { rewardType = reward.Type, rewardCode = reward.Code, rewardCount = reward.Count };
        }
    }

    static bool IsGift(DBBubbleConditionData row) => row.bb_type == "reward";
}
