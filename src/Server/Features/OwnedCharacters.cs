using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Owned characters and the one that plays.</summary>
static class OwnedCharacters
{
    public static ToC_buddylist buddylist(Player player, ToS_buddylist request) =>
        new() { buddyList = [.. player.Characters.Owned.Keys] };

    public static ToC_buddyinfo buddyinfo(Player player, ToS_buddyinfo request) =>
        new() { myBuddy = player.Character(request.charCode) };

    public static ToC_buddyinuse buddyinuse(Player player, ToS_buddyinuse request)
    {
        Refusal.Unless(player.Owns(request.charCode), $"{request.charCode} is not owned");
        player.Characters.Playing = request.charCode;
        player.Characters.Owned[request.charCode].IsNew = false;
        return new() { myBuddy = player.Character(request.charCode) };
    }

    /// <summary>Raises the highest level of a character that has outgrown it.</summary>
    public static ToC_limitbreakwithcoin limitbreakwithcoin(Player player, ToS_limitbreakwithcoin request)
    {
        player.Pay("COIN", player.BreakLimit(request.charCode));
        return new() { myBuddy = player.Character(request.charCode) };
    }
}
