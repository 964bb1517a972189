namespace Zuno.Server;

/// <summary>The days on which the player took GIMO's gift.</summary>
sealed class GimoState
{
    public int Days { get; set; }

    public int LastDay { get; set; }
}
