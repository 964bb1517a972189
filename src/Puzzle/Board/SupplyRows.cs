namespace Zuno.Puzzle;

/// <summary>The rows that a stage feeds into its board: read once, then used in a circle.</summary>
public sealed class SupplyRows
{
    readonly Stage stage;
    readonly Board board;
    readonly RowBuffer currentSupply;

    public readonly EN_SUPPLY supplyType;
    public readonly int sizeSupply;

    /// <summary>By column and supply row; the last stored row is row 0.</summary>
    public readonly GenInfo?[,] mapSupply;

    /// <summary>The row used next.</summary>
    public int idxSupply;

    /// <summary>The columns that receive supply, and those whose entry cell is part of the board.</summary>
    public readonly bool[] extensionCols = new bool[IngameDefines.xSize];
    public readonly bool[] validSupplyCols = new bool[IngameDefines.xSize];

    internal SupplyRows(Stage stage)
    {
        this.stage = stage;
        board = stage.board;
        currentSupply = new RowBuffer(board, stage.Random);
        supplyType = EnumConverter.dataToSupplyType(stage.levelData.extensiontype);
        sizeSupply = stage.levelData.extensionHeight;
        mapSupply = new GenInfo?[IngameDefines.xSize, sizeSupply];
    }

    public bool ComesFromBottom => supplyType is EN_SUPPLY.FILL_BTM or EN_SUPPLY.ITEM_BTM or EN_SUPPLY.TIME_BTM;

    /// <summary>Supplied blocks rest at once; those of the falling kinds drop on.</summary>
    public bool flagSupplyFirm => supplyType is not (EN_SUPPLY.FILL_FALL or EN_SUPPLY.ITEM_FALL or EN_SUPPLY.TIME_FALL
        or EN_SUPPLY.FILL_MAX or EN_SUPPLY.ITEM_MAX or EN_SUPPLY.TIME_MAX);

    /// <summary>Reads the rows of the stage file.</summary>
    public void CheckSupplyBound()
    {
        var level = stage.levelData;
        var toggles = 0;
        var random = false;
        for (var row = 0; row < sizeSupply; row++)
        {
            var fileRow = sizeSupply - 1 - row;
            for (var x = 0; x < level.width; x++)
            {
                var grade = level.extensionGrade(x, fileRow);
                var kind = EnumConverter.FileDataToBlock(level.extensionType(x, fileRow), grade);
                if (kind == EN_CNST.NA)
                    continue;
                board.NoteKind(kind);
                var option = (BlockOpt)level.extensionOption(x, fileRow);
                mapSupply[x, row] = GenInfo.FromFile(
                    kind, grade, option, (BlockCap)level.extensionCapsule(x, fileRow), stage.start.ClearedBefore);
                extensionCols[x] = true;
                random |= GenInfo.OptRandPosition(option);
                if (GenInfo.OptGenToggle(option))
                    toggles++;
            }
        }
        stage.generation.flagToggleIsOdd = toggles % 2 == 1;
        if (random)
            Array.Fill(extensionCols, true, 0, level.width);
        idxSupply = supplyType == EN_SUPPLY.FILL_BTM ? Math.Max(sizeSupply - 1, 0) : 0;
    }

    /// <summary>Finds the bounds of the board and the columns through which rows come in.</summary>
    public void CheckSupplyColumn()
    {
        board.FindBounds();
        board.randMin = board.randMax = -1;
        var entryRow = supplyType == EN_SUPPLY.FILL_BTM ? board.validBtm : board.validTop;
        for (var x = 0; x <= Board.xMax; x++)
        {
            validSupplyCols[x] = board.cells[x, entryRow].dolStat != EN_DSTAT.NA;
            if (!validSupplyCols[x])
                continue;
            if (board.randMin < 0)
                board.randMin = x;
            board.randMax = x;
        }
        if (board.randMin < 0)
            (board.randMin, board.randMax) = (board.validLeft, board.validRight);
    }

    /// <summary>Makes the next supply row in a row of the board. Returns the number of columns that had something.</summary>
    /// <param name="checkPath">Only columns that are free up to the top.</param>
    public int MakeCurrentSupplyLine(int y, bool firm, bool checkPath)
    {
        if (sizeSupply == 0)
            return 0;
        currentSupply.Clear();
        var dropped = PlanFixed();
        PlanRandom(y, dropped);
        PlanDeletions(y, dropped);

        var count = 0;
        for (var x = 0; x <= Board.xMax; x++)
        {
            if (currentSupply[x] is not { } entry || (checkPath && !IsFreeToTop(x, y)))
                continue;
            count++;
            stage.generation.GenSupplyBlock(x, y, entry, firm);
        }
        return count;
    }

    /// <summary>Entries that keep their column. Returns the columns whose entry a random option dropped.</summary>
    int PlanFixed()
    {
        var dropped = 0;
        for (var x = 0; x <= Board.xMax; x++)
        {
            if (mapSupply[x, idxSupply] is not { } entry)
                continue;
            if (!stage.generation.ApplyRandomOptions(entry, out var kind))
            {
                dropped |= 1 << x;
                continue;
            }
            entry.dol = stage.Colours.CnstToDol(kind);
            entry.id = board.statGenID++;
            if (GenInfo.OptRandPosition(entry.opt))
                continue;
            if (Group(kind, EN_CNST.GROUP2) is > 0 and var size)
                PlanGroup(x, size, entry.dol, entry);
            else if (Group(kind, EN_CNST.VERT_GROUP2) is > 0 and var height)
                PlanColumn(x, height, entry.dol, entry, entry.opt);
            else
                PlanOther(x, kind, entry);
        }
        return dropped;
    }

    /// <summary>Entries that take any free place in the row.</summary>
    void PlanRandom(int y, int dropped)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            if ((dropped >> x & 1) != 0 || mapSupply[x, idxSupply] is not { } entry || !GenInfo.OptRandPosition(entry.opt))
                continue;
            var kind = entry.cnst;
            if (Group(kind, EN_CNST.GROUP2) is > 0 and var size)
            {
                if (currentSupply.FindGroupEmptyPosition(y, size) is >= 0 and var first)
                    PlanGroup(first, size, stage.Colours.CnstToDol(kind), entry);
            }
            else if (Group(kind, EN_CNST.VERT_GROUP2) is > 0 and var height)
            {
                if (currentSupply.FindEmptyPosition(y) is >= 0 and var column)
                    PlanColumn(column, height, stage.Colours.CnstToDol(kind), entry, entry.opt & ~BlockOpt.RandomPosition);
            }
            else if (!IsSpeed(kind) && Makes(kind) && currentSupply.FindEmptyPosition(y) is >= 0 and var free)
            {
                currentSupply[free] = entry;
            }
        }
    }

    /// <summary>Entries that leave a gap somewhere in the row.</summary>
    void PlanDeletions(int y, int dropped)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            if ((dropped >> x & 1) != 0 || mapSupply[x, idxSupply] is not { } entry || !GenInfo.OptRandPosition(entry.opt))
                continue;
            var size = entry.cnst == EN_CNST.DELETE ? 1 : Group(entry.cnst, EN_CNST.DELETE_GROUP2);
            if (size == 0)
                continue;
            var first = currentSupply.FindDeletePosition(y, size);
            for (var i = 0; first >= 0 && i < size; i++)
                currentSupply[first + i] = null;
        }
    }

    void PlanOther(int x, EN_CNST kind, GenInfo entry)
    {
        if (kind == EN_CNST.SPEED_FAST)
            stage.timeMission.incGameSpeed();
        else if (kind == EN_CNST.SPEED_SLOW)
            stage.timeMission.decGameSpeed();
        else if (Makes(kind))
            currentSupply[x] = entry;
    }

    /// <summary>One entry for blocks side by side.</summary>
    void PlanGroup(int first, int size, EN_DOL dol, GenInfo entry)
    {
        var group = NewGroup(dol, entry, entry.opt, size);
        for (var x = first; x < Math.Min(first + size, IngameDefines.xSize); x++)
            currentSupply[x] = group;
    }

    /// <summary>One entry for blocks above each other: it also takes the slots of the rows that follow, but for entries that have made blocks.</summary>
    void PlanColumn(int x, int height, EN_DOL dol, GenInfo entry, BlockOpt option)
    {
        var group = NewGroup(dol, entry, option, 1);
        currentSupply[x] = group;
        for (var i = 1; i < height; i++)
        {
            var row = (idxSupply + i) % sizeSupply;
            if (mapSupply[x, row] is not (null or { dol: EN_DOL.NONE }))
                continue;
            group.genCounter++;
            mapSupply[x, row] = group;
        }
    }

    GenInfo NewGroup(EN_DOL dol, GenInfo entry, BlockOpt option, int count) =>
        new(EnumConverter.DolToCnst(dol), entry.grd, option, entry.cap)
        {
            dol = dol,
            id = board.statGenID++,
            genCounter = count,
            genOnce = true,
        };

    bool IsFreeToTop(int x, int y)
    {
        for (; y <= board.validTop; y++)
        {
            if (!board.AbleToGen(x, y))
                return false;
        }
        return true;
    }

    /// <summary>The size (2 to 4) of a group kind of this family; 0 for other kinds.</summary>
    internal static int Group(EN_CNST kind, EN_CNST sizeTwo) => kind >= sizeTwo && kind <= sizeTwo + 2 ? kind - sizeTwo + 2 : 0;

    internal static bool IsSpeed(EN_CNST kind) => kind is EN_CNST.SPEED_FAST or EN_CNST.SPEED_SLOW;

    /// <summary>Whether the kind makes a block rather than a gap.</summary>
    static bool Makes(EN_CNST kind) =>
        kind is not (EN_CNST.NA or EN_CNST.DELETE) && Group(kind, EN_CNST.DELETE_GROUP2) == 0;
}
