namespace Zuno.Puzzle;

/// <summary>The item or booster whose piece a touch places. NA: the player draws the current piece.</summary>
public enum EN_OPT
{
    NA = -1, LTNG, HOLD, THUNDER, SINGLE, HAMMER, COLOR_BOMB, BOMB_CUBE, BOMB_VERT, BOMB_HORZ, BOMB_SUPER,
    BOMB_THREEVERT, NUCLEAR, BLOCK_CHANGE, HARDEN, BLACK_BOMB, HARDEN_BOMB,
}

/// <summary>Touch input of the piece window: ignored, waiting for a touch, a drawing under way.</summary>
public enum IN_STAT { BLOCK = 0, READY, TOUCH }
