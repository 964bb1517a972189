namespace Zuno.Server;

/// <summary>The collections that help with a room makeover; empty for none.</summary>
sealed class MakeoverSlots
{
    /// <summary>The set that brings more turns.</summary>
    public string Turns { get; set; } = "";

    /// <summary>The set that brings more points for each line.</summary>
    public string Points { get; set; } = "";
}
