using System.Net;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The game's own server: it answers on this machine whatever the client asks.</summary>
public sealed class LocalServer : IDisposable
{
    readonly Store store;
    readonly Realm realm;
    readonly KestrelServer kestrel;

    /// <param name="dataFolder">Where the players' progress is kept.</param>
    /// <param name="contentFolder">What the content build wrote.</param>
    /// <param name="clock">Unix time; the machine's own when left out.</param>
    /// <param name="seed">Makes draws repeatable.</param>
    public LocalServer(string dataFolder, string contentFolder, Func<long>? clock = null, int? seed = null)
    {
        var opening = Task.Run(() => new Store(Path.Combine(dataFolder, "server.db")));
        kestrel = CreateKestrel();
        realm = new Realm(contentFolder, clock, seed);
        store = opening.GetAwaiter().GetResult();
        realm.Notice = store.State switch
        {
            StoreState.TakenFromCopy => "NOTICE_SAVE_FROM_COPY",
            StoreState.BegunAnew => "NOTICE_SAVE_LOST",
            _ => "",
        };

        var reports = new ErrorReports(dataFolder);
        var requests = new RequestHandler(store, realm, Faults);
        requests.Mistake += reports.Keep;
        requests.Mistake += mistake => Mistake?.Invoke(mistake);
        requests.Refused += (operation, reason) => Refused?.Invoke(operation, reason);
        requests.Changed += (operation, request) => Changed?.Invoke(operation, request);
        var content = new ContentHost(Path.Combine(contentFolder, "server"));
        var pictures = new ContentHost(Path.Combine(contentFolder, "builtin", "atlas"));
        kestrel.StartAsync(new HttpApplication(requests, content, pictures, reports, new HelpPages(realm)), default).GetAwaiter().GetResult();
        Address = kestrel.Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
        realm.Address = Address;
        Task.Run(GetReady);
    }

    /// <summary>Raised for an exception in the server's own code. The player gets a refusal, the data folder a report.</summary>
    public event Action<Exception>? Mistake;

    /// <summary>Raised when a request was refused, with its operation and the reason, which the player doesn't read.</summary>
    public event Action<string, string>? Refused;

    /// <summary>Raised when a request has changed something of a player, with its operation and its id. Each may do so once, however often it is sent.</summary>
    public event Action<string, string>? Changed;

    /// <summary>The server's root, ending with a slash.</summary>
    public string Address { get; }

    /// <summary>Where the client asks first.</summary>
    public string GatewayUrl => Address + HttpApplication.GatewayPath;

    public string ErrorReportUrl => Address + HttpApplication.ReportPath;

    /// <summary>What goes wrong on purpose; nothing unless a test says so.</summary>
    public Faults Faults { get; } = new();

    /// <summary>Whoever logs in gets every character, stage 50 and plenty of all that can be spent, for developers.</summary>
    public bool EveryoneIsRich
    {
        get => realm.EveryoneIsRich;
        set => realm.EveryoneIsRich = value;
    }

    /// <summary>Gives that to a player who is logged in.</summary>
    public void Enrich(int userId) => Change(userId, static player => player.Enrich());

    /// <summary>Lets an event begin today, for every player however far, for developers. It ends after its days.</summary>
    /// <param name="name">Such as "EV_WAVE", or "EV_WAVE_02" for one of its kinds.</param>
    public void OpenEvent(string name)
    {
        lock (store)
            realm.Calendar.Open(name, realm.Now);
    }

    /// <summary>Opens a play for a player without its start, for developers: any record of any stage file in any mode.</summary>
    /// <param name="episode">The stage file's name without its ending.</param>
    /// <param name="endsRun">Whether a clear finishes the run of stages that it belongs to.</param>
    public void OpenPlay(int userId, PlayMode mode, string episode, int record, bool endsRun = true) =>
        Change(userId, player => player.Try(mode, episode, record, endsRun));

    /// <summary>Gives a player a reward, for developers.</summary>
    /// <param name="type">Such as "COIN" or "CHAR"; the code tells which one.</param>
    public void Give(int userId, string type, string code, int count) =>
        Change(userId, player => player.Give(type, code, count));

    /// <summary>Mails a player a reward, for developers.</summary>
    public void Mail(int userId, string type, string code, int count) =>
        Change(userId, player => player.Send(MAIL_TYPE.MT_SYSTEM, type, code, count));

    /// <summary>Who logged in last and has a character: the key that logs in again, the number that the player knows, and the highest open stage.
    /// It isn't asked by requests, since other users of this machine can send them too.</summary>
    public (string Key, string GameId, int Stage)? LastPlayer
    {
        get
        {
            lock (store)
                return store.OwnerOf(Logins.LastPlayer) is { } id && new Player(store, realm, id) is { Account: var account, Progress: var progress }
                    ? (account.Mid, account.GameId, progress.Highest)
                    : null;
        }
    }

    public void ForgetLastPlayer()
    {
        lock (store)
            store.Release(Logins.LastPlayer);
    }

    /// <summary>When an event, such as "EV_SEASON", runs next; now when it is on.</summary>
    public long TimeOf(string eventName) =>
        realm.Calendar.Running(eventName, realm.Now) != null ? realm.Now : realm.Calendar.Next(eventName, realm.Now).Start;

    public void Dispose()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        kestrel.StopAsync(patience.Token).GetAwaiter().GetResult();
        kestrel.Dispose();
        store.Dispose();
    }

    void Change(int userId, Action<Player> change)
    {
        lock (store)
        {
            var player = new Player(store, realm, userId);
            change(player);
            store.Change(player.Save);
        }
    }

    static KestrelServer CreateKestrel()
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Listen(IPAddress.Loopback, port: 0);
        // On a busy machine the game may be slow to send and to read.
        options.Limits.MinRequestBodyDataRate = null;
        options.Limits.MinResponseDataRate = null;
        return new KestrelServer(
            Options.Create(options),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance);
    }

    /// <summary>Makes ready beside the game what the first requests need.</summary>
    void GetReady()
    {
        Operation.Find("");
        PacketJson.Write(new ToC_guestlogin());
        realm.Load();
        PacketJson.Write(new ToC_lounge());
    }
}
