namespace Zuno.Server;

/// <summary>The player's turns at the wheel in one fair.</summary>
sealed class SpinState
{
    public CoolTime Free { get; set; } = new();

    public CoolTime Ad { get; set; } = new();

    public int Spins { get; set; }

    public bool HasBonus { get; set; }
}

/// <summary>The fair that the player saw last.</summary>
sealed class LastFair
{
    public int Number { get; set; }
}
