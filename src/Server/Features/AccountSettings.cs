using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Language and push messages, and what developers open for themselves.</summary>
static class AccountSettings
{
    public static ToC_changelanguage changelanguage(Player player, ToS_changelanguage request)
    {
        player.Account.Language = request.language;
        Subscribe(player, request.token, request.isSub);
        return new();
    }

    public static ToC_togglesubscribe togglesubscribe(Player player, ToS_togglesubscribe request)
    {
        player.Account.Language = request.language;
        Subscribe(player, request.token, request.isSub);
        return new();
    }

    /// <summary>For developers, whose players have everything.</summary>
    public static ToC_openallstage openallstage(Player player, ToS_openallstage request)
    {
        Refusal.Unless(player.Realm.EveryoneIsRich, "only for developers");
        var last = player.Settings.Value("stage_max");
        for (var stage = 1; stage <= last; stage++)
            (player.Progress.Stages.GetValueOrDefault(stage) ?? (player.Progress.Stages[stage] = new() { FirstClear = player.Now })).Stars = request.star;
        player.Progress.Highest = player.Progress.Current = last;
        return new();
    }

    static void Subscribe(Player player, string token, bool wantsPush) =>
        (player.Account.PushToken, player.Account.WantsPush) = (token, wantsPush);
}
