/*
 * Fills the grid of a stage in passes that build on one another: map cells with plain tiles, then
 * the real tile kinds, belts and supply checks, then the first blocks. Only initializeBoard is
 * public, and it fixes that order, since the block pass reads the tile kinds to decide which
 * entries to skip. Within a row, entries with a random place wait in currentSupply until the fixed
 * ones stand. The level record counts rows from the top, the grid from the bottom.
 */
namespace Zuno.Puzzle;

/// <summary>Builds the board of a stage from its record: tiles, belts, bounds, first blocks.</summary>
public sealed class BoardBuilder(Stage stage)
{
    /// <summary>
    /// Taken from the stage on construction, so its board and level data have to be set by then.
    /// </summary>
    readonly Board board = stage.board;
    readonly Level level = stage.levelData;
    /// <summary>
    /// Entries of the row in work that still need a place, kept under the column they were read
    /// from.
    /// </summary>
    readonly RowBuffer currentSupply = new(stage.board, stage.Random);

    public void initializeBoard()
    {
        PlaceMap();
        setupTiles();
        stage.belts.FindCircuits();
        stage.supplyRows.CheckSupplyBound();
        stage.supplyRows.CheckSupplyColumn();
        setupBlocks();
        board.isInitialized = true;
    }

    /// <summary>Centres the map in the grid and gives its cells plain tiles.</summary>
    void PlaceMap()
    {
        board.mapWidth = level.width;
        board.mapHeight = level.height;
        // Rounds down: with three spare rows, one stays below the map and two above.
        board.mapYUnderIdx = (IngameDefines.ySize - level.height) / 2;
        // The map starts at grid column 0, so it is centred by moving the origin: two spare
        // columns shift it by one gap.
        board.baseX = IngameDefines.pivotX + (IngameDefines.xSize - level.width) * IngameDefines.gap * 0.5f;
        board.baseY = IngameDefines.pivotY;
        // Takes back the height of the empty rows below, so that the lowest map row stands at the
        // pivot.
        if (stage.start.StageType == STAGETYPE.FINALE)
            board.baseY -= IngameDefines.gap * board.mapYUnderIdx;
        for (var i = 0; i < level.height; i++)
        {
            for (var x = 0; x < level.width; x++)
            {
                var cell = board.cells[x, board.mapYUnderIdx + i];
                cell.tile = new Tile(stage, cell);
                cell.tileKind = EN_TILE.NORMAL_LAYER1;
                cell.dolStat = EN_DSTAT.NONE;
            }
        }
    }

    void setupTiles()
    {
        for (var i = 0; i < level.height; i++)
        {
            // Turns the row order around: with a height of 9, i = 0 reads file row 8.
            var fileY = level.height - 1 - i;
            for (var x = 0; x < level.width; x++)
                stage.tiles.setTile(board.cells[x, board.mapYUnderIdx + i], (TileType)level.tileValue(x, fileY), fileY);
        }
        stage.generators.SetGenerationBlockType();
    }

    /// <summary>Makes the first blocks, row by row from the bottom: fixed places, then free ones, then deletions.</summary>
    void setupBlocks()
    {
        for (var i = 0; i < level.height; i++)
        {
            var y = board.mapYUnderIdx + i;
            currentSupply.Clear();
            for (var x = 0; x < level.width; x++)
                MakeFixed(x, y, level.height - 1 - i);
            for (var x = 0; x < level.width; x++)
                MakeAnywhere(x, y);
            // Comes last, so that the blocks of this row are there to be deleted.
            for (var x = 0; x < level.width; x++)
                Delete(x, y);
        }
    }

    void MakeFixed(int x, int y, int fileY)
    {
        var grade = level.blockGrade(x, fileY);
        var kind = EnumConverter.FileDataToBlock(level.blockType(x, fileY), grade);
        if (kind == EN_CNST.NA)
            return;
        // Noted before the tile check, because an entry that makes no block now still tells what
        // the stage holds.
        board.NoteKind(kind);
        if (IgnoreCreateBlock(board.cells[x, y].tileKind))
            return;
        var option = (BlockOpt)level.blockOption(x, fileY);
        if (GenInfo.OptKeepCount(option))
            stage.generation.totalKeepCount++;
        var entry = GenInfo.FromFile(
            kind, grade, option, (BlockCap)level.blockCapsule(x, fileY), stage.start.ClearedBefore);
        // A fixed entry is made at once; one with a random place is kept only if its random
        // options let it through.
        if (!GenInfo.OptRandPosition(option))
            Make(x, y, entry);
        else if (stage.generation.ApplyRandomOptions(entry, out _))
            currentSupply[x] = entry;
    }

    void MakeAnywhere(int x, int y)
    {
        if (currentSupply[x] is not { } entry || IsDeletion(entry.cnst) || SupplyRows.IsSpeed(entry.cnst))
            return;
        currentSupply[x] = null;
        // A vertical group takes a single column here, as only level groups have a width.
        var width = Math.Max(SupplyRows.Group(entry.cnst, EN_CNST.GROUP2), 1);
        var free = currentSupply.FindGroupEmptyPosition(y, width);
        // Without a free place the entry is dropped.
        if (free >= 0)
            Make(free, y, entry);
    }

    void Delete(int x, int y)
    {
        if (currentSupply[x] is not { } entry || !IsDeletion(entry.cnst))
            return;
        var size = Math.Max(SupplyRows.Group(entry.cnst, EN_CNST.DELETE_GROUP2), 1);
        var first = currentSupply.FindDeletePosition(y, size);
        // A negative position means nothing was found, and the loop doesn't run.
        for (var i = 0; first >= 0 && i < size; i++)
            stage.bursts.BurstGem(first + i, y, EN_BSTSQ.NONE);
    }

    /// <summary>Makes the block or the group of an entry; cells that can't take a block are left out.</summary>
    void Make(int x, int y, GenInfo entry)
    {
        // Both sizes are read before the kind is replaced below, which loses the group. A kind
        // outside a range gives 0, later raised to 1: size 3 and height 0 fill three cells side by
        // side.
        var size = SupplyRows.Group(entry.cnst, EN_CNST.GROUP2);
        var height = SupplyRows.Group(entry.cnst, EN_CNST.VERT_GROUP2);
        // Settles the colour once, so that all cells of the group share it.
        if (size + height > 0)
            entry.cnst = EnumConverter.DolToCnst(stage.Colours.CnstToDol(entry.cnst));
        if (entry.cnst == EN_CNST.SPEED_FAST)
            stage.timeMission.incGameSpeed();
        else if (entry.cnst == EN_CNST.SPEED_SLOW)
            stage.timeMission.decGameSpeed();
        else if (!IsDeletion(entry.cnst))
        {
            for (var i = 0; i < Math.Max(size, 1); i++)
            {
                for (var j = 0; j < Math.Max(height, 1); j++)
                    stage.generation.GenCompoundBlock(x + i, y + j, entry, firm: true);
            }
        }
    }

    static bool IsDeletion(EN_CNST kind) =>
        kind == EN_CNST.DELETE || SupplyRows.Group(kind, EN_CNST.DELETE_GROUP2) > 0;

    /// <summary>Tiles that take no first block: the entry of their cell is what they make later.</summary>
    static bool IgnoreCreateBlock(EN_TILE tile) => tile
        is EN_TILE.PASSING_FIRM or EN_TILE.PASSING_FIRM_LEFT or EN_TILE.PASSING_FIRM_RIGHT or EN_TILE.PASSING_FALL
        or EN_TILE.TRIGGER_FALL or EN_TILE.GENERATOR1 or EN_TILE.GENERATOR2 or EN_TILE.GENERATOR3;
}
