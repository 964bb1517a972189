using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Closes the rows that fever time left empty, and gives the board back to the player.</summary>
public sealed class EmptyRows(Stage stage)
{
    const float RowsShownSeconds = 1;

    readonly List<int> emptyLine = new(IngameDefines.ySize);

    public IEnumerator<Wait> CheckEmptyLineBurst()
    {
        var rows = stage.rows;
        emptyLine.Clear();
        for (var y = stage.board.validBtm; y <= stage.board.validTop; y++)
        {
            if (!IsEmptyBurstOneLine(y))
                continue;
            emptyLine.Add(y);
            for (var x = stage.board.validLeft; x <= stage.board.validRight; x++)
                rows.mBurstPos.Add(new CellPos(x, y));
        }
        if (emptyLine.Count > 0)
        {
            stage.View.RowsBurst(emptyLine, rows.mBurstPos);
            yield return Wait.Seconds(RowsShownSeconds);
            stage.slide.SlideAllDown(emptyLine);
            stage.triggers.CheckGenCasual();
            yield return Wait.Run(stage.supply.processSupply(emptyLine.Count));
            yield return Wait.Run(stage.blackHoles.checkBlackHole());
            emptyLine.Clear();
            rows.mBurstPos.Clear();
        }
        stage.fever.b_FeverTime = false;
    }

    bool IsEmptyBurstOneLine(int y)
    {
        for (var x = stage.board.validLeft; x <= stage.board.validRight; x++)
        {
            if (stage.board.getBlock(x, y) != null)
                return false;
        }
        return true;
    }
}
