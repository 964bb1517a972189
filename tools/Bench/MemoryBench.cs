using System.Diagnostics;

namespace Zuno.Bench;

/// <summary>What the whole game takes of the machine's memory in a window of the usual size, its pictures included. Needs a display.</summary>
static class MemoryBench
{
    // A picture tells that the game has come there.
    static readonly string[] lobby = ["guest", "lobby", "wait 20", "picture lobby", "wait 1"];
    static readonly string[] walk =
    [
        .. lobby, "press BTN_Gacha", "until BTN_Premium", "wait 1", "close", "scene Season", "until OBJ_SeasonStage1", "wait 1", "scene Room", "wait 1",
        "scene CheerUp", "wait 1", "scene TeamBattle", "wait 1", "stage Episode1 5", "turns 3", "lobby", "wait 20", "picture walk", "wait 1",
    ];

    public static void Run()
    {
        Figures.AtMost("memory in a new player's lobby, in million bytes", Play(lobby)["lobby"], 300);
        var rich = Play(walk, "--rich", "--event", "EV_WAVE,EV_WAVE2,EV_WAVEDECO,EV_CHURROS,EV_SEASON,EV_AZIT,EV_CHEERUP,EV_TEAMBATTLE");
        Figures.AtMost("memory in the fullest lobby, in million bytes", rich["lobby"], 350);
        Figures.AtMost("memory after a walk through the game, in million bytes", rich["walk"], 350);
    }

    static Dictionary<string, double> Play(string[] steps, params string[] options)
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var script = Path.Combine(folder, "walk.txt");
        File.WriteAllLines(script, steps);
        // Sounds take memory, too, also where nobody hears them.
        var start = new ProcessStartInfo("./play", ["--script", script, "--pictures", folder, .. options]) { Environment = { ["ALSOFT_DRIVERS"] = "null" } };
        using var game = Process.Start(start)!;
        var memory = new Dictionary<string, double>();
        while (!game.WaitForExit(100))
        {
            foreach (var picture in Directory.GetFiles(folder, "*.png"))
            {
                game.Refresh();
                memory.TryAdd(Path.GetFileNameWithoutExtension(picture), game.WorkingSet64 / 1e6);
            }
        }
        Directory.Delete(folder, recursive: true);
        return memory;
    }
}
