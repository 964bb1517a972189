using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>How a new player begins.</summary>
static class Prologue
{
    /// <summary>The set of the friends among whom a new player chooses.</summary>
    const string FirstFriends = "CHARSET_01";

    /// <summary>Gives the first character. Whoever has one already gets its record again.</summary>
    public static ToC_prologend prologend(Player player, ToS_prologend request)
    {
        if (player.Characters.Owned.Count == 0)
        {
            bool canBeChosen = player.Tables.charInfoData.GetValueOrDefault(request.charCode) is { setid: FirstFriends };
            Refusal.Unless(canBeChosen, $"{request.charCode} can't be the first character");
            player.Meet(request.charCode);
            player.Characters.Playing = request.charCode;
            player.MoveIn(request.charCode);
        }
        player.Account.PrologueDone = true;
        return new() { myBuddy = player.Character(player.Characters.Owned.Keys.First()) };
    }
}
