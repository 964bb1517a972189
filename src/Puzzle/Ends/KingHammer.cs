using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The king hammer of a continue: the player chooses three rows, and it clears them.</summary>
public sealed class KingHammer(Stage stage)
{
    const float SwingSeconds = 0.7f;
    const float CloseSeconds = 0.5f;
    const float BombsSeenSeconds = 0.6f;

    readonly Board board = stage.board;
    CellPos hitPos;

    /// <summary>The rows are chosen; a second blow waits for the next hammer.</summary>
    public bool b_UseKingHammer { get; private set; }

    /// <summary>Lets the player aim. After a lost play this brings the stage back.</summary>
    public IEnumerator<Wait> BigKingHammer(bool fromGameEnd)
    {
        stage.ChangeGameStatus(GameState.GS_BIGKINGHAMMER);
        stage.drawing.inputStatus = IN_STAT.READY;
        stage.View.KingHammerShown(active: true);
        showSelect(new CellPos((board.validLeft + board.validRight) / 2, (board.validBtm + board.validTop) / 2));
        yield return Wait.Until(() => b_UseKingHammer);
        yield return Wait.Seconds(SwingSeconds);

        stage.pausing.Release();
        kingHammerBurst3Line();
        var bombs = !stage.hammerHits.BombsEnded;
        yield return Wait.Seconds(CloseSeconds);
        if (bombs)
        {
            if (!stage.hammerHits.BombsEnded)
                yield return Wait.Until(() => stage.hammerHits.BombsEnded);
            yield return Wait.Seconds(BombsSeenSeconds);
        }
        b_UseKingHammer = false;
        stage.View.KingHammerShown(active: false);
        if (fromGameEnd)
            stage.continues.Resume();
        else if (stage.gameState == GameState.GS_BIGKINGHAMMER)
            stage.ChangeGameStatus(stage.prevState);
    }

    /// <summary>Moves the aim to the rows around a cell. All three lie on the board, if it has as many.</summary>
    public void showSelect(CellPos cell)
    {
        if (b_UseKingHammer || !board.BigKingHammerValidIndex(cell))
            return;
        if (cell.Y >= board.validTop)
            cell += CellPos.Down;
        else if (cell.Y <= board.validBtm)
            cell += CellPos.Up;
        hitPos = cell;
        stage.View.Sound("game_fail_hammer_tap");
        stage.View.KingHammerAims(cell);
    }

    /// <summary>The player has chosen the rows.</summary>
    public void Strike()
    {
        if (b_UseKingHammer || stage.gameState != GameState.GS_BIGKINGHAMMER)
            return;
        b_UseKingHammer = true;
        stage.View.Sound("game_fail_hammer");
        stage.View.KingHammerStrikes(hitPos);
    }

    void kingHammerBurst3Line()
    {
        stage.rows.PrepareBurst(first: true);
        for (var x = 0; x <= Board.xMax; x++)
        {
            for (var y = hitPos.Y - 1; y <= hitPos.Y + 1; y++)
            {
                if (board.getCellInfo(x, y) is not { } cell)
                    continue;
                if (cell.subType == EN_SUB.CRYSTAL)
                    MakeTileCrystalToNormal(cell);
                stage.hammerHits.processAllHammerBurst(cell, isKingHammer: true);
            }
        }
        stage.Clock.Start(stage.hammerHits.Cor_EndAllHammerBurst());
    }

    void MakeTileCrystalToNormal(CellInfo cell)
    {
        cell.subType = EN_SUB.NA;
        cell.drawAble = true;
        stage.View.Effect("Particle_Destroy_impossible_draw", cell.Pos);
        cell.tile!.tileType = EN_TILE.NA;
        cell.tile.setSprite(TileType.NormalTile);
    }
}
