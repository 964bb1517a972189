namespace Zuno.ContentBuilder;

/// <summary>Checks that whoever never loses wins the last gift of an event: none lies behind the end of its gauge, and an event that ends with its last stage has enough to fill it.</summary>
public static class GaugeCheck
{
    const int StarsOfStage = 3;

    /// <summary>The events with a gauge: their table, the key that names the gifts (with "_MAX" behind it, it tells what fills the gauge), and where these stand.</summary>
    static readonly (string Events, string Key, string Gifts, string Need)[] gauges =
    [
        ("we_event_data", "WE_STAGE_REWARD", "we_stagereward_data", "we_stage_need"),
        ("zg_event_data", "ZG_BANG_REWARD", "zg_bang_reward_data", "zg_stage_need"),
        ("fc_event_data", "FC_CHURROS_REWARD", "fc_churrosreward_data", "fc_churros_need"),
        ("se_event_data", "SE_STAR_REWARD", "se_starreward_data", "se_star_need"),
        ("az_event_data", "AZ_LIKE_REWARD", "az_like_reward_data", "az_stage_need"),
    ];

    public static void Run(ContentBuild build, IEnumerable<TableFile> tables)
    {
        var all = tables.ToDictionary(static table => table.Name);
        var seasonStars = StarsOfStage * int.Parse(all["se_config_data"].Rows.Find(static row => row.Cells[0] == "SE_STAGE_MAX").Cells[1]);
        foreach (var (events, key, giftTable, need) in gauges)
        {
            var gifts = all[giftTable];
            var needs = gifts.Column(need);
            // A row is an event, a key and its value.
            foreach (var settings in all[events].Rows.GroupBy(static row => row.Cells[0]))
            {
                var full = settings.First(row => row.Cells[1] == key + "_MAX");
                var list = settings.First(row => row.Cells[1] == key).Cells[2];
                var most = int.Parse(full.Cells[2]);
                foreach (var gift in gifts.Rows.Where(row => row.Cells[0] == list && int.Parse(row.Cells[needs]) > most))
                    build.Mistake(gift.File, gift.Line, $"this gift lies behind the end of the gauge of {settings.Key}");
                // The others go on as long as one plays.
                int? there = key switch
                {
                    "WE_STAGE_REWARD" => settings.Where(static row => row.Cells[1].StartsWith("WE_MAP_", StringComparison.Ordinal)).Sum(static row => row.Cells[2].Split(',').Length),
                    "SE_STAR_REWARD" => seasonStars,
                    _ => null,
                };
                if (most > there)
                    build.Mistake(full.File, full.Line, $"the gauge of {settings.Key} asks for {most}, and the event has {there}");
            }
        }
    }
}
