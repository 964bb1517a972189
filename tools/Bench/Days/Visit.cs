using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Bench.Days;

/// <summary>One visit to the game: gifts, some plays on the map and in the events by turns, and a look at the gacha.</summary>
static class Visit
{
    /// <summary>Losses in a row at one stage after which people buy a booster.</summary>
    const int LossesForBooster = 2;

    const int FirstStageWithHearts = 11;

    /// <summary>Nobody spends a whole visit on one event.</summary>
    const int TriesAtEvent = 2;

    const int EventTriesForOneOfMap = 2;

    /// <param name="tries">How many stages are played, won or not.</param>
    public static void Run(Person person, int tries)
    {
        person.EnterLobby();
        person.Account("quests, attendance");
        Gifts.Take(person);
        person.Account("gifts");
        var running = EventHabit.All.Where(habit => habit.IsOn(person.Lobby)).ToList();
        // Each visit begins with another event, so that none is forgotten.
        var first = running.Count == 0 ? 0 : person.Visits++ % running.Count;
        var events = new Queue<EventHabit>(Enumerable.Repeat(running.Skip(first).Concat(running.Take(first)), TriesAtEvent).SelectMany(static habits => habits));
        while (tries > 0)
        {
            // Events come first once the map has no new stage.
            var played = !person.Lobby.maxStageClear && PlayMap(person) ? 1 : 0;
            person.Account("stages");
            // Events end, the map doesn't: they get two tries for each one there.
            for (var i = 0; i < EventTriesForOneOfMap && played < tries; i++)
                played += PlayNext(person, events) ? 1 : 0;
            if (played == 0 && !PlayMap(person))
                break;
            tries -= Math.Max(played, 1);
            person.Account("stages");
            person.EnterLobby();
            person.Account("quests, attendance");
        }
        Spending.Spend(person);
        person.Account("gacha");
    }

    /// <summary>An event that has nothing left to play gives way to the next one.</summary>
    static bool PlayNext(Person person, Queue<EventHabit> events)
    {
        while (events.TryDequeue(out var habit))
        {
            var hasPlayed = habit.Try(person);
            person.Account(habit.Name);
            if (hasPlayed)
                return true;
        }
        return false;
    }

    /// <summary>The next stage; when all are won, the first one that lacks a star.</summary>
    static bool PlayMap(Person person)
    {
        if (!person.HasHearts && person.Lobby.maxStage >= FirstStageWithHearts)
            return false;
        var stage = !person.Lobby.maxStageClear ? person.Lobby.maxStage : Enumerable.Range(1, person.Lobby.maxStage).MinBy(number => person.Stars.GetValueOrDefault(number));
        var losses = person.Losses.GetValueOrDefault(stage);
        var isNew = person.Stars.GetValueOrDefault(stage) == 0;
        if (losses >= LossesForBooster && isNew && person.Items.GetValueOrDefault("BS_ADDTURN") == 0 && person.Try<ToC_purchasegoods>(new ToS_purchasegoods { productCode = "BS_ADDTURN_01" }) != null)
            person.Items["BS_ADDTURN"] = 1;
        var place = EpisodePlace.Of(stage);
        var boosters = losses > 0 ? person.Boosters("BS_ADDTURN", "BS_CTBOMB", "BS_DBLBLOCK") : [];
        person.Ask<ToC_stagestart>(new ToS_stagestart { episode = place.Episode, stage = stage, charCode = person.Friend, boosters = boosters });
        var play = person.Play($"Episode{place.Episode}", place.MapIndex, new()
        {
            Boosters = [.. boosters.Select(static booster => Enum.Parse<ITEMCODE>(booster.itemCode))],
            Drops = person.Drops,
            IsCleared = !isNew,
        }, item => new ToS_stageproc { stage = stage, item = item }, isNew ? new ToS_stagecontinue { stage = stage } : null);
        var end = person.Ask<ToC_stageresult>(play.Report<ToS_stageresult>());
        person.Losses[stage] = play.IsWon ? 0 : losses + 1;
        person.MostLosses = Math.Max(person.MostLosses, losses + (play.IsWon ? 0 : 1));
        person.Stars[stage] = Math.Max(person.Stars.GetValueOrDefault(stage), end.star);
        return true;
    }
}
