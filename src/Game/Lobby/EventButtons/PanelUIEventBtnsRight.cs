namespace Zuno.Game;

/// <summary>The events on the right of the lobby, which last long.</summary>
public sealed class PanelUIEventBtnsRight : EventColumn;
