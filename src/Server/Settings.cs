using System.Globalization;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>A named value of the tables and, for some, a price.</summary>
readonly record struct Setting(int Value, string CostType, int CostCount);

/// <summary>The named values and prices of all modes and events, by key.</summary>
sealed class Settings
{
    readonly Dictionary<string, Setting> settings = [];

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
    }

    public Setting this[string key] =>
        settings.TryGetValue(key, out var setting) ? setting : throw new KeyNotFoundException($"no table has the setting {key}");

    public int Value(string key) => this[key].Value;

    /// <summary>A price that rises with each time, up to its last row.</summary>
    /// <param name="time">Counts from 1.</param>
    public Setting Price(string keyPrefix, int time, int last = 10) => this[$"{keyPrefix}{Math.Min(time, last):00}"];

    void Add(string key, int value, string costType, int costCount) => settings.Add(key, new(value, costType, costCount));
}
