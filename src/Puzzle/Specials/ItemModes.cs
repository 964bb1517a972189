namespace Zuno.Puzzle;

/// <summary>Arms the items that act on one cell: until the touch, their piece takes the place of the current one.</summary>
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
    };

    /// <summary>The mode that was active before; it comes back when the item is cancelled.</summary>
    EN_OPT originOptCnst = EN_OPT.NA;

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
        originOptCnst = stage.shapeManager.optCnst;
        if (mode.State != GameState.GS_PLAY)
            stage.ChangeGameStatus(mode.State);
        SetOption(mode.Option);
        return null;
    }

    /// <summary>The player has read why the item was refused.</summary>
    public void RefusalRead()
    {
        stage.items.b_ItemUsing = false;
        stage.drawing.inputStatus = IN_STAT.READY;
        stage.ChangeGameStatus(GameState.GS_PLAY);
    }

    /// <summary>The player changed his mind: the earlier mode comes back and play goes on.</summary>
    public void Cancel()
    {
        if (!stage.items.b_ItemUsing)
            return;
        Restore();
        stage.drawing.ResetDraw();
        if (stage.gameState is GameState.GS_COLORBOMB or GameState.GS_HARDENBOMB)
            stage.ChangeGameStatus(GameState.GS_PLAY);
    }

    /// <summary>Puts the earlier mode back without touching the state of the stage.</summary>
    public void Restore()
    {
        if (!stage.items.b_ItemUsing)
            return;
        stage.items.b_ItemUsing = false;
        stage.shapeManager.checkSpace = false;
        SetOption(originOptCnst);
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
