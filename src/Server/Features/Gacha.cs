using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Draws characters for rubies, coins, amethysts and tickets.</summary>
static class Gacha
{
    const string RubyList = "G_RUBY_01", CoinList = "G_COIN_01";

    const string SpecialEvent = "EV_SPECIALGACHA", LuckyEvent = "EV_LUCKYGACHA";

    public static ToC_gettinggacha gettinggacha(Player player, ToS_gettinggacha request)
    {
        try
        {
            var drawn = player.BuyDraw(request.purchaseType);
            player.Did(Deed.Gacha, drawn.Count);
            return new() { myBuddy = drawn };
        }
        catch (Refusal refusal)
        {
            throw new Refusal(Refusal.DrawFailed, refusal.Message);
        }
    }

    public static ToC_ncticketgacha ncticketgacha(Player player, ToS_ncticketgacha request)
    {
        var mail = player.Mails.FirstOrDefault(mail => mail.Id == request.mailId && mail.Type == (int)MAIL_TYPE.MT_TICKET_NC);
        Refusal.Unless(mail != null, $"mail {request.mailId} is no ticket", Refusal.DrawFailed);
        player.Mailbox.Mails.Remove(mail!);
        return new() { myBuddy = [player.DrawNew(player.GachaCode("G_TICKET_NC"))] };
    }

    extension(Player player)
    {
        /// <summary>The draw of several characters at a special price, while it is on.</summary>
        public EventSpecialGacha? SpecialGacha => player.Running(SpecialEvent) is not { } run ? null : new()
        {
            rmnTime = run.End - player.Now,
            gachaPrice = player.DrawPrice(run.Row.eventcode).sellcount,
            basicCount = int.Parse(player.GachaCode("G_SPECIAL_BASIC")),
            bonusCount = int.Parse(player.GachaCode("G_SPECIAL_BONUS")),
        };

        /// <summary>The days on which ruby draws bring more stars.</summary>
        public EventPropUp? LuckyGacha => player.Running(LuckyEvent) is { } run ? new() { premiumGacha = 1, rmnTime = run.End - player.Now } : null;

        List<CharacterData> BuyDraw(int purchaseType)
        {
            var rubyList = player.Running(LuckyEvent)?.Row.eventcode ?? RubyList;
            switch (purchaseType)
            {
                case 0:
                    player.PayForDraw(RubyList);
                    return [player.Draw(rubyList)];
                case 1:
                    var special = player.SpecialGacha ?? throw new Refusal(Refusal.DrawFailed, "the special gacha is over");
                    var list = player.MustRun(SpecialEvent).Row.eventcode;
                    player.PayForDraw(list);
                    return [.. Enumerable.Range(0, special.basicCount + special.bonusCount).Select(_ => player.Draw(list))];
                case 2:
                    Refusal.Unless(player.Wallet.RubyTickets-- > 0, "no ruby ticket left");
                    return [player.Draw(rubyList)];
                case 3:
                    player.PayForDraw(CoinList);
                    return [player.Draw(CoinList)];
                case 4:
                    Refusal.Unless(player.Wallet.CoinTickets-- > 0, "no coin ticket left");
                    return [player.Draw(CoinList)];
                case 5:
                    var limited = player.GachaCode("G_LIMITED");
                    player.PayForDraw(limited);
                    return [player.DrawLimited(limited)];
                default:
                    throw new Refusal(Refusal.DrawFailed, $"there is no draw {purchaseType}");
            }
        }

        void PayForDraw(string list)
        {
            var price = player.DrawPrice(list);
            player.Pay(price.selltype, price.sellcount);
        }

        Tables.GachaPriceData DrawPrice(string list) => player.Tables.gachaPriceData.First(row => row.gachacode == list);

        /// <summary>The list or number that the tables name under a key.</summary>
        public string GachaCode(string key) => player.Tables.gachaConfigData[key].gacha_code;
    }
}
