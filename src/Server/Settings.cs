using System.Globalization;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>A named value of the tables and, for some, a price.</summary>
readonly record struct Setting(int Value, string CostType, int CostCount);

/// <summary>The named values, prices and event settings of all modes, by key.</summary>
sealed class Settings
{
    readonly Dictionary<string, Setting> settings = [];
    readonly Dictionary<(string Event, string Key), string> eventTexts = [];

    public Settings(MasterTables tables)
    {
        foreach (var row in tables.startTable.Values)
            if (int.TryParse(row.startvalue, CultureInfo.InvariantCulture, out int value))
                settings.Add(row.startkey, new(value, "", 0));
        foreach (var row in tables.nrStageData.Values)
            Add(row.nr_key, row.nr_value, row.costtype, row.costcount);
        foreach (var row in tables.seasonConfigData)
            Add(row.se_key, row.se_value, row.costtype, row.costcount);
        foreach (var row in tables.azConfigData)
            Add(row.az_key, row.az_value, row.costtype, row.costcount);
        foreach (var row in tables.zgConfigData)
            Add(row.zg_key, row.zg_value, row.costtype, row.costcount);
        foreach (var row in tables.waveConfigData)
            Add(row.we_key, row.we_value, row.costtype, row.costcount);
        foreach (var row in tables.wave2ConfigData.Values)
            Add(row.we2_key, row.we2_value, row.costtype, row.costcount);
        foreach (var row in tables.waveDecoConfigData.Values)
            Add(row.wed_key, row.wed_value, row.costtype, row.costcount);
        foreach (var row in tables.cheerUpConfigData.Values)
            Add(row.cu_key, row.cu_value, row.costtype, row.costcount);
        foreach (var row in tables.teamBattleConfig.Values)
            Add(row.teambattlekey, row.tb_value, "", 0);
        foreach (var row in tables.questConfigData)
            Add(row.quest_key, row.quest_value, row.costtype, row.costcount);

        foreach (var row in tables.seasonEventData)
            eventTexts.Add((row.eventcode, row.se_key), row.se_value);
        foreach (var row in tables.azEventData)
            eventTexts.Add((row.eventcode, row.az_key), row.az_value);
        foreach (var row in tables.zgEventData)
            eventTexts.Add((row.eventcode, row.zg_key), row.zg_value);
        foreach (var row in tables.waveEventData)
            eventTexts.Add((row.eventcode, row.we_key), row.we_value);
        foreach (var row in tables.wave2EventData)
            eventTexts.Add((row.eventcode, row.we2_key), row.we2_value);
        foreach (var row in tables.waveDecoEventData)
            eventTexts.Add((row.eventcode, row.wed_key), row.wed_value);
        foreach (var row in tables.cheerUpEventData)
            eventTexts.Add((row.eventcode, row.cu_key), row.cu_value);
        foreach (var row in tables.teamBattleEvent)
            eventTexts.Add((row.eventcode, row.tb_key), row.tb_value);
    }

    public Setting this[string key] =>
        settings.TryGetValue(key, out var setting) ? setting : throw new KeyNotFoundException($"no table has the setting {key}");

    public int Value(string key) => this[key].Value;

    /// <summary>The row of a number from 1 on; above the last one, the last one.</summary>
    public Setting Numbered(string keyStart, int number, int last = 10, string keyEnd = "") =>
        this[$"{keyStart}{Math.Min(number, last):00}{keyEnd}"];

    public string EventText(string eventCode, string key) =>
        eventTexts.TryGetValue((eventCode, key), out string? text) ? text : throw new KeyNotFoundException($"{eventCode} has no {key}");

    void Add(string key, int value, string costType, int costCount) => settings.Add(key, new(value, costType, costCount));
}
