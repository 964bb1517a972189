using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What both events with waves tell their stages. The one that was opened last has set it.</summary>
sealed class WaveState
{
    /// <summary>The letters of the friend who waits in the wave.</summary>
    public string waveCharType = "";
    /// <summary>How often half an hour without hearts was bought, and how often it can be.</summary>
    public int waveInfinityHeartCount, waveInfinityHeartMax;

    public static WaveState Now => World.Current.State<WaveState>();
}
