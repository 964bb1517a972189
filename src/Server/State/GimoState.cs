namespace Zuno.Server;

/// <summary>How far the next guest of GIMO's is on the way: the days since the last one came.</summary>
sealed class GimoState : GiftDays
{
    /// <summary>Who have come. GIMO himself is the first.</summary>
    public int Guests { get; set; }
}
