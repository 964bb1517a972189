using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>The items used in play: the touch that they wait for, and the one place where their use is booked.</summary>
public sealed class Items
{
    /// <summary>Thunder takes a touch anywhere on the board.</summary>
    const float BoardBottom = -418, BoardTop = 370;

    readonly Stage stage;
    readonly ColorBomb colorBomb;
    readonly HardenBomb hardenBomb;
    readonly MiniHammer miniHammer;

    internal Items(Stage stage)
    {
        this.stage = stage;
        colorBomb = new ColorBomb(stage);
        hardenBomb = new HardenBomb(stage);
        miniHammer = new MiniHammer(stage);
    }

    /// <summary>An item is being chosen or applied.</summary>
    public bool b_ItemUsing;

    /// <summary>Whether an item may be chosen now: play goes on, or a lesson before it points at an item, and nothing else is at work on board or piece.</summary>
    public bool MayChoose => stage.gameState is GameState.GS_PLAY or GameState.GS_READY && !b_ItemUsing && !IsStriking
        && !stage.finish.IsWon && !stage.pausing.IsPaused && !stage.opening.IsAtWork && !stage.noRoom.b_ProcessNoRoomGiveSGBlock;

    /// <summary>Whether another piece may take the place of the current one now.</summary>
    public bool MayChangePiece => MayChoose && stage.gameState == GameState.GS_PLAY && stage.drawing.isValidTouchDown;

    /// <summary>A hammer or a colour bomb is striking: the board doesn't move and takes no touch.</summary>
    public bool HoldsBoard => colorBomb.b_usingColorBomb || miniHammer.b_usingMiniHammer;

    /// <summary>An item is striking: it can't be cancelled any more.</summary>
    public bool IsStriking => HoldsBoard || hardenBomb.b_usingHardenBomb;

    /// <summary>The one place where the use of an item is booked. Play goes on.</summary>
    public void ItemUseSuccess(ITEMCODE item)
    {
        stage.statistics.itemUse(item.ToString());
        stage.itemModes.Used(item);
        stage.View.ItemUsed(item);
        if (item is ITEMCODE.IT_CLBOMB or ITEMCODE.IT_HARDENBOMB && stage.board.isSweeped())
            stage.Clock.Start(stage.sweep.DisplaySweepRoutine());
    }

    /// <summary>Ends the item mode that is armed, when the stage ends.</summary>
    public void CancelItem() => stage.itemModes.Restore();

    /// <summary>Uses the item that waits for a cell. False when the touch is free for a drawing.</summary>
    public bool TakesTouch(Vector2 point, CellPos cell)
    {
        if (stage.gameState == GameState.GS_BIGKINGHAMMER)
        {
            stage.kingHammer.showSelect(cell);
            return true;
        }
        if (stage.gameState is not (GameState.GS_COLORBOMB or GameState.GS_HARDENBOMB or GameState.GS_THUNDER))
            return false;
        // The win may have just taken the item back.
        if (stage.pausing.IsPaused || !b_ItemUsing)
            return true;
        switch (stage.gameState)
        {
            case GameState.GS_COLORBOMB when !stage.board.AbleToDraw(cell):
                processItemForBlock(cell);
                return true;
            case GameState.GS_HARDENBOMB when stage.board.AbleToDraw(cell):
                processItemHardenBomb(cell);
                return true;
            case GameState.GS_THUNDER when point.Y is >= BoardBottom and < BoardTop:
                OperationThunder();
                ItemUseSuccess(ITEMCODE.IT_CTPWR);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Uses the colour bomb or the mini hammer on a block.</summary>
    public void processItemForBlock(CellPos at)
    {
        if (IsStriking || stage.gameState == GameState.GS_BURST || stage.rows.mBurstPos.Contains(at)
            || stage.board.getCellInfo(at)?.block is not { isBlockDelayBursting: false } block)
            return;
        if (stage.shapeManager.optCnst == EN_OPT.COLOR_BOMB && ColorBomb.Takes(block))
            colorBomb.Use(block);
        else if (stage.shapeManager.optCnst == EN_OPT.HAMMER && MiniHammer.Takes(block))
            miniHammer.Use(block);
    }

    void processItemHardenBomb(CellPos at)
    {
        if (IsStriking)
            return;
        if (!stage.finder.NeedHardenBomb(at))
        {
            stage.ChangeGameStatus(GameState.GS_MENU);
            stage.View.ItemRefused("ALERT_HDBOMB_UNABLE_02", () =>
            {
                if (stage.gameState == GameState.GS_MENU)
                    stage.ChangeGameStatus(GameState.GS_HARDENBOMB);
            });
        }
        else if (!stage.rows.mBurstPos.Contains(at))
        {
            hardenBomb.Use(at);
        }
    }

    /// <summary>Breaks everything above the lowest row loose, so that it falls piece by piece.</summary>
    public void OperationThunder()
    {
        var released = false;
        for (var y = 1; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (!stage.thunder.Release(x, y))
                    continue;
                released = true;
                stage.View.Effect("Particle_castanets_idle", new CellPos(x, y));
                stage.board.cells[x, y].block!.setBlockAnimation(BlockAnimationState.BORN);
            }
        }
        if (released)
            stage.View.Sound("game_block_down_electric");
    }
}
