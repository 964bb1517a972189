using System.Text;

namespace Zuno.Puzzle;

/// <summary>Writes stage records: all numbers little-endian, a separator behind every field.</summary>
static class LevelFormat
{
    public const int LEVEL_RESERVED = 59;
    public const byte SEPARATOR = 254;

    public static void WriteToArray(Level level, int number, Stream data)
    {
        CountMission(level);
        Check(level, number);
        using var writer = new BinaryWriter(data, Encoding.ASCII, leaveOpen: true);
        writer.Write(new byte[LEVEL_RESERVED]);
        writer.Write(SEPARATOR);
        writer.Write((byte)number);
        writer.Write(SEPARATOR);
        writer.Write(level.width);
        writer.Write(level.height);
        writer.Write(SEPARATOR);
        writer.Write(level.mission);
        writer.Write(level.missionParam);
        writer.Write(SEPARATOR);
        writer.Write(level.mapOptions);
        writer.Write(SEPARATOR);
        writer.Write(level.turnCount);
        writer.Write(SEPARATOR);
        writer.Write(level.star3point);
        writer.Write(SEPARATOR);
        writer.Write(level.cooltime);
        writer.Write(SEPARATOR);
        writer.Write(level.slidetime);
        writer.Write(SEPARATOR);
        Part(level.optionset);
        Part(level.initialShapes);
        Part(level.shapeset);
        writer.Write(level.hurdleLineCount);
        Part(level.hurdleShapeSet);
        Part(level.tiles);
        Part(level.blocks);
        writer.Write(level.extensiontype);
        writer.Write(level.extensionHeight);
        Part(level.extensions);
        Part(level.nextTiles);
        Part(level.nextBlocks);
        Part(level.nextExtensions);

        void Part(byte[]? bytes)
        {
            writer.Write(bytes ?? []);
            writer.Write(SEPARATOR);
        }
    }

    /// <summary>A goal count of 0 becomes the number of blocks or caps on the map that count for the mission.</summary>
    public static void CountMission(Level level)
    {
        if (level.missionParam != 0)
            return;
        var goal = EnumConverter.dataToMission(level.mission);
        for (var y = 0; y < level.height; y++)
        {
            for (var x = 0; x < level.width; x++)
            {
                if (isMissionBlock((MissionType)level.mission, (BlockType)level.blockType(x, y))
                    || EnumUtility.CheckFlyCapsuleMission(goal, (BlockCap)level.blockCapsule(x, y)))
                    level.missionParam++;
            }
        }
    }

    static void Check(Level level, int number)
    {
        var cells = level.width * level.height;
        Refuse(number > byte.MaxValue, "an episode holds at most 255 stages");
        Refuse(level.width is 0 or > IngameDefines.xSize || level.height is 0 or > IngameDefines.ySize, "the map must fit 8 × 12 cells");
        Refuse(level.tiles.Length != cells * Level.offTile || level.blocks.Length != cells * Level.offBlock, "the map doesn't fill its size");
        Refuse((level.extensions?.Length ?? 0) != level.width * level.extensionHeight * Level.offBlock, "the supply rows don't fill their size");
        Refuse(level.hurdleLineCount == 0 && level.hurdleShapeSet is { Length: > 0 }, "hurdle pieces without a count never come");
        foreach (var part in (ReadOnlySpan<byte[]?>)[level.optionset, level.initialShapes, level.shapeset, level.hurdleShapeSet,
            level.nextTiles, level.nextBlocks, level.nextExtensions])
            Refuse(part != null && Array.IndexOf(part, SEPARATOR) >= 0, "a list holds the code 254");

        void Refuse(bool wrong, string why)
        {
            if (wrong)
                throw new StageFileException($"stage {number}: {why}");
        }
    }

    static bool isMissionBlock(MissionType mission, BlockType block) => mission switch
    {
        MissionType.CollectingNormalBlock => block is >= BlockType.NormalBlock and <= BlockType.Normal7,
        MissionType.CollectingMusicNoteBlock => block == BlockType.MusicNoteBlock,
        MissionType.CollectingIronBlock => block == BlockType.IronBlock,
        // Moving ones get away: they never count as collected.
        MissionType.EliminateNormalGerm => block is BlockType.normalGerm or BlockType.predatorGerm or BlockType.normalGermArmor or BlockType.predatorGermArmor,
        MissionType.EliminateBossGerm => block == BlockType.bossGerm,
        MissionType.BurstBlackBomb => block == BlockType.CubeBomb,
        MissionType.BurstAnyBomb => block is BlockType.CubeBomb or BlockType.CubeSuperBomb,
        MissionType.CollectingCDBlock => block == BlockType.CDBlock,
        MissionType.CollectingTransparentBlock => block == BlockType.TransparentBlock,
        MissionType.CollectingStar => block == BlockType.StarBlock,
        MissionType.CollectingQZ => block == BlockType.Normal1,
        MissionType.CollectingDramp => block == BlockType.Normal4,
        MissionType.CollectingNibbet => block == BlockType.Normal7,
        MissionType.CollectingSnowBall => block == BlockType.SnowBall,
        MissionType.CollectingChainBunch => block == BlockType.ChainBunch,
        MissionType.CollectingWoble => block == BlockType.Normal2,
        MissionType.CollectingKavu => block == BlockType.Normal3,
        MissionType.CollectingPumo => block == BlockType.Normal5,
        MissionType.CollectingFizzo => block == BlockType.Normal6,
        MissionType.RemovingEater => block == BlockType.Eater,
        MissionType.RemovingGhost => block == BlockType.Ghost,
        MissionType.CollectingGimo => block == BlockType.GimoBlock,
        MissionType.CollectingDiamond => block is BlockType.CoalBlock or BlockType.DiamondBlock,
        MissionType.CollectingBlackholeBomb => block == BlockType.BlackholeBomb,
        MissionType.CollectingRegenIronBlock => block == BlockType.RegenIronBlock,
        _ => false,
    };
}
