using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What a reply has brought and still flies to the top bar: it is counted when it lands.</summary>
sealed class FlyingAmounts
{
    static readonly string[] currencies = ["RUBY", "COIN", "AMETHYST", "DECO"];

    readonly GameTime time;
    readonly Dictionary<string, int> owned = [], brought = [], flying = [];
    double broughtAt;

    public FlyingAmounts(GameTime time)
    {
        this.time = time;
        foreach (var currency in currencies)
            owned[currency] = Purse.Owned(currency);
    }

    /// <summary>What the player owns of a currency, without what is still on its way.</summary>
    public int Landed(string currency) => Purse.Owned(currency) - flying.GetValueOrDefault(currency);

    /// <summary>A reply has told what the player owns now.</summary>
    public void Follow()
    {
        broughtAt = time.RealNow;
        foreach (var currency in currencies)
        {
            brought[currency] = Math.Max(0, Purse.Owned(currency) - owned[currency]);
            owned[currency] = Purse.Owned(currency);
        }
    }

    /// <summary>An icon sets off.</summary>
    /// <returns>How much it brings: what the reply of this moment did.</returns>
    public int Start(string currency)
    {
        if (broughtAt != time.RealNow || !brought.Remove(currency, out var amount))
            return 0;
        flying[currency] = flying.GetValueOrDefault(currency) + amount;
        return amount;
    }

    public void Land(string currency, int amount) => flying[currency] = flying.GetValueOrDefault(currency) - amount;
}
