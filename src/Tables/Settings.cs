/*
 * Gathers the named values of many tables into two dictionaries, so that callers need a key but
 * not the table it comes from. The constructor fills both from MasterTables, and nothing changes
 * them afterwards. Value and Numbered go through the indexer, which reads the first; EventText and
 * FindEventText read the second. Numbered writes its number with two digits: 3 asks for 03, and 12
 * with the default limit of 10 asks for 10.
 */
using System.Globalization;

namespace Zuno.Tables;

/// <summary>A named value of the tables and, for some, a price.</summary>
public readonly record struct Setting(int Value, string CostType = "", int CostCount = 0, string Text = "");

/// <summary>The named values, prices and event settings of all modes, by key. Client and server ask the same way.</summary>
public sealed class Settings
{
    /// <summary>
    /// The config tables share this one set of keys: a key that occurs in two of them has a single
    /// entry, from the table added first.
    /// </summary>
    readonly Dictionary<string, Setting> settings = [];
    /// <summary>
    /// Keyed by the pair, because several events can use the same key with different texts.
    /// </summary>
    readonly Dictionary<(string Event, string Key), string> eventTexts = [];

    /// <summary>
    /// The order of the Add calls matters where keys repeat, since the first row wins. A table that
    /// is null adds nothing, and its keys fail only when they are asked for.
    /// </summary>
    public Settings(MasterTables tables)
    {
        // The value is text here, so Read makes a number of it and keeps the text too.
        Add(tables.startTable?.Values, static row => (row.startkey, Read(row.startvalue)));
        Add(tables.nrStageData?.Values, static row => (row.nr_key, new(row.nr_value, row.costtype, row.costcount)));
        // Only type and count of the price are taken over; costcode doesn't reach the Setting.
        Add(tables.seasonConfigData, static row => (row.se_key, new(row.se_value, row.costtype, row.costcount)));
        Add(tables.azConfigData, static row => (row.az_key, new(row.az_value, row.costtype, row.costcount)));
        Add(tables.zgConfigData, static row => (row.zg_key, new(row.zg_value, row.costtype, row.costcount)));
        Add(tables.waveConfigData, static row => (row.we_key, new(row.we_value, row.costtype, row.costcount)));
        Add(tables.wave2ConfigData?.Values, static row => (row.we2_key, new(row.we2_value, row.costtype, row.costcount)));
        Add(tables.waveDecoConfigData?.Values, static row => (row.wed_key, new(row.wed_value, row.costtype, row.costcount)));
        Add(tables.cheerUpConfigData?.Values, static row => (row.cu_key, new(row.cu_value, row.costtype, row.costcount)));
        Add(tables.miniGameConfigData, static row => (row.mg_key, new(row.mg_value, row.costtype, row.costcount)));
        Add(tables.amethystGachaConfigData?.Values, static row => (row.ag_key, new(row.ag_value, row.costtype, row.costcount)));
        Add(tables.questConfigData, static row => (row.quest_key, new(row.quest_value, row.costtype, row.costcount)));
        Add(tables.teamBattleConfig?.Values, static row => (row.teambattlekey, new(row.tb_value)));
        // Text is passed by name so that the price keeps its defaults, an empty type and 0.
        Add(tables.znChallengeConfigData?.Values, static row => (row.znc_key, new(row.znc_value, Text: row.znc_string)));
        Add(tables.churrosConfigData?.Values, static row => (row.fc_key, Read(row.fc_value)));
        Add(tables.bubbleConfigData, static row => (row.bb_key, new(row.bb_value)));
        Add(tables.gachaConfigData?.Values, static row => (row.gacha_key, Read(row.gacha_code)));

        AddTexts(tables.seasonEventData, static row => (row.eventcode, row.se_key, row.se_value));
        AddTexts(tables.azEventData, static row => (row.eventcode, row.az_key, row.az_value));
        AddTexts(tables.zgEventData, static row => (row.eventcode, row.zg_key, row.zg_value));
        AddTexts(tables.waveEventData, static row => (row.eventcode, row.we_key, row.we_value));
        AddTexts(tables.wave2EventData, static row => (row.eventcode, row.we2_key, row.we2_value));
        AddTexts(tables.waveDecoEventData, static row => (row.eventcode, row.wed_key, row.wed_value));
        AddTexts(tables.cheerUpEventData, static row => (row.eventcode, row.cu_key, row.cu_value));
        AddTexts(tables.teamBattleEvent, static row => (row.eventcode, row.tb_key, row.tb_value));
        AddTexts(tables.miniGameEventData, static row => (row.eventcode, row.mg_key, row.mg_value));
        AddTexts(tables.churrosEventData, static row => (row.eventcode, row.fc_key, row.fc_value));
    }

    /// <summary>
    /// A missing key throws, so it can't be mistaken for a value of 0.
    /// </summary>
    public Setting this[string key] =>
        settings.TryGetValue(key, out var setting) ? setting : throw new KeyNotFoundException($"no table has the setting {key}");

    /// <summary>
    /// Gives 0 for a setting that Read couldn't parse as a whole number; what it says is then only
    /// in Text.
    /// </summary>
    public int Value(string key) => this[key].Value;

    /// <summary>The row of a number from 1 on; above the last one, the last one.</summary>
    public Setting Numbered(string keyStart, int number, int last = 10, string keyEnd = "") =>
        this[$"{keyStart}{Math.Min(number, last):00}{keyEnd}"];

    /// <summary>What the tables say of an event, such as "EV_WAVE_01", under a key, such as "WE_ATLAS".</summary>
    public string EventText(string eventCode, string key) =>
        FindEventText(eventCode, key) ?? throw new KeyNotFoundException($"{eventCode} has no {key}");

    /// <summary>The same for what an event may lack.</summary>
    public string? FindEventText(string eventCode, string key) => eventTexts.GetValueOrDefault((eventCode, key));

    /// <summary>A value that may be a number or a text.</summary>
    static Setting Read(string? text) =>
        new(int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : 0, Text: text ?? "");

    /// <summary>
    /// TryAdd leaves an earlier entry in place and doesn't throw on a repeated key, but a null key
    /// does throw.
    /// </summary>
    void Add<T>(IEnumerable<T>? rows, Func<T, (string Key, Setting Setting)> read)
    {
        foreach (var (key, setting) in (rows ?? []).Select(read))
            settings.TryAdd(key, setting);
    }

    /// <summary>
    /// Here too the first row wins. A null text is stored as it is, and FindEventText then answers
    /// as if the entry were missing.
    /// </summary>
    void AddTexts<T>(IEnumerable<T>? rows, Func<T, (string Event, string Key, string Text)> read)
    {
        foreach (var (code, key, text) in (rows ?? []).Select(read))
            eventTexts.TryAdd((code, key), text);
    }
}
