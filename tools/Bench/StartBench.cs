using System.Diagnostics;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Server;

namespace Zuno.Bench;

/// <summary>What a player waits for at a second start: the first picture, and the way from the title's first request to the loaded master data.</summary>
static class StartBench
{
    public static void Run(string contentFolder)
    {
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            using var server = new LocalServer(Path.Combine(data, "server"), contentFolder);
            StartOnce(data, server.GatewayUrl);
            Figures.AtMost("a start with nothing to download, in seconds", StartOnce(data, server.GatewayUrl), 1);
            var files = new DirectoryInfo(contentFolder).EnumerateFiles("*", SearchOption.AllDirectories);
            Figures.AtMost("built content, in million bytes", files.Sum(static file => file.Length) / 1e6, 100);
            FirstPicture(data);
            Figures.AtMost("first picture of a second start, in seconds", FirstPicture(data), 2);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    static double StartOnce(string data, string gateway)
    {
        using var host = new HeadlessHost(Path.Combine(data, "device"));
        host.World.Services.Preferences.SetInt("langSelect", 1);
        GameClient.Start(host.World, gateway);
        var watch = Stopwatch.StartNew();
        host.Until(() => MasterData.instance.gameDataVersion != null, seconds: 600);
        return watch.Elapsed.TotalSeconds;
    }

    /// <summary>Starts the game as a player does, and ends it after its first picture.</summary>
    static double FirstPicture(string data)
    {
        var script = Path.Combine(data, "first.txt");
        File.WriteAllText(script, "picture first");
        var play = new ProcessStartInfo("./play", ["--script", script, "--data", Path.Combine(data, "player"), "--pictures", data]);
        // This one paints, unlike the frames that ./bench measures.
        play.Environment.Remove("LP_NO_RAST");
        var start = DateTime.UtcNow;
        using var game = Process.Start(play)!;
        game.WaitForExit();
        return (File.GetLastWriteTimeUtc(Path.Combine(data, "first.png")) - start).TotalSeconds;
    }
}
