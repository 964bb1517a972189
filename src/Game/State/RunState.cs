using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the stages of a run hand on to one another. It begins and ends with the <see cref="PlayState"/> of the run.</summary>
public sealed class RunState
{
    /// <summary>The stage that is played now, and how many the run has.</summary>
    public WaveStage? waveStage;
    public int waveStageCount = -1;

    // Won in all of them so far
    public int waveAllCoin, waveMysteryBox;

    /// <summary>The hearts that it costs.</summary>
    public int waveAvailableHeartCount = -1;

    /// <summary>Turns that the stage before left.</summary>
    public int carriedTurns;
    /// <summary>Points that the stage before left in the gauge of the room makeover.</summary>
    public float waveDecoIngameTotalPoint;

    public static RunState Now => World.Current.State<RunState>();
}
