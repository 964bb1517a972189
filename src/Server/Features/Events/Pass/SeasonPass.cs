/*
 * Shows the pass, hands out level rewards, and sells points and the premium pass. Progress is in
 * the PassState of the current run, whose FreeTaken and PremiumTaken hold the levels already paid
 * for either kind. znpassrewardlevel adds to these sets, and Untaken reads them for the lobby's
 * hint and for the mail after a season. PassInLobby calls SettleLastPass first, which notices a
 * change of season by comparing the stored run with the present one.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The pass: levels with a free reward and one for premium players. Missions and purchases bring the points.</summary>
static class SeasonPass
{
    const int Free = 0, Premium = 1;

    public static ToC_znpassscene znpassscene(Player player, ToS_znpassscene request)
    {
        Refusal.Unless(player.HasPass, "no pass yet");
        var (season, pass) = (player.PassSeason, player.Pass);
        // Ends the isSeasonStart sign that the lobby shows until the first visit.
        pass.HasEntered = true;
        // The union lists a level once even if both its rewards were taken, with a flag for each
        // kind.
        return new()
        {
            znpassId = season.znpassid,
            znpassRemainTime = player.PassLeft,
            znpassLevel = pass.Levels,
            znpassPoint = pass.Points,
            znpassType = pass.IsPremium ? Premium : Free,
            levelRewardList = [.. pass.FreeTaken.Union(pass.PremiumTaken).Order().Select(level => new ZnPassLevelReward
            {
                level = level, freeReward = pass.FreeTaken.Contains(level) ? 1 : 0, premiumReward = pass.PremiumTaken.Contains(level) ? 1 : 0,
            })],
            dailyMissionTime = player.DayLeft,
            missionList = [.. player.Tables.znPassMissionData.Where(row => row.missiongroup == season.mission_group).Select(row =>
            {
                var done = player.ValuesOf(row.missiontype).GetValueOrDefault(row.missioncode);
                return new ZnPassMission { missionType = row.missiontype, missionCode = row.missioncode, curValue = done, maxValue = row.missionvalue, isComplete = done >= row.missionvalue };
            })],
        };
    }

    public static ToC_znpassrewardlevel znpassrewardlevel(Player player, ToS_znpassrewardlevel request)
    {
        // The word or belongs to the pattern, so HasPass is required for both types.
        Refusal.Unless(player.HasPass && request.znpassType is Free or Premium, "no such reward");
        var pass = player.Pass;
        var isPremium = request.znpassType == Premium;
        Refusal.Unless(pass.IsPremium || !isPremium, "only for premium players");
        Refusal.Unless(request.znpassLevel >= 1 && request.znpassLevel <= pass.Levels, $"level {request.znpassLevel} isn't done");
        // The row exists, because levels go up only when PassLevel finds the next one.
        var level = player.PassLevel(request.znpassLevel)!;
        var (type, code, count) = isPremium ? (level.premium_rw_type, level.premium_rw_code, level.premium_rw_count) : (level.free_rw_type, level.free_rw_code, level.free_rw_count);
        // Add marks the level and tells whether it was new, so a second request is refused. The
        // empty type is tested first, so a level without a reward isn't marked.
        Refusal.Unless(type != "" && (isPremium ? pass.PremiumTaken : pass.FreeTaken).Add(level.lv), $"level {level.lv} has nothing to take");
        return new()
        {
            znpassType = request.znpassType,
            znpassLevel = level.lv,
            reward = type == "CHAR" ? player.Give(type, code, count) : player.SendReward(MAIL_TYPE.MT_EVENT, type, code, count, "MT_PASS_RWD"),
        };
    }

    public static ToC_znpassbuypoint znpassbuypoint(Player player, ToS_znpassbuypoint request)
    {
        Refusal.Unless(player.HasPass, "no pass yet");
        var season = player.PassSeason;
        // Points are sold in whole packs: with packs of 10 at a price of 5, 30 points cost 15 and
        // 25 are refused. The pack size must not be zero.
        Refusal.Unless(request.exchangePoint > 0 && request.exchangePoint % season.znpoint_purchase_count == 0, $"{request.exchangePoint} points aren't sold");
        // Past the last level, bought points could raise nothing.
        Refusal.Unless(player.PassLevel(player.Pass.Levels + 1) != null, "every level is done");
        player.Pay(season.znpoint_cost_type, request.exchangePoint / season.znpoint_purchase_count * season.znpoint_cost_count);
        player.AddPassPoints(request.exchangePoint);
        return new();
    }

    public static ToC_purchaseznpass purchaseznpass(Player player, ToS_purchaseznpass request)
    {
        var season = player.PassSeason;
        var offer = player.Tables.znPassPremiumData.Find(row => row.pg_code == request.productCode) ?? throw new Refusal(Refusal.General, $"there is no {request.productCode}");
        var pass = player.Pass;
        if (offer.pricetype == "cash")
        {
            player.TakeReceipt(request.receipt, offer.pg_code);
        }
        else
        {
            // This check is for offers paid in the game's own currencies; a cash purchase goes by
            // its receipt alone.
            Refusal.Unless(offer.group_code == season.premium_group_code && !pass.IsPremium, "the pass is premium already");
            player.Pay(offer.pricetype.ToUpperInvariant(), int.Parse(offer.price));
        }
        // Whoever has paid gets it, also when the season has changed meanwhile.
        pass.IsPremium = true;
        // Adds levels without touching the points and stops at the last one: an offer of 10 levels
        // with 3 left gives 3.
        for (var jump = 0; jump < offer.upgrade_lv && player.PassLevel(pass.Levels + 1) != null; jump++)
            pass.Levels++;
        return new() { productCode = offer.pg_code };
    }

    extension(Player player)
    {
        public ZnPassEvent? PassInLobby()
        {
            if (!player.HasPass)
                return null;
            // Comes before the present pass is read, so rewards of a past season are mailed at the
            // first look at the lobby after the change.
            player.SettleLastPass();
            var pass = player.Pass;
            return new()
            {
                znpassId = player.PassSeason.znpassid,
                znpassRemainTime = player.PassLeft,
                znpassLevel = pass.Levels,
                znpassPoint = pass.Points,
                znpassType = pass.IsPremium ? Premium : Free,
                isSeasonStart = !pass.HasEntered,
                levelReward = player.Untaken(player.PassSeason, pass).Any(),
            };
        }

        /// <summary>What wasn't taken before a season was over comes by mail.</summary>
        void SettleLastPass()
        {
            var last = player.Get<LastPass>();
            if (last.Run == player.PassRun)
                return;
            // Without a stored run there is nothing to settle, and the present season is just
            // noted below.
            if (last.Run != null)
            {
                var pass = player.Get<PassState>(last.Run);
                // Uses the old season's row, as its level group may differ from the present one.
                // Untaken checks the sets while the loop runs, so they must be filled afterwards;
                // filled before, nothing would be sent.
                foreach (var (type, code, count) in player.Untaken(player.Tables.znPassData[last.Season], pass))
                    player.SendReward(MAIL_TYPE.MT_EVENT, type, code, count, "MT_PASS_RWD");
                // The season may come back when the clock is set right.
                foreach (var taken in pass.IsPremium ? (SortedSet<int>[])[pass.FreeTaken, pass.PremiumTaken] : [pass.FreeTaken])
                    taken.UnionWith(Enumerable.Range(1, pass.Levels));
            }
            (last.Season, last.Run) = (player.PassSeason.znpassid, player.PassRun);
        }

        /// <summary>The rewards of the levels that are done, but for those that were taken.</summary>
        IEnumerable<(string Type, string Code, int Count)> Untaken(DBZnPassData season, PassState pass)
        {
            // Yields lazily, up to two rewards for a level. An empty type means that the level has
            // no reward of that kind, and premium ones count just for a premium pass.
            foreach (var level in player.Tables.znPassLevelData.Where(row => row.lvgroup == season.level_group && row.lv <= pass.Levels))
            {
                if (level.free_rw_type != "" && !pass.FreeTaken.Contains(level.lv))
                    yield return (level.free_rw_type, level.free_rw_code, level.free_rw_count);
                if (pass.IsPremium && level.premium_rw_type != "" && !pass.PremiumTaken.Contains(level.lv))
                    yield return (level.premium_rw_type, level.premium_rw_code, level.premium_rw_count);
            }
        }
    }
}
