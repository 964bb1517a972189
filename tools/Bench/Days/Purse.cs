using Zuno.Protocol;

namespace Zuno.Bench.Days;

/// <summary>What a player owns, as every reply tells it, and what came in.</summary>
sealed class Purse
{
    public int Coins { get; private set; }

    public int Rubies { get; private set; }

    public int Amethysts { get; private set; }

    public int Hearts { get; private set; }

    public int UnlimitedHearts { get; private set; }

    public int RubyTickets { get; private set; }

    public int CoinTickets { get; private set; }

    /// <summary>Decoration points.</summary>
    public int Decoration { get; private set; }

    /// <summary>All coins and rubies that were ever won.</summary>
    public int CoinsWon { get; private set; }

    public int RubiesWon { get; private set; }

    public void Read(ToC_UBase balances)
    {
        if (balances.freeCoin == ToC_UBase.emptyValue)
            return;
        var (coins, rubies) = (balances.freeCoin + balances.chargedCoin, balances.freeRuby + balances.chargedRuby);
        CoinsWon += Math.Max(0, coins - Coins);
        RubiesWon += Math.Max(0, rubies - Rubies);
        (Coins, Rubies, Amethysts) = (coins, rubies, balances.freeAmethyst + balances.chargedAmethyst);
        (Hearts, UnlimitedHearts) = (balances.heart, balances.infHeartTime);
        (RubyTickets, CoinTickets, Decoration) = (balances.gachaTicket, balances.coinGachaTicket, balances.deco);
    }
}
