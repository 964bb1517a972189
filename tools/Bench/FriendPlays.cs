using Zuno.Bench.Days;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Bench;

/// <summary>Measures what each friend is worth: the same plays of the whole map with him fully grown and without anybody.</summary>
static class FriendPlays
{
    const int PlaysOfStage = 40;
    const int ClockPlaysOfStage = 10;

    /// <param name="content">The sources, and what the content build made of them.</param>
    public static void Run(string content, string built)
    {
        var tables = MasterTables.FromFolder(Path.Combine(built, "server"));
        var map = Stages(content, "Episode*.txt", static modes => modes.IsOfMap);
        var clock = Stages(content, "Episode*.txt", static modes => modes.IsTimed);
        var alone = new Worth(map, tables, null, PlaysOfStage);
        var aloneInTime = new Worth(clock, tables, null, ClockPlaysOfStage);
        Console.WriteLine($"{"friend",-20}{"skill",-36}{"wins",7}{"seen",7}{"points",8}{"coins",7}{"against the clock",19}");
        var least = double.MaxValue;
        foreach (var row in tables.charInfoData.Values.OrderByDescending(static row => row.tier))
        {
            var skill = Grown(row, tables);
            var worth = new Worth(map, tables, skill, PlaysOfStage);
            var inTime = new Worth(clock, tables, skill, ClockPlaysOfStage);
            least = Math.Min(least, worth.Won - alone.Won);
            Console.WriteLine($"{new string('*', row.tier),-6}{row.charname,-18}{row.skillcode,-36}{worth.Won - alone.Won,7:+0.0;-0.0;0}{worth.Seen,5:0} %"
                + $"{worth.Score / alone.Score - 1,8:+0 %;-0 %;0}{worth.Coins - alone.Coins,7:+0;-0;0}{inTime.Score / aloneInTime.Score - 1,12:+0 %;-0 %;0}{inTime.Seen,5:0} %");
        }
        Figures.AtLeast("more wins in a hundred plays with a friend, the least", least, 0);
    }

    static List<(Level, ModeTables)> Stages(string content, string files, Func<ModeTables, bool> wanted) =>
    [
        .. from path in Directory.GetFiles(Path.Combine(content, "episodes"), files)
           let modes = new ModeTables(content, Path.GetFileNameWithoutExtension(path))
           where wanted(modes)
           from level in StageText.Read(File.ReadAllText(path)).levels
           select (level, modes),
    ];

    static CharacterSkill Grown(CharInfoData row, MasterTables tables)
    {
        var (first, second) = row.GetSkillValueBySkillLevel(tables.charGradeData[row.tier].limitcount);
        return new(row.skillcode, first, second, row.skillprobvalue, row.skillprobstep, FailCount: 0, row.skillvalue_1);
    }

    /// <summary>What comes of many plays with a skill, in percent and by play.</summary>
    sealed class Worth
    {
        readonly Lock adding = new();

        public readonly double Won, Seen, Score, Coins;

        public Worth(List<(Level Level, ModeTables Modes)> stages, MasterTables tables, CharacterSkill? skill, int plays)
        {
            var (won, seen, score, coins) = (0, 0, 0.0, 0.0);
            Parallel.ForEach(stages, stage =>
            {
                // Failures are kept from play to play.
                var fails = 0;
                for (var seed = 0; seed < plays; seed++)
                {
                    var options = new StageOptions { Skill = skill == null ? null : skill with { FailCount = fails } };
                    var play = new StagePlay(tables);
                    play.Run(stage.Modes.Start(stage.Level, (ulong)seed, options), static _ => false);
                    fails = play.SkillFails;
                    lock (adding)
                    {
                        won += play.IsWon ? 1 : 0;
                        seen += play.SkillUses > 0 ? 1 : 0;
                        score += play.Score;
                        coins += play.Coins;
                    }
                }
            });
            var all = (double)stages.Count * plays;
            (Won, Seen, Score, Coins) = (100 * won / all, 100 * seen / all, score / all, coins / all);
        }
    }
}
