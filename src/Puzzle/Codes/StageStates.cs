namespace Zuno.Puzzle;

/// <summary>The state of a running stage.</summary>
public enum GameState
{
    GS_BEGIN = 0, GS_READY, GS_PLAY, GS_BURST, GS_MENU, GS_BIGKINGHAMMER, GS_TURN, GS_POCKET_USE, GS_CHANGE_BLOCK,
    GS_COLORBOMB, GS_HARDENBOMB, GS_THUNDER, GS_INTERACT, GS_HELP, GS_TUTOR, GS_LVLUP, GS_END, GS_ENDUI, GS_SCENARIO,
}

/// <summary>Why a stage ended unsuccessfully.</summary>
public enum EndReason { NA = 0, TurnEnd, NoRoom, NoTime }

/// <summary>The answer of the clear test.</summary>
public enum CheckClearResult { NotClear = 0, GameEnd, Clear }

/// <summary>The fever cycle of the timed stages; each running state has a pause twin.</summary>
public enum FeverState
{
    None = 0, NonePause, FeverStart, FeverStartPause, FeverStarBlockFilling, FeverStarBlockFillingPause,
    FeverGaugeFalling, FeverGaugeFallingPause, FeverEnd,
}

/// <summary>What the next timed board step moves: nothing, belts and ghosts after a drawing, belts after a cascade.</summary>
public enum MoveBlockType { NONE = 0, MOVE, LINECLEAR }

/// <summary>What hit a block when it bursts.</summary>
public enum EN_BSTSQ
{
    NONE = 0, SINGLE, DELAY, BOMB, SPLASH, FEVERSPLASH, WAVE, BOSS, TARGTING, TARGTLOST, EXTRA, COLORBOMB, KILL,
    BLACKHOLE,
}
