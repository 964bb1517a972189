namespace Zuno.Puzzle;

/// <summary>The pieces that the player draws one after the other, and the item piece that may take their place.</summary>
public sealed class ShapeManager
{
    const int VisiblePieces = 3;
    const float RedrawnPiece = 0.5f;
    const int DoubleBlocks = 5;

    readonly Stage stage;
    readonly PieceBag bag;

    /// <summary>Entry 0 is the current piece, entry 1 the next.</summary>
    readonly List<CnstWindow> cnstWindowList = new(7);
    readonly List<CnstWindow> saveCnstWindowList = new(7);

    /// <summary>The double-block booster: pieces since the last double block, and pieces from one to the next.</summary>
    int doubleBlkIdx = -10, doubleBlkRate;
    public bool boosterDoubleBlk;
    public int boosterDoubleBlk_Count;

    /// <summary>The current piece, the next one, and the one after it.</summary>
    public EN_CNST cnst0 { get; private set; }
    public EN_CNST cnst1 { get; private set; }
    public EN_CNST cnst2 { get; private set; }

    public EN_CNST cnstHold;
    public EN_CNST pocketBlock { get; private set; }

    /// <summary>The item whose piece a touch places. NA: the player draws the current piece.</summary>
    public EN_OPT optCnst = EN_OPT.NA;

    internal ShapeManager(Stage stage)
    {
        this.stage = stage;
        bag = new PieceBag(stage.Random);
        boosterDoubleBlk = stage.start.Boosters.Contains(ITEMCODE.BS_DBLBLOCK);
        boosterDoubleBlk_Count = stage.start.DoubleBlocks;
        bag.Fill(stage.levelData);
    }

    public void AddCnstToList(EN_CNST kind) => bag.AddCnstToList(kind);

    /// <summary>Generates the first three pieces.</summary>
    public void SetNewCnst()
    {
        cnstWindowList.Clear();
        for (var i = 0; i < VisiblePieces; i++)
            cnstWindowList.Add(new CnstWindow(GetNewCnst(), subTurn: true));
        ApplyCnstWindows();
    }

    /// <summary>Puts the pieces of the stage file in front.</summary>
    public void SetInitialShapes()
    {
        if (stage.levelData.initialShapes is not { } shapes)
            return;
        for (var i = 0; i < Math.Min(shapes.Length, VisiblePieces); i++)
            SetCnstOnce(i, EnumConverter.FileDataToShape(shapes[i]));
        ApplyCnstWindows();
    }

    /// <summary>A new piece. A hard one that repeats the last piece is drawn once more.</summary>
    EN_CNST GetNewCnst()
    {
        if (boosterDoubleBlk && ++doubleBlkIdx >= doubleBlkRate)
        {
            doubleBlkIdx = 0;
            doubleBlkRate = stage.Random.Next(4, 6);
            boosterDoubleBlk = ++boosterDoubleBlk_Count < DoubleBlocks;
            return EN_CNST.DB;
        }
        var kind = bag.Next();
        var repeats = cnstWindowList.Count > 0 && cnstWindowList[^1].cnstKind == kind;
        return repeats && PieceBag.ShapeDifficulty(kind) > RedrawnPiece ? bag.Next() : kind;
    }

    /// <summary>Shows the window as it is now.</summary>
    public void ApplyCnstWindows()
    {
        cnst0 = cnstWindowList[0].cnstKind;
        cnst1 = cnstWindowList[1].cnstKind;
        cnst2 = cnstWindowList[2].cnstKind;
        refreshNextblockSprite();
    }

    /// <summary>The current piece is used up; the next one takes its place.</summary>
    public void ShiftCnstQ()
    {
        cnstWindowList.RemoveAt(0);
        cnstWindowList.Add(new CnstWindow(GetNewCnst(), subTurn: true));
        ApplyCnstWindows();
    }

    /// <summary>Puts a piece before the one at this position (0 the current, 2 the last). The caller applies the window.</summary>
    public void InsertCnstToWindow(int idx, EN_CNST kind, bool subTurn)
    {
        if (idx >= VisiblePieces)
            return;
        cnstWindowList.Insert(idx, new CnstWindow(kind, subTurn));
    }

    /// <summary>Replaces a piece. The caller applies the window.</summary>
    public void ModifyCnstWindow(int idx, EN_CNST kind, bool subTurn)
    {
        if (idx < VisiblePieces)
            cnstWindowList[idx] = new CnstWindow(kind, subTurn);
    }

    public void SwapFirstSecondWindow() =>
        (cnstWindowList[0], cnstWindowList[1]) = (cnstWindowList[1], cnstWindowList[0]);

    /// <summary>The current piece, with what it costs.</summary>
    public CnstWindow Current => cnstWindowList[0];

    /// <summary>Whether drawing the current piece takes a turn. A double block never does.</summary>
    public bool IsCurrentCnstSubTurn => cnstWindowList[0] is { cnstKind: not EN_CNST.DB, subTurn: true };

    public void SetCnstOnce(int idx, EN_CNST kind) => InsertCnstToWindow(idx, bag.GetFilteredCnst(kind), subTurn: true);

    /// <summary>Makes this the piece to draw now.</summary>
    public void NextBlockSet(EN_CNST kind)
    {
        InsertCnstToWindow(0, kind, subTurn: true);
        ApplyCnstWindows();
    }

    /// <summary>Makes this the piece after the current one; it costs no turn. In fever time it waits with the pieces that come back.</summary>
    public void NextNextBlockSet(EN_CNST kind)
    {
        var pieces = saveCnstWindowList.Count > 0 ? saveCnstWindowList : cnstWindowList;
        pieces.Insert(1, new CnstWindow(kind, subTurn: false));
        ApplyCnstWindows();
    }

    /// <summary>Swaps the current and the next piece; in an item mode the item's piece becomes the next one.</summary>
    public void changeCurrentCnst()
    {
        if (optCnst == EN_OPT.NA)
        {
            SwapFirstSecondWindow();
        }
        else
        {
            InsertCnstToWindow(1, GetSelectedCnst(optCnst), subTurn: true);
            optCnst = EN_OPT.NA;
        }
        ApplyCnstWindows();
    }

    public void SaveCnstWindowList()
    {
        saveCnstWindowList.Clear();
        saveCnstWindowList.AddRange(cnstWindowList);
    }

    /// <summary>Fever pieces take the window's place. The caller applies it.</summary>
    public void SetFeverCnstWindow()
    {
        var kind = stage.start.EventType == INGAME_EVENT_TYPE.CHEERUP ? EN_CNST.KAVUMASK : EN_CNST.FEVER;
        cnstWindowList.Clear();
        for (var i = 0; i < VisiblePieces; i++)
            cnstWindowList.Add(new CnstWindow(kind, subTurn: true));
    }

    /// <summary>The pieces from before the fever come back. The caller applies the window.</summary>
    public void AfterFeverCnstWindowList()
    {
        cnstWindowList.Clear();
        cnstWindowList.AddRange(saveCnstWindowList);
        saveCnstWindowList.Clear();
    }

    public void refreshNextblockSprite() => stage.View.PiecesChanged(this);

    public void DeleteCnstHold() => cnstHold = EN_CNST.NA;

    public void ClearOptCnst() => optCnst = EN_OPT.NA;

    /// <summary>The piece that a touch places.</summary>
    public EN_CNST GetSelectedCnst(EN_OPT mode) => mode switch
    {
        EN_OPT.HOLD => cnstHold,
        EN_OPT.THUNDER => EN_CNST.IT_THUNDER,
        EN_OPT.SINGLE => EN_CNST.SG,
        EN_OPT.HAMMER => EN_CNST.HAMMER,
        EN_OPT.COLOR_BOMB => EN_CNST.COLOR_BOMB,
        EN_OPT.BOMB_CUBE or EN_OPT.BLACK_BOMB => EN_CNST.BOMB_CUBE,
        EN_OPT.BOMB_VERT => EN_CNST.BOMB_VERT,
        EN_OPT.BOMB_HORZ => EN_CNST.BOMB_HORZ,
        EN_OPT.BOMB_SUPER => EN_CNST.BOMB_SUPER,
        EN_OPT.BOMB_THREEVERT => EN_CNST.BOMB_THREEVERT,
        EN_OPT.NUCLEAR => EN_CNST.NUCLEAR,
        EN_OPT.HARDEN => EN_CNST.HARDEN,
        EN_OPT.HARDEN_BOMB => EN_CNST.BOMB_HARDEN,
        _ => cnst0,
    };

    public bool isBombTurn => optCnst is >= EN_OPT.BOMB_CUBE and <= EN_OPT.BOMB_THREEVERT;

    public void setPocketBlock() => pocketBlock = cnst0;

    public bool isPocketEnable => pocketBlock != EN_CNST.NA;

    /// <summary>The pocket's piece becomes the current one. The caller shows it.</summary>
    public void applyPocket()
    {
        InsertCnstToWindow(0, pocketBlock, subTurn: true);
        (cnst0, cnst1, cnst2) = (pocketBlock, cnst0, cnst1);
        pocketBlock = EN_CNST.NA;
    }

    /// <summary>Adds the pieces that the block-change item offers.</summary>
    public void getBasicCnstListNew(List<EN_CNST> list)
    {
        foreach (var kind in (ReadOnlySpan<EN_CNST>)
            [EN_CNST.V3, EN_CNST.I3, EN_CNST.O4, EN_CNST.S4, EN_CNST.Z4, EN_CNST.J4, EN_CNST.L4])
        {
            if (kind != cnst0 && !list.Contains(kind))
                list.Add(kind);
        }
    }
}

/// <summary>A piece that waits to be drawn, and whether that takes a turn.</summary>
public readonly record struct CnstWindow(EN_CNST cnstKind, bool subTurn);
