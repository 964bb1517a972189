namespace Zuno.Game;

/// <summary>A character for a cheer-up round, with what it adds to the score, in percent.</summary>
public sealed class CheerUpRoundChar
{
    /// <summary>0 when it has no round.</summary>
    public int roundNo;
    public int level, breakCount;
    public string charCode = "";
    public float totalPercent, charPercent, costumPercent, episodePercent;
}
