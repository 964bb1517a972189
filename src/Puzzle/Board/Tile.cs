namespace Zuno.Puzzle;

/// <summary>The tile of a cell: what it does to blocks and what it makes.</summary>
public sealed class Tile(Stage stage, CellInfo cell)
{
    public CellInfo Cell => cell;

    /// <summary>The stage file's code that the tile looks like.</summary>
    public TileType code = TileType.NormalTile;

    /// <summary>The kind as far as the looks know it: pipes, towers, generators, crystals and black holes.</summary>
    public EN_TILE tileType = EN_TILE.NA;

    /// <summary>The cap that a pipe gives to a passing block, and its level.</summary>
    public EN_TILE_PIPE_OPT tilePipeOpt;
    public int pipeHP;

    /// <summary>The hits that a generator still needs: 3, 2, 1.</summary>
    public int generatorStat = -1;

    /// <summary>The blocks of one firing.</summary>
    public int generatorCreateCount = -1;

    /// <summary>The generator fires in the next generation step.</summary>
    public bool b_OperationGeneration;

    /// <summary>The block shown on the tile: a generator's next one, a fire-cracker tower's cracker.</summary>
    public Block? blockChild;

    /// <summary>What the screen keeps for this tile.</summary>
    public object? Picture;

    public bool isGenerationTile => tileType is >= EN_TILE.GENERATOR1 and <= EN_TILE.GENERATOR3;

    public bool IsTowerTile => isGenerationTile || tileType is EN_TILE.THUNDERTOWER or EN_TILE.FCRACKERTOWER;

    /// <summary>Gives the tile the look of a stage file code, and what that code hands to passing blocks.</summary>
    public void setSprite(TileType newCode)
    {
        code = newCode;
        tileType = newCode switch
        {
            TileType.CrystalTile => EN_TILE.CRYSTAL,
            TileType.BlackHole => EN_TILE.BLACKHOLE,
            TileType.ThunderTower => EN_TILE.THUNDERTOWER,
            TileType.FCrackerTower => EN_TILE.FCRACKERTOWER,
            _ => PipeCode.IsPipe(newCode) ? PipeCode.Kind(newCode) : tileType,
        };
        if (PipeCode.IsPipe(newCode))
            (tilePipeOpt, pipeHP) = PipeCode.Cap(newCode);
        stage.View.TileChanged(this);
    }

    public void ChangeGeneratorAnimation(int hitsNeeded)
    {
        generatorStat = hitsNeeded;
        stage.View.TileChanged(this);
    }
}
