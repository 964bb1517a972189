using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the popup of the room makeover hands to its stages.</summary>
sealed class MakeoverState
{
    /// <summary>The wave that is played.</summary>
    public int waveDecoOrder;
    /// <summary>Turns for the first stage, and points for each row; the collections in the slots add to both.</summary>
    public int waveDecoIngamePlusTurnCount;
    public float waveDecoIngameActivePoint;
    public string m_wedCollectionSlot1 = "", m_wedCollectionSlot2 = "";

    public static MakeoverState Now => World.Current.State<MakeoverState>();
}
