using Zuno.Tables;

namespace Zuno.Bench.Days;

/// <summary>What greets a player who comes back after some days, whatever the day: windows, and seconds until one can play.</summary>
static class ComebackBench
{
    /// <summary>By then every event is open to a player.</summary>
    const int FirstDays = 14;

    const int Days = 30;

    const int Tries = 6;

    static readonly DateTime firstDay = new(2026, 1, 5);

    static readonly int[] daysAway = [0, 1, 4, 12];

    /// <param name="content">What the content build made.</param>
    public static void Run(string content)
    {
        var root = Directory.CreateTempSubdirectory("comebacks").FullName;
        using var person = new Person(content, new(content), MasterTables.FromFolder(Path.Combine(content, "server")), firstDay.AddHours(19), seed: 1);
        var (device, most, longest, pressesForGifts) = (Path.Combine(root, "device"), 0, 0d, 0);
        for (var day = 0; day < FirstDays + Days; day++)
        {
            person.Time = firstDay.AddDays(day).AddHours(19);
            person.LogIn();
            Visit.Run(person, Tries);
            if (day < FirstDays)
                continue;
            // Whoever comes back has left at the end of that evening.
            var evening = Path.Combine(root, $"{day}");
            Copy(device, Path.Combine(evening, "device"));
            Copy(person.Folder, Path.Combine(evening, "server"));
            foreach (var away in daysAway)
            {
                var life = away == 0 ? evening : Path.Combine(root, $"{day} {away}");
                if (away > 0)
                    Copy(evening, life);
                var time = away == 0 ? person.Time.AddHours(2) : firstDay.AddDays(day + away).AddHours(18);
                using var visit = new Homecoming(content, Path.Combine(life, "device"), Path.Combine(life, "server"), time, person.Mid);
                visit.Run();
                Console.WriteLine($"{time:ddd dd.MM.} after {away,2} days, stage {person.Lobby.maxStage,3}: {visit.Windows.Count,2} windows, {visit.Presses,2} presses, {visit.Seconds,4:0} s  {string.Join(", ", visit.Windows)}");
                (most, longest) = (Math.Max(most, visit.Windows.Count), Math.Max(longest, visit.Seconds));
                if (away > 1)
                    continue;
                var taken = visit.TakeGifts();
                pressesForGifts += taken.Values.Sum() + visit.Windows.Count(static window => window.Contains("DAILY GIFT", StringComparison.Ordinal));
                Console.WriteLine($"   gifts: {string.Join(", ", taken.Select(static gift => $"{gift.Key} {gift.Value}"))}");
            }
            device = Path.Combine(root, $"{day} 1", "device");
        }
        Directory.Delete(root, recursive: true);
        Figures.AtMost("windows that greet who comes back, the most", most, 5);
        Figures.AtMost("seconds until one can play, the longest", longest, 25);
        Figures.AtMost("presses for all gifts of a day", pressesForGifts / (double)Days, 20);
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        if (!Directory.Exists(from))
            return;
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var place = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place, overwrite: true);
        }
    }
}
