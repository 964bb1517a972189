using System.Diagnostics;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Bench;

/// <summary>A request through the game's own client against a bare HTTP client on the same server, and how many requests that server answers.</summary>
static class NetworkBench
{
    const int RoundTrips = 10_000;
    const int Players = 8;
    const double Seconds = 2;

    public static void Run(string contentFolder)
    {
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            using var server = new LocalServer(data, contentFolder);
            using var host = new HeadlessHost();
            LogIn(host, server.GatewayUrl);
            var bare = new BareClient(ZNBuildHelper.serverUrl);
            bare.LogIn().Wait();
            CompareRoundTrips(host, bare);
            Figures.AtLeast("server requests a second", Throughput(ZNBuildHelper.serverUrl).Result, 2000);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    static void LogIn(HeadlessHost host, string gateway)
    {
        ZNBuildHelper.gatewayUrl = gateway;
        ZNBuildHelper.serverUrl = Ask<ToC_zunoendpoint>(host, new ToS_zunoendpoint()).serverUrl;
        var login = Ask<ToC_guestlogin>(host, new ToS_guestlogin());
        NetworkManager.instance.BeginSession(login.hmacKey, login.utcTimeStamp);
        GlobalDataManager.UserData.userID = login.userId;
        GlobalDataManager.UserData.accessToken = login.accessToken;
    }

    static T Ask<T>(HeadlessHost host, ToS_Base request) where T : ToC_Base
    {
        T? answer = null;
        NetworkManager.instance.sendPacket<T>(request, reply => answer = reply, () => throw new InvalidOperationException("refused"));
        while (answer == null)
            host.Step();
        return answer;
    }

    /// <summary>Takes turns, so that whatever else the machine does meets both. The first half only warms up.</summary>
    static void CompareRoundTrips(HeadlessHost host, BareClient bare)
    {
        var own = new List<double>();
        var plain = new List<double>();
        var heartBeat = bare.Prepare(new ToS_heartbeat());
        for (var i = 0; i < 2 * RoundTrips; i++)
        {
            if (i == RoundTrips)
            {
                own.Clear();
                plain.Clear();
            }
            own.Add(Milliseconds(() => Ask<ToC_heartbeat>(host, new ToS_heartbeat())));
            plain.Add(Milliseconds(() => bare.Send(heartBeat).Wait()));
        }
        Figures.AtMost("request round trip, times that of a bare HTTP client", Typical(own) / Typical(plain), 1.3);
    }

    static async Task<double> Throughput(string address)
    {
        var players = Enumerable.Range(0, Players).Select(_ => new BareClient(address)).ToArray();
        await Task.WhenAll(players.Select(player => player.LogIn()));
        var watch = Stopwatch.StartNew();
        var answered = await Task.WhenAll(players.Select(async player =>
        {
            var heartBeat = player.Prepare(new ToS_heartbeat());
            var count = 0;
            for (; watch.Elapsed.TotalSeconds < Seconds; count++)
                await player.Send(heartBeat);
            return count;
        }));
        return answered.Sum() / watch.Elapsed.TotalSeconds;
    }

    /// <summary>The middle of the faster half: what it takes when nothing disturbs.</summary>
    static double Typical(List<double> times)
    {
        times.Sort();
        return times[times.Count / 4];
    }

    static double Milliseconds(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        return watch.Elapsed.TotalMilliseconds;
    }
}
