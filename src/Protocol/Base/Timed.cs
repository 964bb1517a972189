using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>What runs out: the seconds that were left when it was told, and when that was.</summary>
public abstract class Timed
{
    /// <summary>Below 0 after the end.</summary>
    public long rmnTime;
    /// <summary>Unix time. Filled by the client when the record arrives.</summary>
    [JsonIgnore] public long packetTime;
}

/// <summary>A run of an event that comes again and again.</summary>
public abstract class TimedEvent : Timed
{
    /// <summary>Such as "EV_WAVE_01".</summary>
    public string eventCode = "";
}
