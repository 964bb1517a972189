namespace Zuno.Game;

/// <summary>How far the player was when the lobby showed it last. What has come since then is a reason to celebrate.</summary>
sealed class SeenProgress
{
    public int? Stage { get; set; }

    public int DecoPoints { get; set; }
}
