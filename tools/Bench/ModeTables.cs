using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Starts stages in the mode that the name of their file tells, with the values of its tables.</summary>
sealed class ModeTables
{
    readonly Dictionary<string, int> start, teamBattle, cheerUp, challenge;
    readonly STAGETYPE type;
    readonly INGAME_EVENT_TYPE eventType;
    readonly int episode;

    public ModeTables(string content, string file)
    {
        start = Read("PlayData/start_data.tsv");
        teamBattle = Read("TeambattleData/tb_config_data.tsv");
        cheerUp = Read("CheerUpEventData/cu_config_data.tsv");
        challenge = Read("ZNChallengeData/znc_config_data.tsv");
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

    public StageStart Start(Level level, ulong seed) => new()
    {
        Level = level,
        Seed = seed,
        StageType = type,
        EventType = eventType,
        Episode = episode,
        StartTable = start,
        TeamBattle = teamBattle,
        CheerUp = cheerUp,
        EventTable = challenge,
    };
}
