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

    const string Gimmicks = """
        i = woble ice-2
        c = kavu chain-1
        x = dramp box-1
        s = snowball
        a = chain-ball
        m = metal 3
        h = healing-metal 3
        n = neon
        o = coal
        l = lollipop
        k = black-hole 4
        u = bubble
        t = thunder
        b = bomb
        v = column-bomb
        3 = three-column-bomb
        r = red-cracker 1
        w = wafer 1
        f = rocket
        g = ghost
        e = muncher
        O = pit
        T = thunder-tower
        R = rocket-tower
        G = generator-2 note 2

        stage gimmicks
        goal blocks 9999
        turns 0
        pieces I2 I3 V3 O4 SZ4 JL4

        map
        ........
        ........
        ........
        ........
        .l......
        >>..g.<<
        G.m..n.T
        ic.rr.e.
        R.ksb.wO

        rows top
        s..f...r
        .a.Q.m..
        o..b..x.
        .i.w.t..
        K..h..un
        ..l..v.c
        .3..k...
        """;

    public static void Run()
    {
        var plain = StageText.Read(Plain).levels[0];
        Play(plain, Turns / 5, seed: 1);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Figures.AtLeast("headless turns a second, plain stage", TurnsASecond(plain), 10_000);
        Figures.AtMost("bytes allocated a turn", (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Turns, 4096);
        var gimmicks = StageText.Read(Gimmicks).levels[0];
        Play(gimmicks, Turns / 5, seed: 1);
        Figures.AtLeast("headless turns a second, stage full of gimmicks", TurnsASecond(gimmicks), 3_000);
    }

    static double TurnsASecond(Level level)
    {
        var watch = Stopwatch.StartNew();
        Play(level, Turns, seed: 1000);
        return Turns / watch.Elapsed.TotalSeconds;
    }

    static void Play(Level level, int turns, ulong seed)
    {
        while (turns > 0)
        {
            var stage = new Stage(new StageStart { Level = level, Seed = seed++ });
            stage.opening.Start();
            turns -= new StageBot(stage, seed).Play(turns);
        }
    }
}
