using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Generator tiles: the third burst through them shoots blocks into free cells.</summary>
public sealed class Generators(Stage stage)
{
    const int HitsNeeded = 3;
    const float ReloadSeconds = 0.6f;
    const float ChargeSeconds = 0.6f;
    const float ShotSeconds = 0.2f;

    /// <summary>What each generator makes.</summary>
    public readonly Dictionary<CellPos, GenInfo> mGeneration = [];

    /// <summary>The generators that the burst under way went through.</summary>
    public readonly CellList mBurstGenerations = new();

    /// <summary>Chooses and shows the first block of every generator.</summary>
    public void SetGenerationBlockType()
    {
        foreach (var (pos, entry) in mGeneration)
            ChooseNext(stage.board.cells[pos].tile!, entry);
    }

    public void CheckGenerationBurst(int x, int y)
    {
        if (stage.board.cells[x, y].tileKind is >= EN_TILE.GENERATOR1 and <= EN_TILE.GENERATOR3)
            mBurstGenerations.Add(new CellPos(x, y));
    }

    /// <summary>Every generator that was hit needs one hit less; the last one makes it fire.</summary>
    public void ProcessGenerationEffect()
    {
        for (var i = 0; i < mBurstGenerations.Count; i++)
            GenerationAnimation(stage.board.cells[mBurstGenerations[i]].tile!);
    }

    void GenerationAnimation(Tile tile)
    {
        stage.View.GeneratorHit(tile);
        if (tile.generatorStat > 1)
            tile.ChangeGeneratorAnimation(tile.generatorStat - 1);
        else
            tile.b_OperationGeneration = true;
    }

    /// <summary>Starts every generator that is due. Their blocks appear while the cascade goes on.</summary>
    public IEnumerator<Wait> processGeneration()
    {
        var fired = false;
        foreach (var (pos, entry) in mGeneration)
        {
            var tile = stage.board.cells[pos].tile!;
            if (!tile.b_OperationGeneration)
                continue;
            fired = true;
            tile.generatorStat = HitsNeeded;
            stage.Clock.Start(ProcessBlockCreator(pos, entry.dol, entry.grd, entry.cap, tile.generatorCreateCount));
        }
        if (!fired)
            yield break;
        yield return Wait.Seconds(ReloadSeconds);
        UpdateGenerationBlockType();
    }

    /// <summary>Shoots up to some blocks into free cells. A shot that finds its cell taken is lost.</summary>
    IEnumerator<Wait> ProcessBlockCreator(CellPos from, EN_DOL kind, int grade, BlockCap cap, int count)
    {
        count = Math.Min(stage.finder.GetEmptyBlockCount(), count);
        if (count == 0 || kind == EN_DOL.NONE)
            yield break;
        yield return Wait.Seconds(ChargeSeconds);
        stage.View.Effect("BlockCreationLineBody", from);
        yield return Wait.Seconds(ShotSeconds);
        for (var i = 0; i < count; i++)
        {
            var to = stage.finder.FindRandomEmptyBlockPosition();
            if (to == from || !stage.board.AbleToGen(to.X, to.Y))
                continue;
            stage.View.BlockShot(from, to);
            stage.generation.GenSimpleBlock(to.X, to.Y, kind, grade, cap, firm: true);
            stage.motion.PressBubble(stage.board.getCellInfo(to + CellPos.Down));
        }
    }

    void UpdateGenerationBlockType()
    {
        foreach (var (pos, entry) in mGeneration)
        {
            var tile = stage.board.cells[pos].tile!;
            if (!tile.b_OperationGeneration)
                continue;
            ChooseNext(tile, entry);
            tile.b_OperationGeneration = false;
            tile.ChangeGeneratorAnimation(HitsNeeded);
        }
    }

    /// <summary>Decides what the generator makes next, and shows it on the tile.</summary>
    void ChooseNext(Tile tile, GenInfo entry)
    {
        entry.dol = stage.generation.GetBlockCreationDolKind(entry);
        var cap = entry.dol == EN_DOL.NONE ? BlockCap.None : entry.cap;
        if (tile.blockChild is { } shown)
        {
            shown.setupCapsuleStat(cap);
            shown.setBlockType(entry.dol, entry.grd, b_GenSound: false);
            shown.setupCapsule(b_GenSound: false);
        }
        else
        {
            tile.blockChild = stage.generation.createBlock(entry.dol, cap, entry.grd, playSound: false);
        }
        stage.View.TileChanged(tile);
    }
}
