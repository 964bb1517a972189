namespace Zuno.Game;

/// <summary>How far a stamp, a line or a page is, as the server tells it.</summary>
static class StampMark
{
    public const int Open = 0;

    /// <summary>Full since the last visit: it is stamped before the player's eyes.</summary>
    public const int New = 1;

    public const int Seen = 2;
}
