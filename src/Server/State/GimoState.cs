namespace Zuno.Server;

/// <summary>How far the next guest of GIMO's is on the way.</summary>
sealed class GimoState
{
    /// <summary>On which the player took the gift, since the last guest came.</summary>
    public int Days { get; set; }

    public int LastDay { get; set; }

    /// <summary>Who have come. GIMO himself is the first.</summary>
    public int Guests { get; set; }
}
