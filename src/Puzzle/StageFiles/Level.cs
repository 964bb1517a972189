namespace Zuno.Puzzle;

/// <summary>One stage as its file tells it. Cells are addressed by column and file row; file row 0 is the top row.</summary>
public sealed class Level
{
    public const int offTile = 2;
    public const int offBlock = 4;

    public float cooltime, slidetime;
    public byte mapOptions;
    public byte lvlNo;
    public byte width, height;

    /// <summary>Two bytes a cell: tile code, and one that nobody reads.</summary>
    public byte[] tiles = [];

    /// <summary>Four bytes a cell: block type, options, cap, grade.</summary>
    public byte[] blocks = [];

    public byte mission;

    /// <summary>The goal count; in cheer-up stages the play time. 0 is counted from the map when the stage is written.</summary>
    public ushort missionParam;

    /// <summary>Lamp types, or one byte for each UFO.</summary>
    public byte[]? optionset;

    public byte turnCount;
    public uint star3point;

    /// <summary>The pieces of the stage, and the first ones in order.</summary>
    public byte[] shapeset = [];
    public byte[]? initialShapes;

    /// <summary>After this many cascades the hurdle pieces join the others.</summary>
    public ushort hurdleLineCount;
    public byte[]? hurdleShapeSet;

    /// <summary>How new rows come in, and the rows, laid out like the blocks.</summary>
    public byte extensiontype;
    public byte extensionHeight;
    public byte[]? extensions;

    public byte[]? nextTiles, nextBlocks, nextExtensions;

    public byte tileValue(int x, int y) => tiles[(x + y * width) * offTile];

    public byte blockType(int x, int y) => blocks[(x + y * width) * offBlock];

    public byte blockOption(int x, int y) => blocks[(x + y * width) * offBlock + 1];

    public byte blockCapsule(int x, int y) => blocks[(x + y * width) * offBlock + 2];

    public byte blockGrade(int x, int y) => blocks[(x + y * width) * offBlock + 3];

    public byte extensionType(int x, int y) => Extension(x, y, 0);

    public byte extensionOption(int x, int y) => Extension(x, y, 1);

    public byte extensionCapsule(int x, int y) => Extension(x, y, 2);

    public byte extensionGrade(int x, int y) => Extension(x, y, 3);

    public bool disableBomb() => ((MapOpt)mapOptions & MapOpt.DisableBomb) != 0;

    public bool enableNoSpace() => ((MapOpt)mapOptions & MapOpt.EnableNoSpace) != 0;

    public bool timeLimited() => ((MapOpt)mapOptions & MapOpt.TimeLimitation) != 0;

    /// <summary>The same stage with other turns.</summary>
    public Level WithTurns(int turns)
    {
        var copy = (Level)MemberwiseClone();
        copy.turnCount = (byte)turns;
        return copy;
    }

    byte Extension(int x, int y, int part) => extensions![(x + y * width) * offBlock + part];
}
