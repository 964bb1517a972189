namespace Zuno.Game;

/// <summary>A stage that the player wants to enter, by its index over all episodes.</summary>
/// <param name="Opened">Runs when the popup before the stage is open.</param>
/// <param name="Closed">Runs when the player has closed that popup without a start.</param>
/// <param name="IsDecoFlag">The stage still has a decoration to give.</param>
public sealed record WantedStage(int Stage, int Episode, Action? Opened = null, Action? Closed = null, bool IsDecoFlag = false);
