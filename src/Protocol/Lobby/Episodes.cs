namespace Zuno.Protocol;

/// <summary>Opens the next episode.</summary>
public class ToS_episodeopen : ToS_UBase;

public class ToC_episodeopen : ToC_UBase
{
    public int maxEpisode, maxStage;
}

/// <summary>Asks for the stars of every episode.</summary>
public class ToS_episodemap : ToS_UBase;

public class ToC_episodemap : ToC_UBase
{
    public List<EpisodeData>? episodes;
}

/// <summary>Asks for all stages with their stars and decoration flags.</summary>
public class ToS_stagelist : ToS_UBase;

public class ToC_stagelist : ToC_UBase
{
    public List<StageListData>? stageList;
}

/// <summary>Takes the reward of a speech bubble.</summary>
public class ToS_bbreward : ToS_UBase
{
    public string bb_condition_key = "", bb_charCode = "";
}

public class ToC_bbreward : ToC_UBase
{
    public List<EventReward>? rewards;
}
