namespace Zuno.Game;

/// <summary>What shows in the scene of the snake run.</summary>
public enum SnakeGameState { NONE, READY, PLAY, GAMEOVER, CONTINUE, CONTINUE_UI, CHANCE_UI, GAMEOVER_UI }
