namespace Zuno.Game;

/// <summary>Which counters the top bar shows.</summary>
public enum PanelTopType { NORMAL, GACHA, MINIGAME, STAGE_CLEAR, NO_AMETHYST }
