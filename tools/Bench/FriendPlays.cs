using Zuno.Bench.Days;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Bench;

/// <summary>Measures what each friend is worth: the same plays of the whole map with him fully grown and without anybody. Who only works elsewhere is measured there.</summary>
static class FriendPlays
{
    const int PlaysOfStage = 40;

    /// <param name="content">The sources.</param>
    /// <param name="built">What the content build made of them.</param>
    public static void Run(string content, string built)
    {
        var tables = MasterTables.FromFolder(Path.Combine(built, "server"));
        var map = Stages(content, static modes => modes.IsOfMap);
        var timed = Stages(content, static modes => modes.IsTimed);
        var alone = new Worth(map, tables, null);
        var aloneInTime = new Worth(timed, tables, null);
        var least = 0;
        Console.WriteLine($"{"friend",-26}{"skill",-36}{"wins",5}{"seen in",9}{"points",8}{"coins",7}  elsewhere");
        foreach (var row in tables.charInfoData.Values.OrderByDescending(static row => row.tier))
        {
            var breaks = tables.charGradeData[row.tier].limitcount;
            var (first, second) = row.GetSkillValueBySkillLevel(breaks);
            var skill = new CharacterSkill(row.skillcode, first, second, row.skillprobvalue, row.skillprobstep, FailCount: 0, row.skillvalue_1);
            var worth = new Worth(map, tables, skill);
            var wins = (int)Math.Round(worth.Won - alone.Won);
            least = Math.Min(least, wins);
            var elsewhere = row.LoginGift(breaks) is var (booster, _, percent) ? $"{booster} at {percent} % of the first logins of a day"
                : worth.Seen == 0 ? $"{new Worth(timed, tables, skill).Score / aloneInTime.Score - 1:+0 %;-0 %} points against the clock" : "";
            Console.WriteLine($"{new string('*', row.tier),-6}{row.charname,-20}{row.skillcode,-36}{wins,5:+0;-0;0}{worth.Seen,7:0} %"
                + $"{worth.Score / alone.Score - 1,8:+0 %;-0 %;0}{worth.Coins - alone.Coins,7:+0;-0;0}  {elsewhere}");
        }
        Figures.AtLeast("more wins in a hundred plays with a friend, the least", least, 0);
    }

    static List<(Level, ModeTables)> Stages(string content, Func<ModeTables, bool> wanted) =>
    [
        .. from path in Directory.GetFiles(Path.Combine(content, "episodes"), "*.txt")
           let modes = new ModeTables(content, Path.GetFileNameWithoutExtension(path))
           where wanted(modes)
           from level in StageText.Read(File.ReadAllText(path)).levels
           select (level, modes),
    ];

    /// <summary>What comes of many plays: wins and plays in which the skill was seen, in percent; points and coins of a play.</summary>
    sealed class Worth
    {
        readonly Lock adding = new();

        public readonly double Won, Seen, Score, Coins;

        public Worth(List<(Level Level, ModeTables Modes)> stages, MasterTables tables, CharacterSkill? skill)
        {
            var (won, seen, score, coins) = (0, 0, 0.0, 0.0);
            Parallel.ForEach(stages, (stage, _, number) =>
            {
                // Failures are kept from play to play.
                var fails = 0;
                for (var seed = number * PlaysOfStage; seed < (number + 1) * PlaysOfStage; seed++)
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
                        coins += play.Coins + play.ClearCoins;
                    }
                }
            });
            var all = (double)stages.Count * PlaysOfStage;
            (Won, Seen, Score, Coins) = (100 * won / all, 100 * seen / all, score / all, coins / all);
        }
    }
}
