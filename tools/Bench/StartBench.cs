using System.Diagnostics;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Protocol;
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
        GameClient.Start(host.World, gateway, scene: null);
        var watch = Stopwatch.StartNew();
        var start = host.World.Routines.Start(Load());
        host.Until(() => !start.Running, seconds: 600);
        return MasterData.instance.isLoaded ? watch.Elapsed.TotalSeconds : throw new InvalidOperationException("The master data didn't load");
    }

    static IEnumerator<Wait> Load()
    {
        ToC_zunoendpoint? addresses = null;
        NetworkManager.instance.sendPacket<ToC_zunoendpoint>(new ToS_zunoendpoint(), reply => addresses = reply);
        yield return Wait.Until(() => addresses != null);
        (ZNBuildHelper.dataLoaderUrl, ZNBuildHelper.infoFilePath) = (addresses!.dataLoaderUrl, addresses.infoFilePath);
        var loader = new DataLoader();
        yield return Wait.Run(loader.Init());
        foreach (var step in MasterData.instance.LoadSteps(loader.serverFileList!))
        {
            step();
            yield return Wait.NextFrame;
        }
    }
}
