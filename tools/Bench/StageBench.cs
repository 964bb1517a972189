using System.Diagnostics;
using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Plays stages without a window, as fast as one core can.</summary>
static class StageBench
{
    const int Turns = 50_000;

    const string Plain = """
        stage plain
        goal blocks 9999
        turns 0
        pieces I2 I3 V3 O4 SZ4 JL4

        map
        ........
        ........
        ........
        ........
        ........
        ........
        Q.WW.KK.
        DD.PP.FF
        .QQ.WW.K

        rows top
        Q..W...K
        ..D..P..
        .F...N..
        """;

    public static void Run()
    {
        var level = StageText.Read(Plain).levels[0];
        Play(level, Turns / 5, seed: 1);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        Play(level, Turns, seed: 1000);
        Figures.AtLeast("headless turns a second, plain stage", Turns / watch.Elapsed.TotalSeconds, 10_000);
        Figures.AtMost("bytes allocated a turn", (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Turns, 4096);
    }

    static void Play(Level level, int turns, ulong seed)
    {
        while (turns > 0)
        {
            var stage = new Stage(new StageStart { Level = level, Seed = seed++ });
            stage.startOrder.Start();
            turns -= new StageBot(stage, seed).Play(turns);
        }
    }
}
