namespace Zuno.Server;

/// <summary>A player's bubble blasters.</summary>
sealed class GunState
{
    public int Guns { get; set; }

    /// <summary>Guns won since the lobby was shown last.</summary>
    public int UnseenGuns { get; set; }

    /// <summary>The normal stage to clear for the next guns; 0 until one is chosen.</summary>
    public int Stage { get; set; }

    public int FailsInARow { get; set; }
}
