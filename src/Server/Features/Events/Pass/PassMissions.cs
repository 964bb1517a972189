/*
 * Counts deeds towards the missions of the current season and pays each when its goal is reached.
 * Count finds the missions for a deed, ValuesOf picks the store for their progress, and Finish
 * pays and adds to the news for the client. Points go through AddPassPoints, which turns them into
 * levels. Seasons lie in a cycle of days that repeats, and PassRun names the season and the cycle
 * that a PassState belongs to.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Missions of the pass. They pay points at once, and points make levels.</summary>
static class PassMissions
{
    public const string Daily = "daily", Special = "special";

    const int CycleDays = 112, FromStage = 8;

    public static void Count(Player player, Deed deed, int count)
    {
        if (!player.HasPass)
            return;
        var (season, pass) = (player.PassSeason, player.Pass);
        foreach (var mission in player.Tables.znPassMissionData.FindAll(row => row.missiongroup == season.mission_group && Counting.DeedOf(row.missioncode) == deed))
        {
            if (mission.missiontype == Special && !pass.IsPremium)
                continue;
            var values = player.ValuesOf(mission.missiontype);
            var before = values.GetValueOrDefault(mission.missioncode);
            values[mission.missioncode] = Counting.Add(deed, before, count, mission.missionvalue);
            // Pays at the step that crosses the goal: with a goal of 5, going from 4 to 5 pays,
            // and counting on from 5 doesn't.
            if (before < mission.missionvalue && values[mission.missioncode] >= mission.missionvalue)
                player.Finish(pass, mission);
        }
    }

    extension(Player player)
    {
        /// <summary>The pass is for players who know the game.</summary>
        public bool HasPass => player.Progress.Highest >= FromStage;

        // Takes the last season that has started in this cycle, so the table must be in order of
        // start and have one that starts at 0. With starts 0, 28 and 56, day 150 is day 38 of its
        // cycle and falls in the second.
        public DBZnPassData PassSeason => player.Tables.znPassData.Values.Last(season => season.start <= Calendar.Day(player.Now) % CycleDays);

        /// <summary>Seconds until the season ends.</summary>
        public long PassLeft
        {
            get
            {
                var today = Calendar.Day(player.Now);
                var season = player.PassSeason;
                // Goes back to the first day of the cycle, then on to the season's end: for day
                // 150, start 28 and period 28 that is 112 + 28 + 28 = 168.
                return Calendar.Midnight(today - today % CycleDays + season.start + season.period) - player.Now;
            }
        }

        /// <summary>Each season is played anew in each round of them.</summary>
        public string PassRun => $"{player.PassSeason.znpassid} {Calendar.Day(player.Now) / CycleDays}";

        public PassState Pass => player.Get<PassState>(player.PassRun);

        public SortedDictionary<string, int> ValuesOf(string missionType) => missionType == Daily ? player.Today<PassDay>().Missions : player.Pass.Missions;

        public void AddPassPoints(int points)
        {
            var pass = player.Pass;
            pass.Points += points;
            // One payment can bring several levels: 250 points at 100 a level give two and leave
            // 50. After the last level there is no next row, and points just add up.
            while (player.PassLevel(pass.Levels + 1) is { } next && pass.Points >= next.needpt)
                (pass.Levels, pass.Points) = (pass.Levels + 1, pass.Points - next.needpt);
        }

        /// <summary>A level of the season; none beyond the last.</summary>
        public DBZnPassLevelData? PassLevel(int level)
        {
            var group = player.PassSeason.level_group;
            return player.Tables.znPassLevelData.Find(row => row.lvgroup == group && row.lv == level);
        }

        void Finish(PassState pass, DBZnPassMissionData mission)
        {
            var reward = pass.IsPremium
                ? new EventReward { rewardType = mission.premium_mission_rw_type, rewardCode = mission.premium_mission_rw_code, rewardCount = mission.premium_mission_rw_count }
                : new EventReward { rewardType = mission.free_mission_rw_type, rewardCode = mission.free_mission_rw_code, rewardCount = mission.free_mission_rw_count };
            if (reward.rewardType == "ZNPOINT")
                player.AddPassPoints(reward.rewardCount);
            else
                player.Give(reward.rewardType, reward.rewardCode, reward.rewardCount);
            // Missions finished before the news is sent share one record. It is filled after the
            // payment, so it shows the new level and points.
            var news = player.News.PassMissions ??= new() { missionReward = [] };
            (news.znpassLevel, news.znpassPoint) = (pass.Levels, pass.Points);
            news.missionReward!.Add(reward);
        }
    }
}
