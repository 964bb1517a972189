using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Language and push messages.</summary>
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

    static void Subscribe(Player player, string token, bool wantsPush) =>
        (player.Account.PushToken, player.Account.WantsPush) = (token, wantsPush);
}
