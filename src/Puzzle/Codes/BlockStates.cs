namespace Zuno.Puzzle;

/// <summary>Whether a block falls or rests.</summary>
public enum FirmType { none = 0, fall, firm }

/// <summary>What a block shows. Names of clips end in these names.</summary>
public enum BlockAnimationState { BORN = 0, MOVE, FIRM, POP, COLOR, EAT }

/// <summary>What the cap of a block shows. Names of clips end in these names.</summary>
public enum CapsuleAnimationState { BORN = 0, FIRM }

/// <summary>The cap that a pipe hands to a passing block.</summary>
public enum EN_TILE_PIPE_OPT { NONE = 0, ICE, BOX, CHAIN }
