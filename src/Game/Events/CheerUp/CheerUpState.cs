using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the scene of the cheer-up, its rounds and its tour keep for one another.</summary>
sealed class CheerUpState
{
    /// <summary>The part of the tour that was told last; empty before it begins.</summary>
    public string m_cheerUpTutoGroup = "";
    public string m_cheerUpEventCode = "E_CU_001";
    /// <summary>The letters of the captain's family.</summary>
    public string m_cheerLeaderType = "";

    // The round under way
    public int m_cheerUpCurRound;
    /// <summary>Of the set without this round, and the best of all sets.</summary>
    public int m_cheerUpLastScore, m_cheerUpBestScore;
    public int m_cheerUpMaskCount;
    /// <summary>Gifts that the player had taken for passing the rival when the round began.</summary>
    public int m_cheerUpCurRival;
    public List<CheerUpRoundChar>? m_cheerUpRoundCharList;

    public static CheerUpState Now => World.Current.State<CheerUpState>();
}
