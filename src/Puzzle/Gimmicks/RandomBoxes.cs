namespace Zuno.Puzzle;

/// <summary>Opens random boxes: they turn into a bomb or give something.</summary>
public sealed class RandomBoxes(Stage stage)
{
    /// <summary>With more hearts than this the box holds none.</summary>
    const int EnoughHearts = 4;

    /// <summary>Returns whether the box became a bomb, which stays.</summary>
    public bool Open(CellInfo cell)
    {
        if (Draw() is not { } result)
            return false;
        switch (result.Code)
        {
            case "EXPLO_CUBE":
                return TurnInto(cell, EN_DOL.BOMB_CUBE);
            case "EXPLO_SUPER":
                return TurnInto(cell, EN_DOL.BOMB_SUPER);
            case "EXPLO_METEOR":
                return TurnInto(cell, EN_DOL.BOMB_THREEVERT);
            case "SCORE":
                stage.gains.AddScore(cell.Pos, result.Count);
                break;
            case "ADDTURN" when !stage.lastBonus.lastBonusCoinTime:
                stage.gains.AddTurns(cell.Pos, result.Count, fromBox: true);
                break;
            case "HEART":
                stage.statistics.GainHeartByRandomBox += result.Count;
                stage.View.Gained(Gain.Hearts, result.Count, cell.Pos);
                break;
            case "COIN":
                stage.statistics.addGainCoin(result.Count);
                stage.View.Gained(Gain.CoinsFromBox, result.Count, cell.Pos);
                break;
        }
        return false;
    }

    /// <summary>Timed stages have no use for turns and draw again.</summary>
    RandomBoxResult? Draw()
    {
        const int tries = 100;
        var exceptHeart = stage.start.Hearts > EnoughHearts || stage.statistics.GainHeartByRandomBox > 0;
        for (var i = 0; i < tries; i++)
        {
            var result = stage.View.DrawRandomBox(exceptHeart);
            if (!stage.start.IsTimed || result is not { Code: "ADDTURN" })
                return result;
        }
        return null;
    }

    bool TurnInto(CellInfo cell, EN_DOL bomb)
    {
        cell.setBlockType(bomb, 0, playSound: true);
        if (stage.board.IsDolFirm(cell.x, cell.y - 1))
            cell.block!.SetFirm(FirmType.firm);
        else
            stage.board.BreakCell(cell.x, cell.y, cell.dolID);
        stage.scoring.computeDolScore(EN_DOL.RANDOMBOX);
        stage.View.QuestSpecialBlock();
        return true;
    }
}
