using Zuno.Tables;

namespace Zuno.Server;

/// <summary>What is the same for all players: the game's tables, the clock and chance.</summary>
sealed class Realm(string contentFolder, Func<long>? clock, int? seed)
{
    readonly Lazy<MasterTables> tables = new(() => MasterTables.FromFolder(Path.Combine(contentFolder, "server")));
    readonly Lazy<ServerTables> serverTables = new(() => ServerTables.FromFolder(Path.Combine(contentFolder, "private")));
    readonly Lazy<StageFacts> stageFacts = new(() => StageFacts.FromFolder(Path.Combine(contentFolder, "private")));
    Settings? settings;
    Calendar? calendar;
    Dictionary<(string, int), StageFactData>? stages;

    /// <summary>The tables that the client shows too.</summary>
    public MasterTables Tables => tables.Value;

    public ServerTables ServerTables => serverTables.Value;

    public Settings Settings => settings ??= new Settings(Tables);

    public Calendar Calendar => calendar ??= new Calendar(ServerTables.eventCalendar);

    /// <summary>Unix time.</summary>
    public long Now => clock?.Invoke() ?? DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public Random Random { get; } = seed is { } number ? new Random(number) : new Random();

    /// <summary>What is known of a record of a stage file.</summary>
    public StageFactData? Stage(string episode, int record)
    {
        stages ??= (stageFacts.Value.stages ?? []).ToDictionary(static stage => (stage.episode, stage.number));
        return stages.GetValueOrDefault((episode, record));
    }

    /// <summary>Reads all tables now.</summary>
    public void Load()
    {
        _ = Tables;
        _ = ServerTables;
        _ = stageFacts.Value;
    }
}
