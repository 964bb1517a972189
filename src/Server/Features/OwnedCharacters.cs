using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Owned characters, how they grow, and the one that plays.</summary>
static class OwnedCharacters
{
    /// <summary>Whoever is new is so for this visit only.</summary>
    public static ToC_mybuddyscene mybuddyscene(Player player, ToS_mybuddyscene request)
    {
        var characters = player.Characters.Owned;
        var reply = new ToC_mybuddyscene
        {
            myBuddy = [.. characters.Keys.Select(code => player.Character(code)!)],
            collection = player.Collection(),
            potions = player.Potions(),
        };
        foreach (var character in characters.Values)
            character.IsNew = false;
        return reply;
    }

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

    /// <summary>Turns potions and coins into experience.</summary>
    public static ToC_buddylevelup buddylevelup(Player player, ToS_buddylevelup request)
    {
        Refusal.Unless(player.CanGrow(request.charCode), $"{request.charCode} can't grow now");
        Refusal.Unless(request.useCoin >= 0, "less than no coins");
        player.Pay("COIN", request.useCoin);
        var experience = request.useCoin / player.Settings.Value("char_exp_coin_cost");
        foreach (var used in request.useItems ?? [])
        {
            var potion = player.Tables.expPotionData.GetValueOrDefault(used.itemCode);
            Refusal.Unless(potion != null, $"{used.itemCode} is no potion");
            Refusal.Unless(used.itemAmount >= 0 && used.itemAmount <= player.Items[used.itemCode], $"not so many {used.itemCode}");
            player.Items[used.itemCode] -= used.itemAmount;
            experience += potion!.addexp * used.itemAmount;
        }
        Refusal.Unless(experience > 0, "nothing to grow from");
        return new() { myBuddy = player.Train(request.charCode, experience), potions = player.Potions() };
    }

    /// <summary>Raises the highest level of a character that has outgrown it.</summary>
    public static ToC_limitbreakwithcoin limitbreakwithcoin(Player player, ToS_limitbreakwithcoin request)
    {
        player.Pay("COIN", player.BreakLimit(request.charCode));
        return new() { myBuddy = player.Character(request.charCode) };
    }

    extension(Player player)
    {
        /// <summary>All kinds, also those that the player has none of.</summary>
        public List<ItemStateData> Potions() =>
            [.. player.Tables.expPotionData.Keys.Select(code => new ItemStateData { itemCode = code, itemAmount = player.Items[code] })];
    }
}
