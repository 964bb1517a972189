using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The first hundred of a contest with simulated people, and the player among or behind them.</summary>
static class TopHundred
{
    public const int Places = 100;

    /// <summary>People who may still climb among the first hundred.</summary>
    const int Pursuers = 25;

    /// <summary>People play a few times a day, each at hours of their own. So they pass one another.</summary>
    const int PlaysPerDay = 3;

    extension(Player player)
    {
        /// <param name="score">The player's. With 0 there is no place yet.</param>
        /// <param name="row">Makes a row of the ranking for a score.</param>
        public (List<T> Top, T Own) Ranking<T>(Crowd people, EventRun run, int score, Func<int, T> row) where T : EventRankBase
        {
            var progress = player.PartOver(run);
            var top = Enumerable.Range(1, Places + Pursuers)
                .Select(number => (Number: number, Score: (int)(people.Score(number, Reached(progress, run, number)) * Luck(number))))
                .OrderByDescending(static person => person.Score).Take(Places).Select(person =>
                {
                    var other = row(person.Score);
                    // Nobody has the id of the player.
                    (other.userId, other.snsId, other.userName) = (-person.Number, $"{run.Id} {person.Number}", People.Name(run.Day + person.Number));
                    return (person.Score, Row: other);
                }).ToList();
            var own = row(score);
            (own.userId, own.userName) = (player.Id, player.Account.ShownName);
            var ahead = top.Count(other => other.Score > score);
            if (score > 0)
                own.rank = ahead < Places ? ahead + 1 : Math.Max(Places + 1, people.Rank(score, progress));
            if (own.rank is > 0 and <= Places)
            {
                top.Insert(ahead, (score, own));
                top.RemoveAt(Places);
            }
            for (var i = 0; i < top.Count; i++)
                top[i].Row.rank = i + 1;
            return (top.ConvertAll(static other => other.Row), own);
        }
    }

    /// <summary>How much of the contest somebody has played, from 0 to 1.</summary>
    public static double Reached(double progress, EventRun run, int number)
    {
        double plays = run.Row.days * PlaysPerDay;
        return (Math.Floor(progress * plays - Spread(number, 0.618)) + 1) / plays;
    }

    /// <summary>Scores don't lie in even steps.</summary>
    static double Luck(int number) => 1 - 0.05 * Spread(number, 0.7549);

    /// <summary>Something between 0 and 1 for each person, the same each time.</summary>
    static double Spread(int number, double step) => number * step % 1;
}
