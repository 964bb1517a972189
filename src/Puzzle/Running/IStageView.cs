namespace Zuno.Puzzle;

/// <summary>What is to be seen or heard of a running stage. Rules never wait for it; every call may be left out.</summary>
public interface IStageView : ITurnView, IGimmickView, IBonusView
{
    /// <summary>A sound or an effect that belongs to no block, by its name.</summary>
    void Sound(string name, float delay = 0) { }

    void Effect(string name, CellPos at) { }

    /// <summary>A line for the log of those who test stages.</summary>
    void Logged(string text) { }

    /// <summary>The tile shows another code or another generator state.</summary>
    void TileChanged(Tile tile) { }

    /// <summary>The block has a new kind: at its creation, and when it turns into something else.</summary>
    void BlockChanged(Block block, bool withSound) { }

    void BlockPlaced(Block block, CellPos at) { }

    void BlockMoved(Block block, CellPos to, float seconds, bool moveAnim, bool changeDepth) { }

    /// <summary>A new block comes in from the edge of the board.</summary>
    void BlockSupplied(Block block, CellPos to, float seconds, bool firm) { }

    /// <summary>A block goes through pipes. The list is reused after the call.</summary>
    void BlockPassing(Block block, CellPos to, EN_TILE pipe, List<CellInfo> pipes) { }

    /// <param name="queued">Starts only when the clip that plays now is over.</param>
    void BlockAnimated(Block block, BlockAnimationState state, bool queued) { }

    void BlockSettled(Block block) { }

    void BlockDamaged(Block block, int damage) { }

    /// <summary>The count shown on a black hole or a regenerating iron block changed.</summary>
    void BlockCounted(Block block) { }

    void BlockRegenerated(Block block) { }

    void BubbleSqueezed(Block bubble) { }

    /// <summary>The block carries another cap, or none.</summary>
    void CapChanged(Block block, bool withSound) { }

    void CapDamaged(Block block, BlockCap before) { }

    void BlockGone(Block block) { }

    /// <summary>A lamp was lit, was hit or went out.</summary>
    void LampChanged(Lamp lamp) { }

    void UfoArrived(UFOInfo ufo) { }

    void UfoMoved(UFOInfo ufo, int fromRow) { }

    void UfoHit(UFOInfo ufo) { }

    /// <summary>The current or the next piece, or the item in use, changed.</summary>
    void PiecesChanged(ShapeManager pieces) { }

    /// <summary>The drawn route changed; with no cell it ended.</summary>
    void RouteChanged(Drawing drawing) { }
}

/// <summary>The view of a stage that nobody looks at.</summary>
public sealed class NoView : IStageView
{
    public static readonly NoView Instance = new();
}
