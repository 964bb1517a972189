using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>An event as the lobby, the messages and the other screens see it. Its folder has its row, <see cref="GameEvents"/> lists them all.</summary>
/// <param name="Key">Its name in tables and requests, such as "EV_WAVE".</param>
/// <param name="Record">What the lobby's last reply told of it.</param>
public sealed record GameEvent(string Key, LobbyRecord Record)
{
    /// <summary>Leads to its screen, as its button in the lobby does. Null while the game has none.</summary>
    public Action<EventVisit>? Enter { get; init; }

    /// <summary>Whether the player hasn't joined yet.</summary>
    public Func<bool> IsNew { get; init; } = static () => false;

    /// <summary>Tells who is new what it is about. Goes on with true when the player wants to join.</summary>
    public Action<Action<bool>>? Invite { get; init; }

    /// <summary>What it shows by itself when the player comes to the lobby.</summary>
    public Action<GameEvent, EventVisit> Greet { get; init; } = EventGreeting.InviteOrReturn;

    /// <summary>Its button in the lobby, where that needs no class of its own.</summary>
    public EventSign? Sign { get; init; }

    /// <summary>How its stages are played; null for an event without any.</summary>
    public StageMode? Stages { get; init; }

    /// <summary>Drops what its screens remember, for another player or when it is over.</summary>
    public Action Forget { get; init; } = static () => { };

    /// <summary>Its time has run out since the lobby heard of it.</summary>
    public bool IsOver => Record.Running is Timed { SecondsLeft: <= 0 };

    public bool IsRunning => Record.Running != null;
}

/// <summary>What happens around a visit to an event.</summary>
/// <param name="Opened">It shows itself: its invitation, or its screen.</param>
/// <param name="Closed">The visit is over, there was nothing to see, or the event couldn't be reached. True when the player went on elsewhere, to a play or to another scene.</param>
/// <param name="Play">The play of it from which the player comes, and goes on there.</param>
public sealed record EventVisit(Action? Opened = null, Action<bool>? Closed = null, AfterPlay? Play = null);
