using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using System.Net;

namespace Zuno.Server;

/// <summary>The game's own server: it answers on this machine whatever the client asks.</summary>
public sealed class LocalServer : IDisposable
{
    readonly Store store;
    readonly KestrelServer kestrel;

    /// <param name="dataFolder">Where the players' progress is kept.</param>
    /// <param name="contentFolder">What the content build wrote.</param>
    /// <param name="clock">Unix time; the machine's own when left out.</param>
    /// <param name="seed">Makes draws repeatable.</param>
    public LocalServer(string dataFolder, string contentFolder, Func<long>? clock = null, int? seed = null)
    {
        Directory.CreateDirectory(dataFolder);
        store = new Store(Path.Combine(dataFolder, "server.db"));
        var realm = new Realm(contentFolder, clock, seed);
        var requests = new RequestHandler(store, realm, Faults, mistake => Mistake?.Invoke(mistake));
        var application = new HttpApplication(
            requests, new ContentHost(Path.Combine(contentFolder, "server")), new ErrorReports(dataFolder));

        var options = new KestrelServerOptions { AddServerHeader = false, AllowSynchronousIO = false };
        options.Listen(IPAddress.Loopback, port: 0);
        kestrel = new KestrelServer(
            Options.Create(options),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance);
        kestrel.StartAsync(application, default).GetAwaiter().GetResult();
        Address = kestrel.Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
    }

    /// <summary>Raised for an exception in the server's own code; the player gets a refusal.</summary>
    public event Action<Exception>? Mistake;

    /// <summary>The server's root, ending with a slash.</summary>
    public string Address { get; }

    /// <summary>Where the client asks first.</summary>
    public string GatewayUrl => Address + HttpApplication.GatewayPath;

    public string ErrorReportUrl => Address + HttpApplication.ReportPath;

    /// <summary>What goes wrong on purpose; nothing unless a test says so.</summary>
    public Faults Faults { get; } = new();

    public void Dispose()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        kestrel.StopAsync(patience.Token).GetAwaiter().GetResult();
        kestrel.Dispose();
        store.Dispose();
    }
}
