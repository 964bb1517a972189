using System.Diagnostics;

namespace Zuno.Bench;

/// <summary>What the whole game takes of the machine's memory in its window, its pictures included, on screens of its own.
/// A driver without a graphics card keeps them there, too, so with a card it is less.</summary>
static class MemoryBench
{
    const int UsualLines = 1024, ManyLines = 1440;

    // A picture tells that the game has come there.
    static readonly string[] lobby = ["guest", "lobby", "wait 20", "picture lobby", "wait 1"];
    static readonly string[] walk =
    [
        .. lobby, "press BTN_Gacha", "until BTN_Premium", "wait 1", "close", "scene Season", "until OBJ_SeasonStage1", "wait 1", "scene Room", "wait 1",
        "scene CheerUp", "wait 1", "scene TeamBattle", "wait 1", "stage Episode1 5", "turns 3", "lobby", "wait 20", "picture walk", "wait 1",
    ];

    public static void Run()
    {
        Figures.AtMost("memory in a new player's lobby, in million bytes", Play(UsualLines, lobby)["lobby"], 300);
        foreach (var (lines, most) in new[] { (UsualLines, 350), (ManyLines, 400) })
        {
            var rich = Play(lines, walk, "--rich", "--event", "EV_WAVE,EV_WAVE2,EV_WAVEDECO,EV_CHURROS,EV_SEASON,EV_AZIT,EV_CHEERUP,EV_TEAMBATTLE");
            Figures.AtMost($"memory in the fullest lobby, in million bytes, on a screen of {lines} lines", rich["lobby"], most);
            Figures.AtMost($"memory after a walk through the game, in million bytes, on a screen of {lines} lines", rich["walk"], most);
        }
    }

    static Dictionary<string, double> Play(int lines, string[] steps, params string[] options)
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var script = Path.Combine(folder, "walk.txt");
        File.WriteAllLines(script, steps);
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{2 * lines}x{lines}x24"]) { RedirectStandardOutput = true })!;
        var start = new ProcessStartInfo("./play", ["--script", script, "--pictures", folder, .. options]);
        start.Environment["DISPLAY"] = $":{screen.StandardOutput.ReadLine()}";
        // Sounds take memory, too, also where nobody hears them, and so does painting, which ./bench leaves out.
        start.Environment["ALSOFT_DRIVERS"] = "null";
        start.Environment.Remove("LP_NO_RAST");
        start.Environment.Remove("LP_NUM_THREADS");
        using var game = Process.Start(start)!;
        var memory = new Dictionary<string, double>();
        while (!game.WaitForExit(100))
        {
            foreach (var place in Directory.GetFiles(folder, "*.png").Select(static picture => Path.GetFileNameWithoutExtension(picture)).Except(memory.Keys).ToList())
            {
                game.Refresh();
                memory.Add(place, game.WorkingSet64 / 1e6);
            }
        }
        screen.Kill();
        Directory.Delete(folder, recursive: true);
        return memory;
    }
}
