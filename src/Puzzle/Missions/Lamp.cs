namespace Zuno.Puzzle;

/// <summary>A lamp at the ends of a board row.</summary>
public sealed class Lamp(OptionType type)
{
    public OptionType Type { get; internal set; } = type;

    /// <summary>The row; -1 while the lamp waits for a free one.</summary>
    public int Row { get; internal set; } = -1;

    /// <summary>Hits left; 0 when the lamp is out.</summary>
    public int Hp { get; internal set; }

    /// <summary>The sides that are lit.</summary>
    public bool Left { get; internal set; }
    public bool Right { get; internal set; }

    /// <summary>Takes two hits.</summary>
    public bool IsSteel => Type is OptionType.B1 or OptionType.B2;

    public bool HasOneSide => Type is OptionType.A1 or OptionType.B1;

    public int MissionCount => Type is OptionType.A2 or OptionType.B2 ? 2 : 1;
}
