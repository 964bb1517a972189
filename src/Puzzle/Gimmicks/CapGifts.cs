using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Snowballs and chain bunches give caps to other blocks when they burst.</summary>
public sealed class CapGifts(Stage stage)
{
    const int Caps = 2;
    const float ShotSeconds = 0.4f;
    const float ChainSeconds = 0.45f;
    const float GiftSeconds = 0.45f;
    const float ChainGiftSeconds = 0.5f;

    readonly List<Block> candidates = new(IngameDefines.xSize * IngameDefines.ySize);

    /// <summary>The snowballs and chain bunches of the cycle.</summary>
    public readonly List<CellPos> list_SnowBallPos = [], list_ChainBunchPos = [];

    /// <summary>Caps are on their way; the board doesn't move meanwhile.</summary>
    public bool b_processGiveCapsule { get; private set; }

    public IEnumerator<Wait> processGiveAllCapsuleStat()
    {
        var chains = list_ChainBunchPos.Count > 0;
        if (!chains && list_SnowBallPos.Count == 0)
            yield break;
        b_processGiveCapsule = true;
        foreach (var from in list_SnowBallPos)
            GiveCapsuleStat(BlockCap.IceCap2, from);
        foreach (var from in list_ChainBunchPos)
            GiveCapsuleStat(BlockCap.ChainCap2, from);
        list_SnowBallPos.Clear();
        list_ChainBunchPos.Clear();
        yield return Wait.Seconds(GiftSeconds);
        if (chains)
            yield return Wait.Seconds(ChainGiftSeconds);
        b_processGiveCapsule = false;
    }

    /// <summary>Caps random blocks that have none. The cap counts at once and shows when its shot arrives.</summary>
    void GiveCapsuleStat(BlockCap cap, CellPos from)
    {
        candidates.Clear();
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (stage.board.getBlock(x, y) is { isBlockDelayBursting: false, isCapsulaState: false } block)
                    candidates.Add(block);
            }
        }
        for (var i = 0; i < Caps && candidates.Count > 0; i++)
        {
            var chosen = stage.Random.Next(candidates.Count);
            var block = candidates[chosen];
            candidates.RemoveAt(chosen);
            block.setupCapsuleStat(cap);
            stage.View.CapShot(cap, from, block.Cell!.Pos, ShotSeconds);
            stage.Clock.Start(cap == BlockCap.IceCap2 ? Cor_Freeze(block) : Cor_Chain(block));
        }
    }

    IEnumerator<Wait> Cor_Freeze(Block block)
    {
        yield return Wait.Seconds(ShotSeconds);
        if (block.Cell is not { } cell)
            yield break;
        stage.View.Sound("block_snowball_dim");
        stage.View.Effect("IceDbCreate_dim", cell.Pos);
        block.setupCapsule(b_GenSound: true);
    }

    /// <summary>A chain holds its block where it is, in the air too.</summary>
    IEnumerator<Wait> Cor_Chain(Block block)
    {
        yield return Wait.Seconds(ShotSeconds);
        if (block.Cell is not { } target)
            yield break;
        stage.View.Sound("blobk_chainbunch_dim");
        stage.View.Effect("Particle_chainbunch_dim", target.Pos);
        yield return Wait.Seconds(ChainSeconds);
        if (block is not { chainStat: > 0, Cell: { } cell })
            yield break;
        block.setupCapsule(b_GenSound: true);
        block.ignoreFirm = false;
        cell.stuck = true;
        cell.dolStat = EN_DSTAT.FIRM;
        block.SetFirm(FirmType.firm);
    }
}
