using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Takes prices from the wallet, and shows what is left with every reply.</summary>
static class Payments
{
    extension(Player player)
    {
        public void Pay(Setting price) => player.Pay(price.CostType, price.CostCount);

        /// <summary>Refuses when the player has too little.</summary>
        public void Pay(string currency, int count)
        {
            if (count == 0)
                return;
            var wallet = player.Wallet;
            switch (currency)
            {
                case "RUBY":
                    Refusal.Unless(wallet.Ruby.Total >= count, "too few rubies", Refusal.TooFewRubies);
                    wallet.Ruby.Take(count);
                    break;
                case "COIN":
                    Refusal.Unless(wallet.Coin.Total >= count, "too few coins");
                    wallet.Coin.Take(count);
                    break;
                case "AMETHYST":
                    Refusal.Unless(wallet.Amethyst.Total >= count, "too few amethysts");
                    wallet.Amethyst.Take(count);
                    break;
                case "DECO":
                    Refusal.Unless(wallet.DecoPoints >= count, "too few decoration points");
                    wallet.DecoPoints -= count;
                    break;
                default:
                    throw new ArgumentException($"nothing costs {currency}", nameof(currency));
            }
        }

        /// <summary>Tells the balances and whatever else the request brought about.</summary>
        public void Show(ToC_UBase reply)
        {
            player.KeepHearts();
            if (player.Items.Changed.Count > 0)
                reply.changedItems = [.. player.Items.Changed.Select(static code => new ItemInfo { itemCode = code })];
            player.ShowBalances(reply);
            player.News.Show(reply);
        }

        public void ShowBalances(ToC_UBase reply)
        {
            foreach (var item in reply.changedItems ?? [])
                item.itemAmount = player.Items[item.itemCode];
            var wallet = player.Wallet;
            reply.chargedRuby = wallet.Ruby.Charged;
            reply.freeRuby = wallet.Ruby.Free;
            reply.chargedCoin = wallet.Coin.Charged;
            reply.freeCoin = wallet.Coin.Free;
            reply.chargedAmethyst = wallet.Amethyst.Charged;
            reply.freeAmethyst = wallet.Amethyst.Free;
            reply.starPoint = wallet.StarPoints;
            reply.deco = wallet.DecoPoints;
            reply.gachaTicket = wallet.RubyTickets;
            reply.coinGachaTicket = wallet.CoinTickets;
            reply.heart = player.HeartCount;
            reply.heartChgTime = player.NextHeart;
            reply.infHeartTime = player.UnlimitedHearts;
        }
    }
}
