using System.Diagnostics;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Server;

namespace Zuno.Bench;

/// <summary>The way from the title's first request to the loaded master data, when everything was downloaded before.</summary>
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
}
