using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>The cells of a stage, and what can be asked about single ones. Building, generating, falling, belts and searches have classes of their own.</summary>
public sealed class Board
{
    public const int xMax = IngameDefines.xSize - 1;
    public const int yMax = IngameDefines.ySize - 1;

    /// <summary>Cheer-up boards stand lower on the screen.</summary>
    const float CheerUpShift = 80;

    readonly Stage stage;
    readonly float shiftY;

    public readonly CellGrid<CellInfo> cells;

    public int mapWidth, mapHeight;

    /// <summary>Empty grid rows below the map.</summary>
    public int mapYUnderIdx;

    /// <summary>The rows and columns that have any tile.</summary>
    public int validTop = yMax, validBtm, validLeft, validRight = xMax;

    /// <summary>The columns in which a random place in a supply row may start.</summary>
    public int randMin, randMax;

    /// <summary>The position of the lower left cell.</summary>
    public float baseX, baseY;

    /// <summary>The cells whose block is moving.</summary>
    public int fallingCount;

    /// <summary>Grows whenever a cell gets free or taken, or is opened for drawing: what was found out about the free cells holds until then.</summary>
    public int changes;

    /// <summary>What the stage holds: belts, moving and eating bacteria, black holes, regenerating iron.</summary>
    public bool flagConvey, flagMoving, flagEating, flagBlackholeBlock, flagRegenBlock;

    /// <summary>Something moves by itself between turns.</summary>
    public bool hasMovingObj;

    /// <summary>The next id of a drawn piece or a generated group, and the next one of a cell released by itself.</summary>
    public int statGenID = 50;
    int tempDolId = -1;

    /// <summary>False while the board is built: blocks appear without a sound.</summary>
    public bool isInitialized;

    internal Board(Stage stage)
    {
        this.stage = stage;
        shiftY = stage.start.EventType == INGAME_EVENT_TYPE.CHEERUP ? CheerUpShift : 0;
        cells = new CellGrid<CellInfo>((x, y) => new CellInfo(this, x, y));
    }

    public bool anyBlockFalling => fallingCount > 0;

    /// <summary>An id for one cell: negative, and never the same twice.</summary>
    public int NextTempId() => tempDolId--;

    public static bool ValidIndex(int x, int y) => (uint)x <= xMax && (uint)y <= yMax;

    public static bool ValidIndex(CellPos pos) => ValidIndex(pos.X, pos.Y);

    /// <summary>The centre of a cell; halves give points between cells.</summary>
    public Vector2 idxToPosition(float x, float y) =>
        new(baseX + IngameDefines.gap * x, baseY + IngameDefines.gap * y - shiftY);

    public Vector2 idxToPosition(CellPos pos) => idxToPosition(pos.X, pos.Y);

    public CellPos positionToIdx(Vector2 position) => new(
        (int)(position.X - baseX + IngameDefines.halfGap) / (int)IngameDefines.gap,
        (int)(position.Y - baseY + IngameDefines.halfGap + shiftY) / (int)IngameDefines.gap);

    public bool BigKingHammerValidIndex(CellPos pos) =>
        pos.X >= validLeft && pos.X <= validRight && pos.Y >= validBtm && pos.Y <= validTop;

    /// <summary>A hole in the map; off the board counts as one.</summary>
    public bool isEmptyCell(int x, int y) => !ValidIndex(x, y) || cells[x, y].tile == null;

    /// <summary>The first and the last column of a row that have a tile; -1 when none has.</summary>
    public void checkStartEndX(int y, out int startX, out int endX)
    {
        startX = endX = -1;
        for (var x = 0; x <= xMax; x++)
        {
            if (isEmptyCell(x, y))
                continue;
            if (startX < 0)
                startX = x;
            endX = x;
        }
    }

    public CellInfo? getCellInfo(int x, int y) => ValidIndex(x, y) ? cells[x, y] : null;

    public CellInfo? getCellInfo(CellPos pos) => getCellInfo(pos.X, pos.Y);

    public Block? getBlock(int x, int y) => getCellInfo(x, y)?.block;

    public Tile? getTile(int x, int y) => getCellInfo(x, y)?.tile;

    public bool AbleToTarget(int x, int y) => ValidIndex(x, y) && cells[x, y].dolStat == EN_DSTAT.NONE;

    /// <summary>A block may be generated here.</summary>
    public bool AbleToGen(int x, int y) =>
        ValidIndex(x, y) && cells[x, y] is { dolStat: EN_DSTAT.NONE, stuck: false, tileKind: <= EN_TILE.EXTRA };

    public bool AbleToDraw(int x, int y) => AbleToGen(x, y) && cells[x, y].drawAble;

    public bool AbleToDraw(CellPos pos) => AbleToDraw(pos.X, pos.Y);

    public bool AbleToSlide(int x, int y) =>
        ValidIndex(x, y) && (cells[x, y].dolStat == EN_DSTAT.NONE || cells[x, y].layer < 0);

    /// <summary>Prey of an eater: a resting, uncapped block of a normal colour.</summary>
    public bool AbleToSlideEaterDol(int x, int y) =>
        ValidIndex(x, y) && cells[x, y] is { dolStat: EN_DSTAT.FIRM } cell && EnumUtility.IsNormalDol(cell.dolKind)
        && cell.block is not { isCapsulaState: true };

    /// <summary>Off the board counts as a belt.</summary>
    public bool IsConveyTile(int x, int y) =>
        !ValidIndex(x, y) || cells[x, y].tileKind is >= EN_TILE.CONVEYLEFT and <= EN_TILE.CONVEYSTOP;

    /// <summary>Something to rest on: a resting block, a hole or the edge of the board.</summary>
    public bool IsDolFirm(int x, int y) =>
        !ValidIndex(x, y) || cells[x, y].dolStat is EN_DSTAT.FIRM or EN_DSTAT.NA;

    public bool IsDolMove(int x, int y) => ValidIndex(x, y) && cells[x, y].dolStat == EN_DSTAT.FALL;

    /// <summary>The state as a drawing sees it: NA where nothing may be drawn.</summary>
    public EN_DSTAT GetDolStat(int x, int y) =>
        ValidIndex(x, y) && cells[x, y].drawAble ? cells[x, y].dolStat : EN_DSTAT.NA;

    public bool IsCellStuck(int x, int y) => cells[x, y].layer == 0 || cells[x, y].stuck;

    public bool IsSlidableBlock(int x, int y) => !IsCellStuck(x, y) && cells[x, y].block != null;

    /// <summary>Moves the content of a cell; what belongs to the tiles stays.</summary>
    public void MoveCell(int dx, int dy, int sx, int sy) => cells[dx, dy].TakeFrom(cells[sx, sy]);

    /// <summary>Makes the block of a cell rest, by itself.</summary>
    public void MakeSingleDolFirm(int x, int y)
    {
        var cell = cells[x, y];
        cell.dolID = NextTempId();
        cell.dolStat = EN_DSTAT.FIRM;
        cell.block?.SetFirm(FirmType.firm);
    }

    /// <summary>Releases the block of a cell so that it falls as part of a group. Iron and chained blocks hold, unless they leave a pipe.</summary>
    public bool BreakCell(int x, int y, int id, bool isPassingFall = false)
    {
        if (getBlock(x, y) is not { } block)
            return false;
        var cell = cells[x, y];
        if (!isPassingFall && (block.chainStat > 0 || (EnumUtility.IsIronDol(cell.dolKind) && block.paperBoxStat == 0)))
            return false;
        block.isFirm = FirmType.fall;
        cell.dolID = id;
        cell.dolStat = EN_DSTAT.FALL;
        return true;
    }

    /// <summary>Remembers what the stage holds, from a kind of its map or its supply.</summary>
    internal void NoteKind(EN_CNST kind)
    {
        flagMoving |= EnumUtility.IsMovingObject(kind);
        flagEating |= EnumUtility.IsEatingObject(kind);
        flagBlackholeBlock |= kind == EN_CNST.BLACKHOLE;
        flagRegenBlock |= kind == EN_CNST.REGEN;
    }

    /// <summary>Finds the rows and columns that have a tile.</summary>
    internal void FindBounds()
    {
        (validBtm, validTop, validLeft, validRight) = (yMax, 0, xMax, 0);
        for (var y = 0; y <= yMax; y++)
        {
            checkStartEndX(y, out var startX, out var endX);
            if (startX < 0)
                continue;
            validBtm = Math.Min(validBtm, y);
            validTop = y;
            validLeft = Math.Min(validLeft, startX);
            validRight = Math.Max(validRight, endX);
        }
    }

    /// <summary>Nothing lies on the board. A brand challenge is never swept.</summary>
    public bool isSweeped()
    {
        if (stage.start.EventType == INGAME_EVENT_TYPE.ZNCHALLENGE)
            return false;
        for (var y = 0; y <= yMax; y++)
        {
            for (var x = 0; x <= xMax; x++)
            {
                if (cells[x, y].dolStat > EN_DSTAT.NONE)
                    return false;
            }
        }
        return true;
    }
}
