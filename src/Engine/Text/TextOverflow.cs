namespace Zuno.Engine;

/// <summary>What happens to a text that is larger than its area.</summary>
public enum TextOverflow
{
    /// <summary>One line shrinks a little; a longer text breaks into lines, then shrinks until all of it fits.</summary>
    Shrink,

    /// <summary>Breaks into lines; those that don't fit are left out.</summary>
    Clamp,

    /// <summary>Stays as it is and takes the room that it needs.</summary>
    ResizeFreely,

    /// <summary>Breaks into lines and takes the height that it needs.</summary>
    ResizeHeight,
}

public enum TextAlign { Left, Center, Right }

public enum TextLevel { Top, Middle, Bottom }
