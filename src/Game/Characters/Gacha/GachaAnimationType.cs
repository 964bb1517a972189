namespace Zuno.Game;

/// <summary>Where the gacha is on the way of a friend out of the machine.</summary>
public enum GachaAnimationType
{
    /// <summary>The machine waits for the player.</summary>
    IDLE,
    /// <summary>The crank turns, then a capsule knocks its way down.</summary>
    START, WAIT,
    /// <summary>The capsule opens; golden ones are for five stars.</summary>
    GETGOLD, GETGRAY,
    /// <summary>The friend arrives.</summary>
    RESULT,
    /// <summary>What a friend gets whom the player has already.</summary>
    EXP, BREAK, COIN,
    /// <summary>The buttons below the friend can be pressed.</summary>
    END,
    /// <summary>A limit break that was bought.</summary>
    BREAKCOIN,
}
