namespace Zuno.Protocol;

/// <summary>The stamp event in the lobby.</summary>
public class EventCollectStamp : Timed
{
    public int curPage, completeCount, maxCount;
    public int newTag, stampFlag, completeFlag;
}

/// <summary>A stamp with its quest.</summary>
public class EventStampData
{
    public int csKey, csPage, csLine, csNum;
    public string questCode = "";
    public int curValue;
    /// <summary>0 open, 1 just finished, 2 finished earlier.</summary>
    public int oldCompFlag;
    public int newCompFlag;
}

/// <summary>A line of stamps with a stamp of its own.</summary>
public class EventLineData : EventStampData
{
    public List<EventStampData>? quests;
}

/// <summary>A page of lines with a stamp of its own.</summary>
public class EventPageData : EventStampData
{
    public List<EventLineData>? lines;
}

/// <summary>A stamp quest that counts clicks.</summary>
public class EventClickData
{
    public string csKey = "", questCode = "";
    public int curValue, maxValue;
}

/// <summary>The state of a stamp page; no reply carries it.</summary>
public class EventStampState
{
    public int csPage, compFlag;
}
