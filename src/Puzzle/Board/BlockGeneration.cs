namespace Zuno.Puzzle;

/// <summary>Makes the blocks of a stage, one at a time, by the options of their generation entries.</summary>
public sealed class BlockGeneration(Stage stage)
{
    const float randRemoveRate = 0.4f;
    const float randRetainRate = 0.4f;

    /// <summary>The kind that "random mission" entries make.</summary>
    readonly EN_CNST cnstMission = EnumUtility.MissionBlockType(stage.levelData.mission);

    /// <summary>Toggle entries make a block every other time.</summary>
    bool flagGenToggle = true;

    /// <summary>The limit of blocks from keep-count entries, and how many of them are on the board.</summary>
    public int totalKeepCount, statKeepCount;

    /// <summary>With an even number of toggle entries, each pass through the supply rows starts with the other half.</summary>
    public bool flagToggleIsOdd;

    public void UpdateOptGenToggle()
    {
        if (!flagToggleIsOdd)
            flagGenToggle = !flagGenToggle;
    }

    public Block createBlock(EN_DOL dol, BlockCap cap, int grade, bool playSound)
    {
        var block = new Block(stage);
        block.setupCapsuleStat(cap);
        block.setBlockType(dol, grade, playSound);
        if (cap != BlockCap.None)
            block.setupCapsule(playSound);
        return block;
    }

    /// <summary>Makes a block by the options of its entry. Returns its kind, or NONE.</summary>
    public EN_DOL GenCompoundBlock(int x, int y, GenInfo entry, bool firm)
    {
        if (!ApplyRandomOptions(entry, out var kind))
            return EN_DOL.NONE;
        var dol = entry.dol != EN_DOL.NONE ? entry.dol : stage.Colours.CnstToDol(kind);
        if (dol == EN_DOL.NONE || !MayGenerate(x, y, entry))
            return EN_DOL.NONE;
        var block = createBlock(dol, entry.cap, entry.grd, stage.board.isInitialized);
        Place(block, x, y, dol, firm);
        CountEntry(block, entry);
        return dol;
    }

    /// <summary>The random options of an entry. False when it makes nothing this time.</summary>
    public bool ApplyRandomOptions(GenInfo entry, out EN_CNST kind)
    {
        kind = entry.cnst;
        return !IsRemoved(entry) && MayChange(entry, ref kind);
    }

    bool IsRemoved(GenInfo entry) => GenInfo.OptRandRemove(entry.opt) && stage.Random.Value() < randRemoveRate;

    /// <summary>Lets another kind take the place of an entry's own. False when nothing does.</summary>
    bool MayChange(GenInfo entry, ref EN_CNST kind)
    {
        var option = entry.opt;
        if ((option & BlockOpt.RandomFilter) == 0 || stage.Random.Value() <= randRetainRate)
            return true;
        if (GenInfo.OptRandNone(option))
            return false;
        if (GenInfo.OptRandNormal(option))
            kind = EN_CNST.NORMAL_RAND;
        else if (GenInfo.OptRandMission(option))
            kind = cnstMission;
        else if (GenInfo.OptRandJunk(option))
            kind = entry.cnst == EN_CNST.CRACKER_BLUE ? EN_CNST.CRACKER_RED : EN_CNST.JUNK;
        return true;
    }

    /// <summary>The kind that an entry would make now; a generator shows it before it fires. Another kind may also take the place of a removed one.</summary>
    public EN_DOL GetBlockCreationDolKind(GenInfo entry)
    {
        var kind = IsRemoved(entry) ? EN_CNST.NA : entry.cnst;
        var dol = MayChange(entry, ref kind) ? stage.Colours.CnstToDol(kind) : EN_DOL.NONE;
        if (IsKeepLimitReached(entry))
            dol = EN_DOL.NONE;
        return GenInfo.OptGenToggle(entry.opt) && !Toggle() ? EN_DOL.NONE : dol;
    }

    /// <summary>Drops a block of a supply row into its cell.</summary>
    public bool GenSupplyBlock(int x, int y, GenInfo entry, bool firm)
    {
        var dol = entry.dol;
        if (dol == EN_DOL.NONE || !MayGenerate(x, y, entry))
            return false;
        var block = createBlock(dol, entry.cap, entry.grd, playSound: true);
        stage.motion.PlaySupply(block, new CellPos(x, y), firm);
        stage.board.cells[x, y].setBlock(block, entry.id, dol, firm);
        if (block.paperBoxStat > 0)
            MakeCapsuleBoxSingleDolFirm(x, y);
        CountEntry(block, entry);
        return true;
    }

    /// <summary>Makes one block of a piece kind. DELETE empties the cell instead.</summary>
    public void GenSimpleBlock(int x, int y, EN_CNST cnst, BlockCap cap, bool firm)
    {
        if (cnst == EN_CNST.DELETE)
        {
            stage.bursts.BurstGem(x, y, EN_BSTSQ.NONE);
            return;
        }
        if (!stage.board.AbleToGen(x, y))
            return;
        var dol = stage.Colours.CnstToDol(cnst);
        if (dol != EN_DOL.NONE)
            Place(createBlock(dol, cap, 0, playSound: true), x, y, dol, firm);
    }

    /// <summary>Makes one block of a kind. A bubble under a block is squeezed, a catchable one looks for a black hole.</summary>
    public void GenSimpleBlock(int x, int y, EN_DOL dol, int grade, BlockCap cap, bool firm)
    {
        if (dol == EN_DOL.NONE || !stage.board.AbleToGen(x, y))
            return;
        var block = createBlock(dol, cap, grade, playSound: true);
        Place(block, x, y, dol, firm);
        if (dol == EN_DOL.BUBBLE && stage.board.getBlock(x, y + 1) != null)
            stage.motion.DelayAutoBurstBubbleBlock(block);
        if (EnumUtility.IsCatchableDol(dol))
            stage.blackHoles.CheckBlackAfterGeneration(x, y);
    }

    /// <summary>A friend or an event makes something else of a colour block. That counts as if it had burst: no gift takes from the goal.</summary>
    public void TurnInto(CellInfo cell, EN_DOL kind)
    {
        stage.missionCount.CountBlock(cell.dolKind, cell.Pos);
        stage.missionCount.refreshMissionCount();
        cell.setBlockType(kind, 0, playSound: true);
    }

    /// <summary>Gives a paper-boxed block, and the falling blocks of its group above it, ids of their own, so that each falls by itself.</summary>
    void MakeCapsuleBoxSingleDolFirm(int x, int y)
    {
        var board = stage.board;
        var id = board.cells[x, y].dolID;
        while (true)
        {
            var cell = board.cells[x, y];
            cell.block?.ignoreFirm = false;
            cell.dolID = board.NextTempId();
            if (IsFallingPart(x - 1, y, id))
                MakeCapsuleBoxSingleDolFirm(x - 1, y);
            if (IsFallingPart(x + 1, y, id))
                MakeCapsuleBoxSingleDolFirm(x + 1, y);
            if (IsFallingPart(x, y - 1, id))
                MakeCapsuleBoxSingleDolFirm(x, y - 1);
            if (!IsFallingPart(x, y + 1, id))
                return;
            y++;
        }
    }

    bool IsFallingPart(int x, int y, int id) =>
        stage.board.getCellInfo(x, y) is { dolStat: EN_DSTAT.FALL } cell && cell.dolID == id;

    void Place(Block block, int x, int y, EN_DOL dol, bool firm)
    {
        stage.motion.InitPosition(block, new CellPos(x, y));
        stage.board.cells[x, y].setBlock(block, stage.board.statGenID++, dol, firm);
    }

    /// <summary>Whether the cell, the keep limit and the toggle let the entry make a block. Turns the toggle.</summary>
    bool MayGenerate(int x, int y, GenInfo entry) =>
        stage.board.AbleToGen(x, y) && !IsKeepLimitReached(entry) && (!GenInfo.OptGenToggle(entry.opt) || Toggle());

    bool IsKeepLimitReached(GenInfo entry) => GenInfo.OptKeepCount(entry.opt) && statKeepCount >= totalKeepCount;

    /// <summary>True every other time.</summary>
    bool Toggle()
    {
        flagGenToggle = !flagGenToggle;
        return !flagGenToggle;
    }

    void CountEntry(Block block, GenInfo entry)
    {
        if (GenInfo.OptKeepCount(entry.opt))
        {
            block.isKeepCounter = true;
            statKeepCount++;
        }
        if (entry.genOnce && entry.genCounter-- <= 1)
        {
            entry.genOnce = false;
            entry.dol = EN_DOL.NONE;
            entry.cnst = EN_CNST.NA;
        }
    }
}
