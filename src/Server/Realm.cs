using Zuno.Tables;

namespace Zuno.Server;

/// <summary>What is the same for all players: the game's tables, the clock and chance.</summary>
sealed class Realm
{
    readonly Task<MasterTables> tables;
    readonly Task<ServerTables> serverTables;
    readonly Lazy<Settings> settings;
    readonly Lazy<Calendar> calendar;
    readonly Lazy<Dictionary<(string, int), StageFactData>> stages;
    readonly Func<long> clock;

    public Realm(string contentFolder, Func<long>? clock, int? seed)
    {
        tables = Task.Run(() => MasterTables.FromFolder(Path.Combine(contentFolder, "server")));
        serverTables = Task.Run(() => ServerTables.FromFolder(Path.Combine(contentFolder, "private")));
        settings = new(() => new Settings(Tables));
        calendar = new(() => new Calendar(ServerTables.eventCalendar));
        stages = new(() => (StageFacts.FromFolder(Path.Combine(contentFolder, "private")).stages ?? [])
            .ToDictionary(static stage => (stage.episode, stage.number)));
        this.clock = clock ?? (static () => DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        Random = seed is { } number ? new Random(number) : new Random();
    }

    /// <summary>The tables that the client shows too. They load while the server starts.</summary>
    public MasterTables Tables => tables.GetAwaiter().GetResult();

    public ServerTables ServerTables => serverTables.GetAwaiter().GetResult();

    public Settings Settings => settings.Value;

    public Calendar Calendar => calendar.Value;

    /// <summary>What is known of a record of a stage file.</summary>
    public StageFactData? Stage(string episode, int record) => stages.Value.GetValueOrDefault((episode, record));

    /// <summary>Unix time.</summary>
    public long Now => clock();

    public Random Random { get; }
}
