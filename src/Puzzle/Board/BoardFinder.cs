namespace Zuno.Puzzle;

/// <summary>Finds cells for gimmicks, skills and items to act on. None of these changes the board.</summary>
public sealed class BoardFinder(Stage stage)
{
    readonly Board board = stage.board;
    readonly List<CellPos> found = new(IngameDefines.xSize * IngameDefines.ySize);

    /// <summary>Cells that fire crackers are flying to. Finders that are asked to spare them leave them out.</summary>
    public readonly CellList list_FireCrackerTargetPos = new();

    /// <summary>A random cell that passes the test; None without one.</summary>
    public CellPos Pick(Func<CellInfo, bool> test, bool usingFireCracker = false)
    {
        found.Clear();
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                var cell = board.cells[x, y];
                if (test(cell) && !(usingFireCracker && list_FireCrackerTargetPos.Contains(cell.Pos)))
                    found.Add(cell.Pos);
            }
        }
        return found.Count == 0 ? CellPos.None : found[stage.Random.Next(found.Count)];
    }

    public int Count(Func<CellInfo, bool> test)
    {
        var count = 0;
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (test(board.cells[x, y]))
                    count++;
            }
        }
        return count;
    }

    /// <summary>All cells that pass the test, by rows from the bottom.</summary>
    public void FindAll(Func<CellInfo, bool> test, List<CellPos> cells)
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (test(board.cells[x, y]))
                    cells.Add(new CellPos(x, y));
            }
        }
    }

    /// <summary>A free cell, searched from a random one on; None on a full board.</summary>
    /// <param name="test">What else the cell has to fulfil.</param>
    public CellPos FindRandomEmptyBlockPosition(Func<CellInfo, bool>? test = null)
    {
        var startX = stage.Random.Next(IngameDefines.xSize);
        var startY = stage.Random.Next(board.validBtm, board.validTop);
        for (var i = 0; i < IngameDefines.ySize; i++)
        {
            for (var j = 0; j < IngameDefines.xSize; j++)
            {
                var x = (startX + j) % IngameDefines.xSize;
                var y = (startY + i) % IngameDefines.ySize;
                if (board.AbleToGen(x, y) && test?.Invoke(board.cells[x, y]) != false)
                    return new CellPos(x, y);
            }
        }
        return CellPos.None;
    }

    /// <summary>The free cells; crystals don't count.</summary>
    public int GetEmptyBlockCount() => Count(static cell =>
        cell is { dolStat: EN_DSTAT.NONE, stuck: false, tileKind: <= EN_TILE.EXTRA, subType: not EN_SUB.CRYSTAL });

    /// <summary>Every block rests, and no bubble is about to burst.</summary>
    public bool CheckAllBlockFirm() => Count(static cell =>
        cell.block is { } block && (block.isFirm != FirmType.firm || block.isBlockDelayBursting)) == 0;

    public void GetListRandomEmptyPosition(List<CellPos> cells) => FindAll(cell => board.AbleToGen(cell.x, cell.y), cells);

    public void GetListFirmBlock(List<CellPos> cells) =>
        FindAll(static cell => cell.block is { isFirm: FirmType.firm }, cells);

    /// <summary>Any block but the ones that hammers and crackers can't use.</summary>
    public CellPos FindRandomBlockPosition() => Pick(IsHittable, usingFireCracker: true);

    /// <summary>A resting block of a normal colour without a paper box; not one of the cells to spare.</summary>
    public CellPos FindRandomFirmNormalBlockPosition(Func<CellPos, bool>? spare = null, bool usingFireCracker = false) =>
        Pick(cell => IsFirmNormal(cell) && spare?.Invoke(cell.Pos) != true, usingFireCracker);

    public int GetFirmNormalBlockCount() => Count(IsFirmNormal);

    public CellPos findRandomNormalBlock() => Pick(static cell => IsFree(cell) && EnumUtility.IsNormalDol(cell.dolKind));

    public CellPos FindRandomIronBlock(bool usingFireCracker) => Pick(IsFreeIron, usingFireCracker);

    public bool ExistIronBlock() => Count(IsFreeIron) > 0;

    public CellPos FindRandomChainBlock(bool usingFireCracker) =>
        Pick(static cell => cell.block is { chainStat: > 0 }, usingFireCracker);

    /// <summary>A capped block: the lowest one whose cap the mission counts, else any.</summary>
    public CellPos FindRandomCapsuleBlock(bool usingFireCracker)
    {
        var any = Pick(static cell => cell.block is { isCapsulaState: true }, usingFireCracker);
        foreach (var pos in found)
        {
            if (EnumUtility.CheckFlyCapsuleMission(stage.goal, board.cells[pos].block!.dolCap))
                return pos;
        }
        return any;
    }

    /// <summary>A block of a kind that missions ask for.</summary>
    public CellPos FindRandomMissionBlock(bool usingFireCracker) => Pick(
        static cell => IsFree(cell) && (EnumUtility.isBombDol(cell.dolKind) || cell.dolKind
            is EN_DOL.BONUS or EN_DOL.MUSICNOTE or EN_DOL.TITANIUM or EN_DOL.URANIUM or EN_DOL.GHOST or EN_DOL.REGEN
            or (>= EN_DOL.BAC1 and <= EN_DOL.BAC5) or EN_DOL.BAC_PD),
        usingFireCracker);

    /// <summary>A target for a fire cracker that serves the mission of the stage.</summary>
    public CellPos FindRandomCurMissionFireCrackerTargetPos(EN_DOL dolKind)
    {
        if (EnumUtility.IsCatchableDol(dolKind))
            return FindBelowMissionBlocks(dolKind);
        return Pick(cell => IsFree(cell) && ServesMission(cell.dolKind, dolKind), usingFireCracker: true);
    }

    /// <summary>What lies under a lollipop or a black hole: once it is gone, they fall.</summary>
    CellPos FindBelowMissionBlocks(EN_DOL dolKind)
    {
        var targets = new CellSet();
        for (var x = 0; x <= Board.xMax; x++)
        {
            for (var y = 1; y <= Board.yMax; y++)
            {
                if (board.cells[x, y] is not { block.paperBoxStat: 0 } cell || cell.dolKind != dolKind)
                    continue;
                for (var below = y - 1; below >= 0; below--)
                {
                    var pos = new CellPos(x, below);
                    if (!IsHittable(board.cells[pos]) || list_FireCrackerTargetPos.Contains(pos))
                        continue;
                    targets.Add(pos);
                    break;
                }
            }
        }
        return Pick(cell => targets.Contains(cell.Pos));
    }

    static bool ServesMission(EN_DOL kind, EN_DOL mission) => mission switch
    {
        EN_DOL.I2 or EN_DOL.V3 or EN_DOL.O4 or EN_DOL.S4 or EN_DOL.Z4 or EN_DOL.J4 or EN_DOL.L4 =>
            EnumUtility.isEqualDolColor(kind, mission),
        EN_DOL.BOMB_SUPER => EnumUtility.isBlackRedBombDol(kind),
        EN_DOL.BOSSMAX => kind is >= EN_DOL.BOSS1 and <= EN_DOL.BOSS5,
        EN_DOL.BAC_MAX => kind is (>= EN_DOL.BAC1 and <= EN_DOL.BAC5) or EN_DOL.BAC_PD,
        EN_DOL.NONE or EN_DOL.NORMAL_MAX => false,
        _ => kind == mission,
    };

    /// <summary>The colour bomb needs a coloured block without a paper box.</summary>
    public bool FindAvailableColocBomb() => Count(static cell => IsFree(cell) && cell.dolKind is >= EN_DOL.D1 and <= EN_DOL.Z5) > 0;

    /// <summary>Nothing for the mini hammer or the harden bomb to hit: only free lollipops, or nothing at all.</summary>
    public bool isEnableMiniHammer() => Count(static cell =>
        cell.dolStat is EN_DSTAT.FIRM or EN_DSTAT.FALL
        && !(cell.dolKind == EN_DOL.NEUTRON && cell.block is { isCapsulaState: false })) == 0;

    /// <summary>A harden bomb in this cell would reach a block or a tower.</summary>
    public bool NeedHardenBomb(CellPos center)
    {
        for (var dy = -1; dy <= 1; dy++)
        {
            for (var dx = -1; dx <= 1; dx++)
            {
                if ((dx, dy) != (0, 0) && ExistBlockForHardenBlock(center.X + dx, center.Y + dy))
                    return true;
            }
        }
        return false;
    }

    bool ExistBlockForHardenBlock(int x, int y) =>
        board.getCellInfo(x, y) is { tile: { } tile } cell
        && (tile.IsTowerTile || IsHittable(cell) || cell.block is { isCapsulaState: true });

    /// <summary>A hole that lies inside the outline of the map, in its row and in its column.</summary>
    public bool isInnerCell(int x, int y)
    {
        board.checkStartEndX(y, out var left, out var right);
        var bottom = 0;
        while (bottom <= Board.yMax && board.isEmptyCell(x, bottom))
            bottom++;
        var top = Board.yMax;
        while (top > bottom && board.isEmptyCell(x, top))
            top--;
        return x > left && x < right && y > bottom && y < top;
    }

    /// <summary>A star covers the cell, the ones to its right and below it; none of them may lie outside the map.</summary>
    public bool isValidStarFallCell(int x, int y) =>
        Board.ValidIndex(x, y) && IsInsideMap(x + 1, y) && IsInsideMap(x + 1, y - 1) && IsInsideMap(x, y - 1);

    /// <summary>A cell for the next falling star, away from the earlier ones.</summary>
    public CellPos getRandomStarFallPosition(CellList fallenList) =>
        Pick(cell => isValidStarFallCell(cell.x, cell.y) && !fallenList.Contains(cell.Pos));

    /// <summary>A cell for a thrown bomb in a band of the board's height, told in tenths.</summary>
    public CellPos FindBombPositionAFromToB(int a, int b) => new(
        stage.Random.Next(1, (int)MathF.Ceiling(board.validRight * 0.7f)),
        stage.Random.Next((int)MathF.Ceiling(a * 0.1f * board.validTop), (int)MathF.Ceiling(b * 0.1f * board.validTop)));

    /// <summary>Mixes a list: each element changes places with any other.</summary>
    public void shuffleList<T>(List<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var other = stage.Random.Next(list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    bool IsInsideMap(int x, int y) => Board.ValidIndex(x, y) && (!board.isEmptyCell(x, y) || isInnerCell(x, y));

    /// <summary>Holds a block that no paper box hides.</summary>
    static bool IsFree(CellInfo cell) => cell.block is { paperBoxStat: 0 };

    static bool IsFreeIron(CellInfo cell) => IsFree(cell) && EnumUtility.IsIronDol(cell.dolKind);

    static bool IsFirmNormal(CellInfo cell) =>
        cell.block is { isFirm: FirmType.firm, paperBoxStat: 0 } && EnumUtility.IsNormalDol(cell.dolKind);

    static bool IsHittable(CellInfo cell) => cell.block != null && !EnumUtility.IsCatchableDol(cell.dolKind);
}
