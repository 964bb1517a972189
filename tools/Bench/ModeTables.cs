using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Starts stages in the mode that the name of their file tells, with the values of its tables.</summary>
sealed class ModeTables
{
    readonly Dictionary<string, int> start, teamBattle, cheerUp;

    /// <summary>Wave events and the brand challenge; their keys differ.</summary>
    readonly Dictionary<string, int> events = [];
    readonly STAGETYPE type;
    readonly INGAME_EVENT_TYPE eventType;
    readonly int episode;

    public ModeTables(string content, string file)
    {
        start = Read("PlayData/start_data.tsv");
        teamBattle = Read("TeambattleData/tb_config_data.tsv");
        cheerUp = Read("CheerUpEventData/cu_config_data.tsv");
        foreach (var table in (string[])["ZNChallengeData/znc_config_data.tsv", "WaveEventData/we_config_data.tsv", "Wave2EventData/we2_config_data.tsv"])
            foreach (var (key, value) in Read(table))
                events[key] = value;
        var mode = file["Episode".Length..];
        (type, eventType) = mode[..Math.Min(mode.Length, 2)] switch
        {
            "TB" => (STAGETYPE.TEAMBATTLE, INGAME_EVENT_TYPE.NONE),
            "CU" => (STAGETYPE.CHEERUP, INGAME_EVENT_TYPE.CHEERUP),
            "SE" => (STAGETYPE.NORMAL, INGAME_EVENT_TYPE.SEASON),
            "ZN" => (STAGETYPE.NORMAL, INGAME_EVENT_TYPE.ZNCHALLENGE),
            _ => (STAGETYPE.NORMAL, INGAME_EVENT_TYPE.NONE),
        };
        if (int.TryParse(mode, out var number))
            episode = Math.Max(number - 1, 0);
        IsOfMap = number > 0;

        Dictionary<string, int> Read(string table)
        {
            var values = new Dictionary<string, int>();
            foreach (var line in File.ReadLines(Path.Combine(content, "tables", table)))
            {
                if (line.Split('\t') is [var key, var cell, ..] && int.TryParse(cell, out var value))
                    values[key] = value;
            }
            return values;
        }
    }

    /// <summary>Stages against the clock have no winner: their score counts.</summary>
    public bool IsTimed => type is STAGETYPE.TEAMBATTLE or STAGETYPE.CHEERUP;

    /// <summary>The guided first minutes aren't among the stages of the map.</summary>
    public bool IsOfMap { get; }

    public StageStart Start(Level level, ulong seed, StageOptions? options = null) => new()
    {
        Level = level,
        Seed = seed,
        StageType = type,
        EventType = options?.EventType ?? eventType,
        Boosters = options?.Boosters ?? [],
        Drops = options?.Drops ?? new(),
        Skill = options?.Skill,
        CharacterBonusPercent = options?.ScoreBonusPercent ?? 0,
        CheerUpBonusPercent = options?.ScoreBonusPercent ?? 0,
        ClearedBefore = options?.IsCleared ?? false,
        CarriedTurns = options?.CarriedTurns ?? 0,
        IsLastOfWave = options?.IsLastOfWave ?? true,
        Episode = episode,
        StartTable = start,
        TeamBattle = teamBattle,
        CheerUp = cheerUp,
        EventTable = events,
    };
}

/// <summary>What a player brings along to a stage.</summary>
sealed record StageOptions
{
    /// <summary>Where the file alone doesn't tell it.</summary>
    public INGAME_EVENT_TYPE? EventType { get; init; }

    public HashSet<ITEMCODE> Boosters { get; init; } = [];

    public BoxDrops Drops { get; init; } = new();

    /// <summary>The skill of the friend who plays.</summary>
    public CharacterSkill? Skill { get; init; }

    /// <summary>What the character that plays, or cheers, adds to the score.</summary>
    public float ScoreBonusPercent { get; init; }

    /// <summary>The player has won this stage before.</summary>
    public bool IsCleared { get; init; }

    /// <summary>From the stage before in a run.</summary>
    public int CarriedTurns { get; init; }

    public bool IsLastOfWave { get; init; } = true;
}
