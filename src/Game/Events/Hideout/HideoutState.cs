using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How far the player has climbed in the hideout, for its stages.</summary>
sealed class HideoutState
{
    public int cur_AzitDay = -1;
    /// <summary>The floor to play next.</summary>
    public AzitStage? curAzitStage;

    public static HideoutState Now => World.Current.State<HideoutState>();
}
