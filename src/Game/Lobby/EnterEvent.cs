namespace Zuno.Game;

/// <summary>Once the lobby has greeted the player, it does what the button of this event does.</summary>
/// <param name="Key">Such as "EV_WAVE".</param>
sealed record EnterEvent(string Key) : Errand;
