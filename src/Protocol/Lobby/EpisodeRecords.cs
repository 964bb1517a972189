namespace Zuno.Protocol;

/// <summary>The stars of an episode.</summary>
public class EpisodeData
{
    public int episode, star;
}

/// <summary>The rewards for reaching a stage.</summary>
public class EpisodeReward
{
    public int episode, stage;
    public List<EventReward>? rewards;
}

/// <summary>A stage of the episode map.</summary>
public class StageData
{
    public int stage, star;
    public List<StageFriendData>? friends;
    public EventReward? eventReward;
}

/// <summary>A friend who stands at a stage.</summary>
public class StageFriendData
{
    public int userId, userType;
    public string snsId = "", userName = "", curCharCode = "";
}

/// <summary>A row of the stage list.</summary>
public class StageListData
{
    public int stage, star;
    /// <summary>The decoration of this stage has been received.</summary>
    public bool decoFlag;
}
