using System.Collections.Concurrent;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>What is the same for all players: the game's tables, the clock and chance.</summary>
sealed class Realm(string contentFolder, Func<long>? clock, int? seed)
{
    readonly Lock reading = new();
    MasterTables? tables;
    ServerTables? serverTables;
    StageFacts? stageFacts;
    Calendar? calendar;
    Dictionary<(string, int), StageFactData>? stages;

    /// <summary>The tables that the client shows too.</summary>
    public MasterTables Tables => tables ?? Read(ref tables, MasterTables.FromFolder, "server");

    public ServerTables ServerTables => serverTables ?? Read(ref serverTables, ServerTables.FromFolder, "private");

    StageFacts StageFacts => stageFacts ?? Read(ref stageFacts, StageFacts.FromFolder, "private");

    public Settings Settings => Tables.Settings;

    public Calendar Calendar => calendar ??= new Calendar(ServerTables.eventCalendar);

    /// <summary>The key of a text that every player reads once in the lobby of this run; empty when there is nothing to tell.</summary>
    public string Notice { get; set; } = "";

    /// <summary>The players who haven't heard that something was done for them, with the id of their request. The lobby tells them.</summary>
    public ConcurrentDictionary<int, string> CutShort { get; } = [];

    /// <summary>The server's root, ending with a slash.</summary>
    public string Address { get; set; } = "";

    /// <summary>Names this run of the server.</summary>
    public string Run { get; } = Guid.NewGuid().ToString("N");

    /// <summary>Whoever logs in has everything, for developers.</summary>
    public bool EveryoneIsRich { get; set; }

    /// <summary>Unix time.</summary>
    public long Now => clock?.Invoke() ?? DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public Random Random { get; } = seed is { } number ? new Random(number) : new Random();

    /// <summary>What is known of a record of a stage file.</summary>
    public StageFactData? Stage(string episode, int record)
    {
        stages ??= (StageFacts.stages ?? []).ToDictionary(static stage => (stage.episode, stage.number));
        return stages.GetValueOrDefault((episode, record));
    }

    /// <summary>Reads all tables now.</summary>
    public void Load()
    {
        _ = Tables;
        _ = ServerTables;
        _ = StageFacts;
    }

    /// <summary>Reads once, whoever asks first. A failure isn't kept: the next one who asks tries again.</summary>
    T Read<T>(ref T? held, Func<string, T> read, string folder) where T : class
    {
        lock (reading)
            return held ??= read(Path.Combine(contentFolder, folder));
    }
}
