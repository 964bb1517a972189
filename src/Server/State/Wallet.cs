namespace Zuno.Server;

/// <summary>What a player can spend.</summary>
sealed class Wallet
{
    public Purse Ruby { get; set; } = new();

    public Purse Coin { get; set; } = new();

    public Purse Amethyst { get; set; } = new();

    public int StarPoints { get; set; }

    public int DecoPoints { get; set; }

    public int RubyTickets { get; set; }

    public int CoinTickets { get; set; }

    /// <summary>Hearts when <see cref="HeartWait"/> began; more have come since then.</summary>
    public int Hearts { get; set; }

    public CoolTime HeartWait { get; set; } = new();

    public CoolTime UnlimitedHearts { get; set; } = new();
}

/// <summary>A currency that can be earned and bought.</summary>
sealed class Purse
{
    public int Free { get; set; }

    public int Charged { get; set; }

    public int Total => Free + Charged;

    /// <summary>Takes the free part first.</summary>
    public void Take(int count)
    {
        var free = Math.Min(Free, count);
        Free -= free;
        Charged -= count - free;
    }
}
