using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Server;
using Zuno.Tables;

namespace Zuno.Bench.Days;

/// <summary>Somebody who plays for weeks on a server of their own, with a clock that only their play moves on.</summary>
sealed class Person : IDisposable
{
    const int SecondsOfPlay = 150;

    readonly LocalServer server;
    readonly BareClient client;
    readonly StageFiles files;
    readonly Dictionary<string, float> churros;
    ulong seed;

    public Person(string content, StageFiles files, MasterTables tables, DateTime start, int seed)
    {
        this.files = files;
        this.seed = (ulong)seed * 1_000_000;
        Tables = tables;
        churros = tables.churrosConfigData.ToDictionary(static row => row.Key, static row => float.Parse(row.Value.fc_value));
        Time = start;
        server = new LocalServer(Folder, content, () => new DateTimeOffset(Time).ToUnixTimeSeconds(), seed);
        server.Mistake += mistake => throw mistake;
        client = new BareClient(server.Address + "game/");
        client.LogIn().Wait();
        Friend = Ask<ToC_prologend>(new ToS_prologend { charCode = "C_QY01_001" }).myBuddy!.charCode;
        foreach (var step in tables.tutorialPlayData.Values.Where(static step => step.rewardtype != ""))
            Ask<ToC_tutorialfirst>(new ToS_tutorialfirst { tutorialIndex = step.tutoindex });
        Ask<ToC_tutorialfirst>(new ToS_tutorialfirst { tutorialIndex = int.MaxValue });
        Lobby = Ask<ToC_lounge>(new ToS_lounge());
    }

    /// <summary>All that the server knows.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("days").FullName;

    public MasterTables Tables { get; }

    /// <summary>Local time.</summary>
    public DateTime Time { get; set; }

    public Purse Purse { get; } = new();

    /// <summary>What the lobby told at the last visit.</summary>
    public ToC_lounge Lobby { get; private set; }

    /// <summary>The character that plays.</summary>
    public string Friend { get; set; }

    /// <summary>What that character adds to the score of a stage.</summary>
    public float ScoreBonusPercent { get; set; }

    /// <summary>Decorations bought for the room.</summary>
    public HashSet<string> Decorations { get; } = [];

    /// <summary>Boosters and items, by their code.</summary>
    public Dictionary<string, int> Items { get; } = [];

    /// <summary>Where coins, rubies and friends came from.</summary>
    public Sources Sources { get; } = new();

    /// <summary>How far this player came in each run of an event.</summary>
    public EventDiary Events { get; } = new();

    /// <summary>Characters owned.</summary>
    public int Friends { get; private set; }

    public int Draws { get; set; }

    public int Visits { get; set; }

    /// <summary>Stars won at each stage of the map, and losses there since the last win.</summary>
    public Dictionary<int, int> Stars { get; } = [];

    public Dictionary<int, int> Losses { get; } = [];

    public int MostLosses { get; set; }

    public int Plays { get; private set; }

    public int Wins { get; private set; }

    public int Continues { get; private set; }

    public bool HasHearts => Purse.Hearts > 0 || Purse.UnlimitedHearts > 0;

    /// <summary>The boxes that appear in stages now.</summary>
    public BoxDrops Drops => new()
    {
        KeyBoxes = Lobby.mysteryBoxEvent is { boxGrade: < 5 },
        KeyBoxGrade = Lobby.mysteryBoxEvent?.boxGrade ?? 0,
        Churros = Lobby.findingChurrosEvent is { rmnTime: > 0 } ? churros : null,
        FurthestStage = Lobby.maxStage,
    };

    /// <summary>Names the guest at a login.</summary>
    public string Mid => client.Mid;

    public void LogIn() => client.LogIn().Wait();

    public void EnterLobby() => Lobby = Ask<ToC_lounge>(new ToS_lounge());

    public T Ask<T>(ToS_UBase request) where T : ToC_Base
    {
        var reply = client.Ask<T>(request).GetAwaiter().GetResult();
        if (reply is ToC_UBase balances)
            Purse.Read(balances);
        return reply;
    }

    /// <summary>Books all that came in since the last call.</summary>
    public void Account(string source)
    {
        Friends = Ask<ToC_buddylist>(new ToS_buddylist()).buddyList!.Count;
        Sources.Book(source, Purse.CoinsWon, Purse.RubiesWon, Friends);
    }

    /// <summary>The same for what may not be possible now; null then.</summary>
    public T? Try<T>(ToS_UBase request) where T : ToC_Base
    {
        try
        {
            return Ask<T>(request);
        }
        catch (RefusedException)
        {
            return null;
        }
    }

    /// <param name="length">The days that it takes to finish the event.</param>
    public void Note(string name, string code, double done, double goal, int length = 7) => Events.Note(Time, name, code, done, goal, length);

    /// <summary>One booster of each kind that is there, when a stage is hard.</summary>
    public List<ItemInfo> Boosters(params string[] codes) =>
        [.. codes.Where(code => Items.GetValueOrDefault(code) > 0).Select(code => new ItemInfo { itemCode = code, itemAmount = Items[code]-- })];

    /// <summary>Plays a stage that the server has opened, and uses an item on the way.</summary>
    /// <param name="use">Reports an item; nothing where none can be used.</param>
    /// <param name="goOn">Pays for more turns; nothing where that isn't wanted.</param>
    public StagePlay Play(string file, int record, StageOptions options, Func<ItemInfo, ToS_UBase>? use = null, ToS_stagecontinue? goOn = null)
    {
        Plays++;
        if (use != null && Items.FirstOrDefault(static item => item.Key.StartsWith("IT_", StringComparison.Ordinal) && item.Value > 0).Key is { } code)
            Ask<ToC_UBase>(use(new() { itemCode = code, itemAmount = --Items[code] }));
        var play = new StagePlay(Tables);
        if (options.ScoreBonusPercent == 0)
            options = options with { ScoreBonusPercent = ScoreBonusPercent };
        play.Run(files.Start(file, record, seed++, options), stage => goOn != null && Continue(stage, goOn));
        Time = Time.AddSeconds(SecondsOfPlay);
        Wins += play.IsWon ? 1 : 0;
        return play;
    }

    public ulong NextSeed() => seed++;

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>Nobody throws away a play that is nearly won, with rubies to spare.</summary>
    bool Continue(Stage stage, ToS_stagecontinue request)
    {
        const int reserve = 30;
        const double nearly = 0.85;
        if (stage.statistics.MissionCurCount < nearly * stage.statistics.MissionGoalCount || Purse.Rubies < reserve
            || Try<ToC_stagecontinue>(request) == null)
            return false;
        Continues++;
        return true;
    }
}
