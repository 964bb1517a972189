namespace Zuno.Puzzle;

/// <summary>How many event boxes may appear in one play of a stage: new stages get the most, old episodes the fewest.</summary>
public sealed class DropLimits
{
    readonly Stage stage;
    readonly BoxDrops drops;

    internal DropLimits(Stage stage)
    {
        this.stage = stage;
        drops = stage.start.Drops;
        if (drops.KeyBoxes)
            maxKeyBlockCount = MaxKeyCount();
        if (!GetChurrosGenState())
            return;
        churrosGen = true;
        displayMaxChurrosCount = (int)Config("FC_CHURROS_BLOCK_MAX");
        createChurrosRatio = Config("FC_CHURROS_BLOCK_RATIO");
        createMaxChurrosCount = (int)Config(
            IsNewStage || drops.SpecialQuest || stage.start.EventType == INGAME_EVENT_TYPE.AZIT ? "FC_NEW_STAGE_MAXCOUNT"
            : drops.EpisodesBehind == 0 ? "FC_NOW_EPISODE_MAXCOUNT" : "FC_BEFORE_EPISODE_MAXCOUNT");
    }

    public int maxKeyBlockCount { get; }

    public bool churrosGen { get; }

    /// <summary>The most churros in the play, and on the board at one time.</summary>
    public int createMaxChurrosCount { get; }
    public int displayMaxChurrosCount { get; }

    /// <summary>The chance of one after each burst.</summary>
    public float createChurrosRatio { get; }

    bool IsNewStage => !stage.start.ClearedBefore;

    int MaxKeyCount()
    {
        if (drops.TestPlay || stage.start.IsTimed)
            return 2;
        if (IsNewStage || stage.start.EventType == INGAME_EVENT_TYPE.SEASON)
            return stage.Random.Next(1, 3);
        return drops.EpisodesBehind switch { 0 => 1, 1 => stage.Random.Next(2), _ => 0 };
    }

    bool GetChurrosGenState() => drops.Churros != null && !stage.start.IsTimed
        && (stage.start.EventType != INGAME_EVENT_TYPE.NONE || drops.FurthestStage + 1 >= Config("FC_CONDITION_STAGE"));

    float Config(string name) => drops.Churros!.GetValueOrDefault(name);
}
