using Zuno.Protocol;

namespace Zuno.Bench.Days;

/// <summary>What people do in an event. A new event is a row in <see cref="All"/>.</summary>
/// <param name="IsOn">By what the lobby tells.</param>
/// <param name="Try">Plays there once and notes how far the player is, on each day of the event. False when there is nothing more to play now; a visit asks again all the same.</param>
sealed record EventHabit(string Name, Func<ToC_lounge, bool> IsOn, Func<Person, bool> Try)
{
    public static readonly EventHabit[] All =
    [
        new("wave party", static lobby => lobby.waveEvent != null, Waves.Party),
        new("room makeover", static lobby => lobby.wedEvent != null, Waves.Makeover),
        new("jigsaw", static lobby => lobby.wave2Event != null, Waves.Jigsaw),
        new("bubble blaster", static lobby => (lobby.fizzoGunEvent ?? lobby.fizzoGunEvent2) is { rmnTime: > 0 }, Contests.BubbleBlaster),
        new("season", static lobby => lobby.seasonEvent != null, Contests.Season),
        new("hideout", static lobby => lobby.azitEvent is { rmnTime: > 0 }, Contests.Hideout),
        new("cheer-up", static lobby => lobby.cheerupEvent is { rmnTime: > 0 }, Contests.CheerUp),
        new("team battle", static lobby => lobby.teambattleInfo is { type: "open" }, Contests.TeamBattle),
        new("brand challenge", static lobby => lobby.zncEvent != null, Contests.BrandChallenge),
        new("pass", static lobby => lobby.znpassEvent != null, Collections.Pass),
        new("snake", static lobby => lobby.minigameInfo is { rmnTime: > 0 }, Collections.Snake),
        new("churros", static lobby => lobby.findingChurrosEvent is { rmnTime: > 0 }, Collections.Churros),
        new("stamps", static lobby => lobby.collectStampsEvent != null, Collections.Stamps),
        new("amethyst draw", static lobby => lobby.agachaEvent != null, Collections.Amethysts),
        new("prize stages", static lobby => lobby.stageClearEvent is [_, ..], Collections.PrizeStages),
    ];
}
