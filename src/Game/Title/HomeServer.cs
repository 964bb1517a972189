namespace Zuno.Game;

/// <summary>What the server of this computer tells beside its requests, which any program here may send. Another server tells nothing.</summary>
public sealed class HomeServer
{
    /// <summary>Who played last: the key that logs in, the number that the player knows, and the stage that waits. Null without anybody.</summary>
    public Func<(string Key, string GameId, int Stage)?> LastPlayer { get; set; } = static () => null;

    public Action ForgetLastPlayer { get; set; } = static () => { };
}
