using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A part of the lobby's scene that shows something of its own, such as the buttons of the events.</summary>
public interface ILobbyPart
{
    /// <summary>Called with each reply, once the lobby's state holds what it brought.</summary>
    void Received(ToC_lounge reply) { }

    /// <summary>Called when everything that wanted to be seen first was shown, and the lobby is the player's.</summary>
    void Opened() { }
}
