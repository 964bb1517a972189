namespace Zuno.Puzzle;

/// <summary>Arms the items used in play: until the touch, the piece of the item takes the place of the current one.</summary>
public sealed class ItemModes(Stage stage)
{
    static readonly Dictionary<ITEMCODE, Mode> modes = new()
    {
        [ITEMCODE.IT_SGLBLOCK] = new(EN_OPT.SINGLE),
        [ITEMCODE.IT_HARDEN] = new(EN_OPT.HARDEN),
        [ITEMCODE.IT_BLACKBOMB] = new(EN_OPT.BLACK_BOMB),
        [ITEMCODE.IT_MINIHAM] = new(EN_OPT.HAMMER)
        {
            HasTarget = static stage => !stage.finder.isEnableMiniHammer(),
            Refusal = "IT_MINIHAM_UNABLE",
        },
        [ITEMCODE.IT_CLBOMB] = new(EN_OPT.COLOR_BOMB)
        {
            State = GameState.GS_COLORBOMB,
            HasTarget = static stage => stage.finder.FindAvailableColocBomb(),
            Refusal = "ALERT_CLBOMB_NO",
        },
        [ITEMCODE.IT_HARDENBOMB] = new(EN_OPT.HARDEN_BOMB)
        {
            State = GameState.GS_HARDENBOMB,
            HasTarget = static stage => !stage.finder.isEnableMiniHammer(),
            Refusal = "ALERT_HDBOMB_UNABLE_01",
        },
        [ITEMCODE.IT_CTPWR] = new(EN_OPT.THUNDER)
        {
            State = GameState.GS_THUNDER,
            HasTarget = static stage => !stage.board.isSweeped(),
            Refusal = "IT_CTPWR_UNABLE",
        },
        [ITEMCODE.IT_CHANGER] = new(EN_OPT.NA) { State = GameState.GS_CHANGE_BLOCK },
    };

    /// <summary>The mode that was active before; it comes back when the item is cancelled.</summary>
    EN_OPT originOptCnst = EN_OPT.NA;

    /// <summary>The current piece while the player chooses another one; none when he doesn't.</summary>
    CnstWindow? originCnst0;

    /// <summary>Arms an item. Without anything to act on it is refused: then this is the key of the message, and play waits until it was read.</summary>
    public string? Arm(ITEMCODE item)
    {
        var mode = modes[item];
        if (!mode.HasTarget(stage))
        {
            stage.ChangeGameStatus(GameState.GS_MENU);
            return mode.Refusal;
        }
        stage.items.b_ItemUsing = true;
        stage.drawing.ResetDraw();
        stage.drawing.inputStatus = IN_STAT.READY;
        originOptCnst = stage.shapeManager.optCnst;
        if (mode.State != GameState.GS_PLAY)
            stage.ChangeGameStatus(mode.State);
        if (item == ITEMCODE.IT_CHANGER)
            originCnst0 = stage.shapeManager.Current;
        else
            SetOption(mode.Option);
        return null;
    }

    /// <summary>The player has read why the item was refused. The stage may have been won meanwhile.</summary>
    public void RefusalRead()
    {
        ReturnToPlay();
        stage.pausing.AllowInput();
    }

    /// <summary>The player chooses the piece to draw instead of the current one. He may choose again until he has drawn it.</summary>
    public void ChangeBlock(EN_CNST kind)
    {
        if (originCnst0 == null)
            return;
        stage.drawing.ResetDraw();
        if (!stage.fit.isExistSpace(kind))
        {
            stage.ChangeGameStatus(GameState.GS_MENU);
            stage.View.ItemRefused("POP_ITEM_UNABLE_DESC", Cancel);
            return;
        }
        stage.View.Sound("it_change_block_use");
        ReturnToPlay();
        stage.shapeManager.ClearOptCnst();
        SetPiece(new CnstWindow(kind, subTurn: true));
    }

    /// <summary>A piece was drawn. If it is the one that the player chose, the item is used up.</summary>
    public void CountDrawing()
    {
        if (originCnst0 != null)
            stage.items.ItemUseSuccess(ITEMCODE.IT_CHANGER);
    }

    /// <summary>The item took effect: its mode ends, and play goes on.</summary>
    public void Used(ITEMCODE item)
    {
        stage.items.b_ItemUsing = false;
        originCnst0 = null;
        if (item is ITEMCODE.IT_MINIHAM or ITEMCODE.IT_CTPWR or ITEMCODE.IT_CLBOMB or ITEMCODE.IT_HARDENBOMB)
            SetOption(EN_OPT.NA);
        ReturnToPlay();
    }

    /// <summary>The player changed his mind: the earlier mode comes back and play goes on.</summary>
    public void Cancel()
    {
        if (!stage.items.b_ItemUsing || stage.items.IsStriking)
            return;
        Restore();
        stage.drawing.ResetDraw();
        ReturnToPlay();
    }

    /// <summary>Puts the earlier mode back without touching the state of the stage.</summary>
    public void Restore()
    {
        if (!stage.items.b_ItemUsing)
            return;
        stage.items.b_ItemUsing = false;
        if (originCnst0 is { } piece)
            SetPiece(piece);
        originCnst0 = null;
        SetOption(originOptCnst);
    }

    void ReturnToPlay()
    {
        if (stage.gameState is GameState.GS_CHANGE_BLOCK or GameState.GS_COLORBOMB or GameState.GS_HARDENBOMB
            or GameState.GS_THUNDER or GameState.GS_MENU)
            stage.ChangeGameStatus(GameState.GS_PLAY);
    }

    void SetPiece(CnstWindow piece)
    {
        stage.shapeManager.ModifyCnstWindow(0, piece.cnstKind, piece.subTurn);
        stage.shapeManager.ApplyCnstWindows();
    }

    void SetOption(EN_OPT option)
    {
        stage.shapeManager.optCnst = option;
        stage.shapeManager.refreshNextblockSprite();
    }

    sealed record Mode(EN_OPT Option)
    {
        public GameState State { get; init; } = GameState.GS_PLAY;

        public Func<Stage, bool> HasTarget { get; init; } = static _ => true;

        public string? Refusal { get; init; }
    }
}
