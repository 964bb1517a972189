/*
 * Applies a tile code to a board cell, setting its kind, subtype, layers and state and the look of
 * its tile. Control enters at setTile, which first stores block entries for triggers and
 * generators and empties holes, then sends a cell that still has a tile to the pipe or the special
 * branch. Both finish with Tile.setSprite, which notifies the view, so the cell's fields are
 * filled in before that call.
 */
namespace Zuno.Puzzle;

/// <summary>Turns cells into what the tile codes of a stage file tell.</summary>
public sealed class TileSetup(Stage stage)
{
    /// <summary>Sets a cell up from a tile code. Trigger and generator tiles remember the block entry of their cell in the file.</summary>
    public void setTile(CellInfo cell, TileType code, int fileY)
    {
        switch (code)
        {
            case TileType.EmptyTile:
                makeEmptyTile(cell);
                break;
            case TileType.TriggerFall:
                stage.triggers.mTriggerFalls[cell.Pos] = FileEntry(cell.x, fileY);
                break;
            case TileType.TriggerFirm:
                stage.triggers.mTriggerFirms[cell.Pos] = FileEntry(cell.x, fileY);
                break;
            case >= TileType.Generator1 and <= TileType.Generator3:
                stage.generators.mGeneration[cell.Pos] = FileEntry(cell.x, fileY);
                break;
        }
        // A hole has just lost its tile and ends here; trigger and generator entries are stored by
        // now, even for a cell without a tile.
        if (cell.tile is not { } tile)
            return;
        if (PipeCode.IsPipe(code))
            makePassingTile(cell, tile, code);
        else
            SetSpecialTile(cell, tile, code);
    }

    static void makePassingTile(CellInfo cell, Tile tile, TileType code)
    {
        cell.tileKind = PipeCode.Kind(code);
        cell.subType = PipeCode.SubType(code);
        // Falls takes a cell for a pipe only if its layer is negative and its kind lies in the
        // pipe range, so both must be set.
        cell.layer = -1;
        cell.dolStat = EN_DSTAT.NA;
        tile.setSprite(code);
    }

    /// <summary>A hole: what lay there is gone.</summary>
    public void makeEmptyTile(CellInfo cell)
    {
        stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.NONE);
        cell.tile = null;
        cell.tileKind = EN_TILE.NA;
        // The setter also lowers board.fallingCount when the cell was still in FALL.
        cell.dolStat = EN_DSTAT.NA;
        cell.layer = 0;
    }

    void SetSpecialTile(CellInfo cell, Tile tile, TileType code)
    {
        switch (code)
        {
            case TileType.Layer2Tile:
                (cell.tileKind, cell.layer) = (EN_TILE.NORMAL_LAYER2, 2);
                break;
            case TileType.Layer3Tile:
                (cell.tileKind, cell.layer) = (EN_TILE.NORMAL_LAYER3, 3);
                break;
            case TileType.CrystalTile:
                (cell.subType, cell.drawAble) = (EN_SUB.CRYSTAL, false);
                break;
            case >= TileType.ConveyUpTile and <= TileType.ConveyRightTile:
                (cell.tileKind, cell.subType) = (EnumConverter.dataToBlk(code), EN_SUB.CNVY_FWD);
                stage.board.flagConvey = true;
                break;
            case TileType.StopTile:
                (cell.tileKind, cell.subType) = (EN_TILE.CONVEYSTOP, EN_SUB.CNVY_STOP);
                stage.board.flagConvey = true;
                break;
            case TileType.TriggerFall or TileType.TriggerFirm:
                (cell.tileKind, cell.subType) = (EnumConverter.dataToBlk(code), EN_SUB.TRIGGER);
                break;
            case TileType.BlackHole:
                cell.subType = EN_SUB.BLACKHOLE;
                break;
            case >= TileType.Generator1 and <= TileType.Generator3:
                cell.dolStat = EN_DSTAT.NA;
                // For generator codes setSprite keeps the tileType it finds, so it is assigned
                // here; otherwise isGenerationTile would stay false.
                cell.tileKind = tile.tileType = EnumConverter.dataToBlk(code);
                tile.generatorStat = 3;
                // Counted from the first generator code: Generator1 gives 1 block a firing, a code
                // two higher gives 3.
                tile.generatorCreateCount = code - TileType.Generator1 + 1;
                break;
            case TileType.ThunderTower or TileType.FCrackerTower:
                cell.dolStat = EN_DSTAT.NA;
                cell.tileKind = code == TileType.ThunderTower ? EN_TILE.THUNDERTOWER : EN_TILE.FCRACKERTOWER;
                cell.drawAble = false;
                break;
            // Codes without a case, such as NormalTile, leave cell and sprite untouched and send
            // the view nothing.
            default:
                return;
        }
        tile.setSprite(code);
    }

    /// <summary>
    /// Takes the row as the file counts it, not cell.y. The grade is read first because converting
    /// the block code needs it too.
    /// </summary>
    GenInfo FileEntry(int x, int fileY)
    {
        var level = stage.levelData;
        var grade = level.blockGrade(x, fileY);
        return GenInfo.FromFile(
            EnumConverter.FileDataToBlock(level.blockType(x, fileY), grade), grade,
            (BlockOpt)level.blockOption(x, fileY), (BlockCap)level.blockCapsule(x, fileY), stage.start.ClearedBefore);
    }
}
