using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Bench.Days;

/// <summary>What people do with what they have: friends first, then what makes them stronger.</summary>
static class Spending
{
    /// <summary>Kept for continues and boosters.</summary>
    const int CoinsKept = 800, RubiesKept = 30;

    public static void Spend(Person person)
    {
        const int forRubies = 0, rubyTicket = 2, forCoins = 3, coinTicket = 4, limited = 5;
        var purse = person.Purse;
        while (purse.CoinTickets > 0)
            Draw(person, coinTicket);
        while (purse.RubyTickets > 0)
            Draw(person, rubyTicket);
        while (purse.Coins >= Price(person, "G_COIN_01") + CoinsKept)
            Draw(person, forCoins);
        while (purse.Rubies >= Price(person, "G_RUBY_01") + RubiesKept)
            Draw(person, forRubies);
        while (purse.Amethysts >= Price(person, "G_LIMITED_01"))
            Draw(person, limited);
        Decorate(person);
        Train(person);
    }

    static int Price(Person person, string list) => person.Tables.gachaPriceData.Find(row => row.gachacode == list)!.sellcount;

    static void Draw(Person person, int kind)
    {
        person.Draws++;
        person.Ask<ToC_gettinggacha>(new ToS_gettinggacha { purchaseType = kind });
    }

    /// <summary>Buys the cheapest decoration that is missing, as long as there are points for it.</summary>
    static void Decorate(Person person)
    {
        while (person.Tables.roomDecoData.Where(row => row.eventtype == "" && person.Lobby.roomList!.Exists(room => $"{room.roomId}" == row.roomid)
            && !person.Decorations.Contains(row.decocode)).MinBy(static row => row.costcount2) is { } next
            && person.Purse.Decoration >= next.costcount2)
        {
            person.Decorations.Add(next.decocode);
            person.Try<ToC_roomdecobuy>(new ToS_roomdecobuy { roomId = int.Parse(next.roomid), areaId = int.Parse(next.areaid), decoCode = next.decocode, costType = next.costtype2 });
        }
    }

    /// <summary>The best friend plays and gets all potions.</summary>
    static void Train(Person person)
    {
        var scene = person.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene());
        var best = scene.myBuddy!.MaxBy(static friend => (friend.tierNo, friend.level))!;
        person.Friend = best.charCode;
        person.ScoreBonusPercent = person.Tables.GetCharGradeData(best.tierNo)!.ScoreBonus(best.level);
        var potions = scene.potions!.FindAll(static potion => potion.itemAmount > 0);
        if (potions.Count > 0)
            person.Try<ToC_buddylevelup>(new ToS_buddylevelup { charCode = best.charCode, useItems = potions });
    }
}
