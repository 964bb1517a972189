using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Somebody in a league.</summary>
/// <param name="Rank">0 without points.</param>
readonly record struct LeagueMember(int Rank, int UserId, string Name, string CharCode, int Points);

/// <summary>The thirty people who share a league with the player. They are computed from the player's id and the run, play at hours of their own,
/// and never lose points. Playing every day is enough for one of the first three places.</summary>
/// <param name="best">What the strongest of them reaches until the end.</param>
sealed class League(Player player, EventRun run, int best)
{
    const int People = 29;

    public const int Size = People + 1;

    /// <summary>Far from the numbers of real players.</summary>
    const int FirstId = 900_000_000;

    /// <summary>The weakest reaches this part of what the best one does.</summary>
    const double Weakest = 0.04;

    static readonly string[] names =
    [
        "Mina", "Theo", "Yuna", "Leo", "Haru", "Sofia", "Jun", "Emma", "Rin", "Mateo", "Ling", "Noah", "Sora", "Lucia", "Kai", "Hana", "Hugo", "Mei", "Finn", "Nari",
        "Diego", "Aoi", "Clara", "Minho", "Elsa", "Yui", "Pablo", "Jia", "Oscar", "Dana", "Ren", "Vera", "Taeyang", "Iris", "Bruno", "Suki", "Alma", "Woojin", "Nico", "Lena",
    ];

    /// <summary>All members with the player among them, the highest first. Whoever has no points yet has no place.</summary>
    /// <param name="points">The player's.</param>
    public List<LeagueMember> Ranking(int points)
    {
        // The same people at each visit.
        var random = new Random(HashCode(run.Id) ^ player.Id);
        var characters = player.Tables.charInfoData.Keys.Order().ToList();
        var over = Math.Clamp((player.Now - run.Start) / (double)(run.End - run.Start), 0, 1);
        var firstName = random.Next(names.Length);
        var people = Enumerable.Range(0, People).Select(number =>
        {
            var strength = Weakest + (1 - Weakest) * Math.Pow(1 - number / (double)People, 2);
            return new LeagueMember(0, FirstId + number, names[(firstName + number) % names.Length], characters[random.Next(characters.Count)],
                (int)(best * strength * Played(over, random.NextDouble())));
        }).ToList();
        people.Add(new(0, player.Id, player.Account.ShownName, player.Characters.Playing, points));
        // The player stands above others with as many points.
        return [.. people.OrderByDescending(static member => member.Points).ThenBy(member => member.UserId != player.Id)
            .Select(static (member, place) => member with { Rank = member.Points > 0 ? place + 1 : 0 })];
    }

    public LeagueMember Me(int points) => Ranking(points).Find(member => member.UserId == player.Id);

    public static T Row<T>(LeagueMember member, T row) where T : RankBase
    {
        (row.rank, row.userId, row.userName, row.charCode, row.snsId) = (member.Rank, member.UserId, member.Name, member.CharCode, $"league{member.UserId}");
        return row;
    }

    /// <summary>People play once a day, each at an hour of their own.</summary>
    double Played(double over, double hour)
    {
        var days = over * (run.End - run.Start) / 86_400;
        double all = (run.End - run.Start) / 86_400;
        return Math.Clamp((Math.Floor(days - hour) + 1) / all, 0, 1);
    }

    /// <summary>The same in every run of the program.</summary>
    static int HashCode(string text) => text.Aggregate(17, static (hash, letter) => unchecked(hash * 31 + letter));
}
