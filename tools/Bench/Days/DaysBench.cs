/*
 * Simulates players over thirty days and prints what comes of it. Run makes a Life for each habit
 * and number, in parallel, each with a Person and server of its own; the tables and stage files
 * are shared by the threads. Live moves that person's clock from visit to visit and keeps a DayEnd
 * for each day. Once all lives are over, the Print methods average them by habit, and Judge holds
 * the first habit against fixed limits.
 */
using System.Collections.Concurrent;
using Zuno.Tables;

namespace Zuno.Bench.Days;

/// <summary>Lets people play for thirty days on the real server, without a purchase, and draws what becomes of them.</summary>
static class DaysBench
{
    const int Days = 30;

    /// <summary>How many people of a kind begin two weeks apart: between them they meet every event.</summary>
    const int People = 6;

    static readonly DateTime firstDay = new(2026, 1, 5);

    /// <summary>
    /// The first habit is the one that Judge gets. Hours must rise, since the first is the day's
    /// login and the clock never runs back.
    /// </summary>
    static readonly Habit[] habits = [new("daily player", [8, 13, 20], Tries: 5), new("half as much", [12, 20], Tries: 4)];

    /// <summary>
    /// These count from 1, and none may exceed Days, as Print reads a life's list at day - 1.
    /// </summary>
    static readonly int[] shownDays = [1, 2, 3, 5, 7, 10, 14, 18, 22, 26, 30];

    /// <param name="content">What the content build made.</param>
    public static void Run(string content)
    {
        var tables = MasterTables.FromFolder(Path.Combine(content, "server"));
        var files = new StageFiles(content);
        var lives = new ConcurrentBag<Life>();
        Parallel.ForEach(habits.SelectMany(static habit => Enumerable.Range(0, People).Select(number => (habit, number))), life =>
        {
            // Number 0 starts on the first day, number 5 starts 70 days later. Person multiplies
            // the seed by 1,000,000 and counts up from there for its stages, which keeps the
            // numbers' seeds apart. Leaving the block stops the server and deletes its folder, so
            // the Person in a Life can still be read later, but not asked.
            using var person = new Person(content, files, tables, firstDay.AddDays(14 * life.number).AddHours(life.habit.Hours[0]), life.number + 1);
            lives.Add(new(life.habit, Live(person, life.habit), person));
        });
        foreach (var habit in habits)
            Print(habit, [.. lives.Where(life => life.Habit == habit)]);
        PrintSources(lives);
        PrintEvents(lives);
        Judge([.. lives.Where(static life => life.Habit == habits[0])]);
    }

    static List<DayEnd> Live(Person person, Habit habit)
    {
        var days = new List<DayEnd>();
        var today = person.Time.Date;
        for (var day = 0; day < Days; day++)
        {
            foreach (var hour in habit.Hours)
            {
                var time = today.AddDays(day).AddHours(hour);
                // Play moves the clock on, so a long visit can run past the next hour. If one ends
                // at 13:10, the visit of 13 begins at 13:10.
                person.Time = time > person.Time ? time : person.Time;
                if (hour == habit.Hours[0])
                    person.LogIn();
                Visit.Run(person, habit.Tries);
            }
            // DayEnd copies the figures now, because the person goes on changing.
            days.Add(new(person));
        }
        return days;
    }

    static void Print(Habit habit, List<Life> lives)
    {
        Console.WriteLine($"\n# {habit.Name}: {habit.Hours.Length} visits a day, {habit.Tries} tries each; the mean of {lives.Count}");
        Console.WriteLine($"{"day",4}{"coins",8}{"rubies",8}{"amethysts",11}{"decor",7}{"hearts",8}{"friends",9}{"stage",7}{"stars",7}{"wins",7}{"draws",7}{"continues",11}{"coins won",11}{"rubies won",12}");
        foreach (var day in shownDays)
        {
            double Mean(Func<DayEnd, double> value) => lives.Average(life => value(life.Days[day - 1]));
            // The last two columns are divided by the day: a mean CoinsWon of 5000 on day 10
            // prints as 500. The share of wins is worked out for each life, over all its plays so
            // far, and then averaged.
            Console.WriteLine($"{day,4}{Mean(static day => day.Coins),8:0}{Mean(static day => day.Rubies),8:0}{Mean(static day => day.Amethysts),11:0}{Mean(static day => day.Decoration),7:0}{Mean(static day => day.Hearts),8:0.0}"
                + $"{Mean(static day => day.Friends),9:0.0}{Mean(static day => day.Stage),7:0}{Mean(static day => day.Stars),7:0}{Mean(static day => (double)day.Wins / day.Plays),7:P0}"
                + $"{Mean(static day => day.Draws),7:0}{Mean(static day => day.Continues),11:0.0}{Mean(static day => day.CoinsWon) / day,11:0}{Mean(static day => day.RubiesWon) / day,12:0.0}");
        }
    }

    /// <summary>What must hold for people who play every day.</summary>
    static void Judge(List<Life> lives)
    {
        Console.WriteLine();
        // Runs are averaged by event first, so the least below is that of the worst event, not of
        // the worst run. Averages of 1, 0.95 and 0.8 give 80, short of 90. Without a single whole
        // run, Min throws.
        var events = lives.SelectMany(static life => life.Person.Events.Whole).GroupBy(static run => run.Name).Select(static runs => runs.Average(static run => run.Reached));
        Figures.AtLeast("percent of an event that a daily player wins, the least", 100 * events.Min(), 90);
        Figures.AtLeast("friends of a daily player after 30 days", lives.Average(static life => life.Days[^1].Friends), 40);
        Figures.AtMost("losses in a row at one stage", lives.Max(static life => life.Person.MostLosses), 8);
    }

    static void PrintSources(IEnumerable<Life> lives)
    {
        Console.WriteLine($"\n{"from",-20}{string.Concat(habits.Select(static habit => $"{habit.Name,32}"))}   coins and rubies a day, friends in all");
        foreach (var name in lives.SelectMany(static life => life.Person.Sources.Names).Distinct().Order())
        {
            var cells = habits.Select(habit =>
            {
                var won = lives.Where(life => life.Habit == habit).Select(life => life.Person.Sources[name]).ToList();
                // The widths of 16, 8 and 8 make up the 32 of the header. Friends are a total, so
                // they aren't divided by Days.
                return $"{won.Average(static sum => sum.Coins) / Days,16:0}{won.Average(static sum => sum.Rubies) / Days,8:0.0}{won.Average(static sum => sum.Friends),8:0.0}";
            });
            Console.WriteLine($"{name,-20}{string.Concat(cells)}");
        }
    }

    static void PrintEvents(IEnumerable<Life> lives)
    {
        Console.WriteLine($"\n{"event",-16}{string.Concat(habits.Select(static habit => $"{habit.Name,24}"))}   how much of it is won, and who wins all");
        foreach (var name in lives.SelectMany(static life => life.Person.Events.Whole).Select(static entry => entry.Name).Distinct().Order())
        {
            var cells = habits.Select(habit =>
            {
                var runs = lives.Where(life => life.Habit == habit).SelectMany(static life => life.Person.Events.Whole).Where(entry => entry.Name == name).ToList();
                // Average throws on an empty list, so a habit without runs gets a blank cell. Runs
                // that reached 1, 1 and 0.5 give 83 percent and 2 of 3.
                return runs.Count == 0 ? "" : $"{runs.Average(static run => run.Reached):P0}, {runs.Count(static run => run.Reached >= 1)} of {runs.Count}";
            });
            Console.WriteLine($"{name,-16}{string.Concat(cells.Select(static cell => $"{cell,24}"))}");
        }
    }

    /// <param name="Hours">When this kind of player comes, each day.</param>
    /// <param name="Tries">Stages played at each visit.</param>
    sealed record Habit(string Name, int[] Hours, int Tries);

    sealed record Life(Habit Habit, List<DayEnd> Days, Person Person);

    /// <summary>How a player stands at the end of a day.</summary>
    sealed class DayEnd(Person person)
    {
        public readonly int Coins = person.Purse.Coins, Rubies = person.Purse.Rubies, Amethysts = person.Purse.Amethysts, Hearts = person.Purse.Hearts, Decoration = person.Purse.Decoration;
        public readonly int CoinsWon = person.Purse.CoinsWon, RubiesWon = person.Purse.RubiesWon;
        /// <summary>
        /// Friends is as of the last Person.Account, and maxStage as of the last time the lobby was
        /// entered.
        /// </summary>
        public readonly int Friends = person.Friends, Stage = person.Lobby.maxStage, Stars = person.Stars.Values.Sum();
        public readonly int Plays = person.Plays, Wins = person.Wins, Draws = person.Draws, Continues = person.Continues;
    }
}
