/*
 * Cuts the binary stage data behind an episode header into Level objects, one for each call of
 * Next, until AtEnd ends the loop in ThemeFile. The reads all go through Take, which checks the
 * length and moves the shared rest forward, so Next must keep to the order of the record. Field
 * serves parts of known length, Part those that run up to the first separator.
 */
using System.Buffers.Binary;

namespace Zuno.Puzzle;

/// <summary>Reads stage records one after the other.</summary>
ref struct LevelReader(ReadOnlySpan<byte> data)
{
    ReadOnlySpan<byte> rest = data;

    public readonly bool AtEnd => rest.IsEmpty;

    /// <summary>The bytes that are still to be read.</summary>
    public readonly int Left => rest.Length;

    public Level Next()
    {
        Take(LevelFormat.LEVEL_RESERVED + 1);
        var level = new Level { lvlNo = Field(1)[0] };
        var size = Field(2);
        level.width = size[0];
        level.height = size[1];
        // Checked before the sizes are used: width × height sets the lengths of the tile and block
        // fields below.
        if (level.width is 0 or > IngameDefines.xSize || level.height is 0 or > IngameDefines.ySize)
            throw new StageFileException($"a map of {level.width} × {level.height} cells; 8 × 12 fit");
        var mission = Field(3);
        level.mission = mission[0];
        level.missionParam = BinaryPrimitives.ReadUInt16LittleEndian(mission[1..]);
        level.mapOptions = Field(1)[0];
        level.turnCount = Field(1)[0];
        level.star3point = BinaryPrimitives.ReadUInt32LittleEndian(Field(4));
        level.cooltime = BinaryPrimitives.ReadSingleLittleEndian(Field(4));
        level.slidetime = BinaryPrimitives.ReadSingleLittleEndian(Field(4));

        level.optionset = Part();
        level.initialShapes = Part();
        level.shapeset = Part() ?? [];
        // No separator follows this count, nor the two extension bytes below, hence Take and not
        // Field; one byte too many would shift the rest of the record.
        level.hurdleLineCount = BinaryPrimitives.ReadUInt16LittleEndian(Take(2));
        level.hurdleShapeSet = Part();
        var cells = level.width * level.height;
        level.tiles = Field(cells * Level.offTile).ToArray();
        level.blocks = Field(cells * Level.offBlock).ToArray();
        level.extensiontype = Take(1)[0];
        level.extensionHeight = Take(1)[0];
        // With a height of 0 this takes just the separator, and extensions becomes null.
        var extensions = Field(level.width * level.extensionHeight * Level.offBlock);
        level.extensions = extensions.IsEmpty ? null : extensions.ToArray();
        level.nextTiles = Part();
        level.nextBlocks = Part();
        level.nextExtensions = Part();
        return level;
    }

    /// <summary>Bytes up to the next separator; none when there are none.</summary>
    byte[]? Part()
    {
        // Such a part can't hold the separator's value itself. Fields of fixed length can, as they
        // are cut by count.
        var length = rest.IndexOf(LevelFormat.SEPARATOR);
        if (length < 0)
            throw new StageFileException("a stage record ends too early");
        var part = Field(length);
        return part.IsEmpty ? null : part.ToArray();
    }

    /// <summary>The next bytes. The separator behind them is passed over, whatever it is.</summary>
    ReadOnlySpan<byte> Field(int length) => Take(length + 1)[..length];

    ReadOnlySpan<byte> Take(int length)
    {
        if (rest.Length < length)
            throw new StageFileException("a stage record ends too early");
        var taken = rest[..length];
        rest = rest[length..];
        return taken;
    }
}
