using System.Diagnostics;
using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Plays stages without a window, as fast as one core can.</summary>
static class StageBench
{
    const int Turns = 50_000;

    public static void Run()
    {
        Play(Turns / 5, 1);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        var turns = Play(Turns, 2);
        Figures.AtLeast("headless turns a second, plain stage", turns / watch.Elapsed.TotalSeconds, 10_000);
        Figures.AtMost("bytes allocated a turn", (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)turns, 4096);
    }

    static int Play(int turns, ulong seed)
    {
        var played = 0;
        while (played < turns)
        {
            var stage = new Stage(new StageStart { Level = PlainStage(), Seed = seed++ });
            stage.startOrder.Start();
            played += new StageBot(stage, seed).Play(turns - played);
        }
        return played;
    }

    static Level PlainStage()
    {
        const int width = 8, height = 9, supply = 6;
        var random = new Random(3);
        var level = new Level
        {
            width = width,
            height = height,
            mission = (byte)MissionType.CollectingNormalBlock,
            missionParam = ushort.MaxValue,
            shapeset = [0, 1, 2, 3, 4, 5, 6, 7],
            extensiontype = 0,
            extensionHeight = supply,
            tiles = new byte[width * height * Level.offTile],
            blocks = new byte[width * height * Level.offBlock],
            extensions = new byte[width * supply * Level.offBlock],
        };
        for (var i = 0; i < width * height; i++)
        {
            level.tiles[i * Level.offTile] = (byte)TileType.NormalTile;
            if (i >= width * 6 && random.Next(3) > 0)
                level.blocks[i * Level.offBlock] = (byte)BlockType.NormalBlock;
        }
        for (var i = 0; i < width * supply; i++)
        {
            if (random.Next(3) == 0)
                level.extensions[i * Level.offBlock] = (byte)BlockType.NormalBlock;
        }
        return level;
    }
}
