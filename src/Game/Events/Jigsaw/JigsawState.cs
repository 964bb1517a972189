using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the scene of the jigsaw keeps for its waves, and for the way back from them.</summary>
sealed class JigsawState
{
    /// <summary>The wave that is played.</summary>
    public Wave2StageInfo? wave2StageInfo;
    public bool wave2IsAllClear;
    /// <summary>The waves that are done, and those that were at the visit before. Their difference tells of a new piece.</summary>
    public int wave2ClearWaveOrder = -1, wave2PrevClearWaveOrder;

    public static JigsawState Now => World.Current.State<JigsawState>();
}
