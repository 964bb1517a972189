using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>How a team battle stands: who plays for which team, and every place in both rankings.</summary>
sealed class TeamBattleRanks
{
    /// <summary>How far the teams' scores part, and how often in an event the lead changes.</summary>
    const double LeadShare = 0.03, LeadChanges = 3;

    static readonly Crowd people = new(count: 1000, median: 45_000, good: 80_000, best: 180_000);

    readonly Player player;
    readonly EventRun run;
    readonly TeamBattleState state;
    readonly string[] heads;
    readonly List<RankData> all, team;

    public TeamBattleRanks(Player player, EventRun run)
    {
        (this.player, this.run) = (player, run);
        state = player.Get<TeamBattleState>(run.Id);
        heads = player.TeamHeads(run.Code);
        all = Ranking(static _ => true);
        team = Ranking(row => row.teamCharCode == state.Team);
    }

    public int Count => all.Count;

    public int TeamCount => team.Count;

    /// <summary>The player's place among everybody; -1 before the first battle.</summary>
    public RankData Own => Find(all);

    public RankData OwnInTeam => Find(team);

    public string Winner => heads.MaxBy(Average)!;

    public TeamBattle Standing => new()
    {
        ranking = [.. all.Take(TopHundred.Places)],
        teamRanking = [.. team.Take(TopHundred.Places)],
        myRanking = new() { ranking = Own, teamRanking = OwnInTeam },
        scoreInfo = [.. heads.Select(head => new TeamBattleScore
        {
            teamCharcode = head, usercnt = all.Count(row => row.teamCharCode == head), avgscore = Average(head),
        })],
    };

    public long Average(string head) => (long)all.Where(row => row.teamCharCode == head).Select(static row => row.score).DefaultIfEmpty().Average();

    /// <summary>The player stands above others with as many points.</summary>
    List<RankData> Ranking(Func<RankData, bool> takesPart)
    {
        var rows = Everybody().Where(takesPart).OrderByDescending(static row => row.score).ThenBy(row => row.userId != player.Id).ToList();
        for (var i = 0; i < rows.Count; i++)
            rows[i].rank = i + 1;
        return rows;
    }

    IEnumerable<RankData> Everybody()
    {
        var characters = player.Tables.charInfoData.Keys.Order().ToList();
        var partOver = player.PartOver(run);
        var rows = Enumerable.Range(1, people.Count).Select(number => Somebody(number, characters, partOver));
        return state.BestScore > 0 ? rows.Append(Me) : rows;
    }

    /// <summary>One of the people. Neighbours play against each other, so that the teams are equally strong but for the lead.</summary>
    RankData Somebody(int number, List<string> characters, double partOver)
    {
        var first = run.Day * people.Count;
        var mixed = Mix(first + number);
        var side = (int)(Mix(first + (number + 1) / 2) >> 16 & 1) ^ (number & 1);
        var reached = TopHundred.Reached(partOver, run, number);
        return new RankData
        {
            // Nobody has the id of the player.
            userId = -number,
            snsId = $"{run.Id} {number}",
            userName = People.Name(run.Day + number),
            charCode = characters[(int)(mixed % characters.Count)],
            score = (int)(people.Score(number, reached) * (1 + (side == 0 ? Lead(reached) : -Lead(reached)))),
            teamCharCode = heads[side],
        };
    }

    /// <summary>What the first team is ahead, as a part of its score. Which one wins differs from event to event.</summary>
    double Lead(double partOver) => LeadShare * Math.Sin(partOver * LeadChanges * Math.PI + 1) * ((Mix(run.Day) >> 16 & 1) == 0 ? 1 : -1);

    RankData Find(List<RankData> ranking) => ranking.Find(row => row.userId == player.Id) ?? Me;

    RankData Me => new()
    {
        rank = -1,
        userId = player.Id,
        userType = player.Account.UserType,
        snsId = player.Account.SnsId,
        userName = player.Account.ShownName,
        charCode = player.Characters.Playing,
        breakCount = player.Characters.Owned.GetValueOrDefault(player.Characters.Playing)?.Breaks ?? 0,
        score = state.BestScore,
        teamCharCode = state.Team,
    };

    static uint Mix(int number) => (uint)number * 2_654_435_761;
}
